import { templates, type ValuesMap } from '@/treviaform';
import type { FilledStep } from './answers.rules';
import { mergeAnswers } from './mergeAnswers';

const { field, formula, singleStep } = templates;

/** The target weight was proposed as 70, and corrected. */
const BEFORE = { poids: '80', taille: '170', cible: '62', ecart: '18', imc: '27.7', note: '' };
type Answers = Partial<typeof BEFORE>;

function aForm(changes: Answers = {}): FilledStep {
  const value = { ...BEFORE, ...changes };
  const written = (id: keyof Answers, words?: string, type = 'text') =>
    field(id, type, id, { value: value[id], formula: words && formula(words) });
  const WorkflowInstance = singleStep([
    written('poids'),
    written('taille'),
    written('cible', '$taille - 100'),
    written('ecart', '$poids - $cible', 'formula'),
    written('imc', ':CalculIMC ( $poids , $taille )', 'formula'),
    written('note'),
  ]);
  return { Id: 1, LastUpdateUserId: 7, WorkflowInstance };
}

const toValues = (answers: Answers): ValuesMap =>
  Object.fromEntries(Object.entries(answers).map(([id, value]) => [`fGen_${id}_st1`, value]));

test.each<[string, mine: Answers, theirs: Answers, merged: Answers, contested?: Answers]>([
  [
    'different questions',
    { poids: '64', ecart: '2', imc: '22.1' },
    { note: 'À jeun' },
    { poids: '64', cible: '62', ecart: '2', imc: '22.1', note: 'À jeun' },
  ],
  [
    'two numbers of one figure',
    { poids: '90', ecart: '28', imc: '31.1' },
    { taille: '180', cible: '80', ecart: '0', imc: '24.7' },
    { poids: '90', taille: '180', cible: '80', ecart: '10', imc: '27.8' },
  ],
  [
    'a proposal, and the number that it reads',
    { taille: '175', cible: '75', ecart: '5', imc: '26.1' },
    { cible: '60', ecart: '20' },
    { taille: '175', cible: '75', ecart: '5' },
  ],
  [
    'a note, while the user has corrected a proposal once more',
    { taille: '175', cible: '70', ecart: '10' },
    { note: 'À jeun' },
    { taille: '175', cible: '70', ecart: '10', note: 'À jeun' },
  ],
  [
    'a note, while the user has typed a corrected proposal again',
    { taille: '175', imc: '26.1' },
    { note: 'À jeun' },
    { taille: '175', cible: '62', ecart: '18', note: 'À jeun' },
  ],
  ['the same question, alike', { note: 'À jeun' }, { note: 'À jeun' }, { note: 'À jeun' }],
  ['the same question, otherwise', { note: 'À jeun' }, { note: 'Repas' }, { note: 'À jeun' }, { note: 'Repas' }],
  [
    'a corrected proposal, and the number that it reads',
    { cible: '65', ecart: '15' },
    { taille: '180', cible: '80', ecart: '0' },
    { taille: '180', cible: '65', ecart: '15' },
    { cible: '80' },
  ],
])('two people answer %s', (...[, mine, theirs, merged, contested = {}]) => {
  const merge = mergeAnswers(aForm(), toValues({ ...BEFORE, ...mine }), aForm(theirs));
  expect(merge.values).toMatchObject(toValues(merged));
  expect(merge.contested).toEqual(toValues(contested));
});

test.each(['', '65'])('a proposal that was stored unseen doesn’t contest the answer "%s"', (cible) => {
  const merge = mergeAnswers(aForm({ cible: '' }), toValues({ ...BEFORE, cible }), aForm({ cible: '70' }));
  expect(merge.contested).toEqual({});
});
