/** What doctors and nurses write. Each place that shows or edits a text must leave these as they are. */
export const CLINICAL_TEXTS = [
  'TA < 10 et pouls > 90',
  'CRP<seuil et K>3',
  'Hb <norme, à revoir demain',
  'Si glycémie <objectif ou >seuil, appeler',
  'dose <b et débit>2, si a <i ou c> d, <p',
  '<5 & >3, R&D, virus&parasites',
  '2*500 mg le matin, 3*250 mg',
  '10**9/L puis 10**12/L, (a)**(b)',
  '5~10 mg, sinon 15~20 mg, ~~non~~',
  '> 38,5',
  '# 3 du protocole',
  '-2 kg, *à jeun*, ***',
  'bilan_du_12_mars, 1_000, __ mg __',
  'l`enfant et l`adulte, T° 38,5 _',
  '1\\2 cp, \\*, "$&", {100 %}',
];
