/*
 * Writes the templates of the forms as JSON text. Small helpers make the fields, the constants
 * below group them into parts, and `stage` turns a list of parts into the text of one step.
 * `createFormTemplates` then maps each kind of form to its steps; its argument sets the size of
 * the inventory alone. Formulas refer to fields by identifier inside plain strings, so the
 * compiler won't notice when a renamed field leaves a formula behind.
 */
import { choices, field, formula, part, subPart, template, type Written } from '../../../packages/treviaform/templates';
import { createPng } from '../files/png';

/** One step of a kind of form. `content` is the JSON text that phones get. */
export interface StageTemplate {
  label: string;
  content: string;
}

/**
 * The parts become text right here, so the same field objects can serve several kinds of form, as
 * `weighing` does for 6 and 10.
 */
const stage = (label: string, parts: Written[]): StageTemplate => ({ label, content: template(parts) });
const number = (id: string, label: string, control: string, rest: Written = {}) =>
  field(id, 'text', label, { '@control': control, ...rest });
/**
 * The same helper under a second name: what makes a field a date is the control passed to it, such
 * as 'datebox' or 'timebox'.
 */
const date = number;
/**
 * `transform` names a conversion or rounding for the result, and comes before `rest`; a caller
 * with a condition but no transform has to pass undefined, as `paquets` does.
 */
const computed = (id: string, label: string, words: string, transform?: string, rest: Written = {}) =>
  field(id, 'formula', label, { formula: formula(words, transform), ...rest });
/**
 * A condition that holds at all times, for fields that are required or important whatever the
 * other answers are.
 */
const ALWAYS = formula('true');

/** The drawing of a plate, filled to so many quarters. */
function plate(quarters: number): Written {
  // The image is 64 pixels wide with its centre at (32, 32). Beyond a radius of 30 it is white,
  // and between 26 and 30 a grey rim remains however full the plate is.
  const png = createPng(64, (x, y) => {
    const distance = Math.hypot(x - 32, y - 32);
    if (distance > 30) return [255, 255, 255];
    // The angle starts at the top and grows clockwise from 0 to 2π. With two quarters the limit is
    // π: the point (50, 32), at π/2, is filled, and (14, 32), at 3π/2, stays grey.
    const isFilled = distance < 26 && Math.atan2(32 - x, y - 32) + Math.PI <= (quarters * Math.PI) / 2;
    return isFilled ? [221, 148, 87] : [220, 220, 220];
  });
  // The picture is embedded as a data URI, so it travels inside the template and needs no request
  // of its own.
  return { '@src': `data:image/png;base64,${png.toString('base64')}` };
}

/**
 * The two entries differ in shape: `id` with an ISO date, then `Id` with day/month/year and fewer
 * fields. Code that reads this value can't rely on one spelling.
 */
const MEDICAMENTS = [
  {
    id: 1,
    codeCIS: '60000001',
    denomination: 'Calmidol 500 mg',
    matin: '1',
    soir: '2',
    besoin: '1',
    prescripteur: 'Dr Sonlune',
    datePresc: '2024-03-05T00:00:00',
  },
  { Id: 2, CodeCIS: '60000002', Denomination: 'Tensiflor 5 mg', Matin: '0,5', DatePresc: '05/03/2024' },
];

/**
 * `voisin` depends on `seul`, and `etage` on `logement`. The choice 'Foyer' is written out by hand
 * because it needs its own key and the hidden mark.
 */
const situation = part('Situation', [
  subPart('', [
    field('consigne', 'lcLabel', '', {
      labelText: '<![CDATA[<p>Décrivez la situation <b>à domicile</b>. Signalez une TA &lt; 10.</p>]]>',
    }),
    field('motif', 'text', 'Motif de la demande', { '@maxlength': '120', conditionRequired: ALWAYS }),
    field('pathologie', 'text', 'Pathologie principale', { '@autocompletemethod': 'pathologies' }),
    field('contexte', 'multiline', 'Contexte'),
    field('seul', 'checkbox', 'Vit seul'),
    field('voisin', 'text', 'Personne à prévenir', { condition: formula("$seul == 'on'"), conditionImportant: ALWAYS }),
    field('logement', 'list', 'Logement', {
      '@acceptFreeText': 'yes',
      choice: [
        ...choices('Maison', 'Appartement', 'Résidence'),
        { '@key': '9', '@label': 'Foyer', '@isHidden': 'true' },
      ],
    }),
    number('etage', 'Étage', 'integer', { '@max': '40', conditionReadonly: formula('$logement == 1') }),
  ]),
]);

const repas = part('Repas', [
  subPart('Habitudes', [
    field('aides', 'listcheckbox', 'Aides en place', {
      '@acceptFreeText': 'yes',
      choice: choices('Portage de repas', 'Aide à domicile', 'Famille'),
    }),
    number('portages', 'Portages par semaine', 'integer', {
      '@min': '1',
      '@max': '14',
      condition: formula('$aides == 1'),
    }),
    field('regimes', 'multiselect', 'Régimes', {
      '@maxAllowedSelection': '3',
      choice: choices('Sans sel', 'Sans sucre', 'Mixé', 'Enrichi', 'Sans gluten'),
    }),
    field('portion', 'listradio', 'Part du repas consommée', {
      choice: choices('Un quart', 'La moitié', 'Tout').map((choice, index) => ({ ...choice, img: plate(2 ** index) })),
    }),
    field('boisson', 'listradio', 'Boit assez', { choice: choices('Oui', 'Non') }),
    number('appetit', 'Appétit', 'integer', {
      '@isSlider': 'true',
      '@min': '0',
      '@max': '10',
      conditionWarning: formula('$appetit < 3'),
    }),
    date('diner', 'Heure du dîner', 'timebox', { '@minDate': '17:00', '@maxDate': '22:00' }),
  ]),
  subPart('Quantités', [
    number('midi', 'Calories à midi', 'integer', { '@displayUnity': 'kcal' }),
    number('soir', 'Calories le soir', 'integer', { '@displayUnity': 'kcal', '@communicatorKey': 'caloriesSoir' }),
    computed('total', 'Total du jour', '( $midi || 0 ) + ( #caloriesSoir || 0 )'),
  ]),
]);

/**
 * These guards are passed as `rest` to the computed fields: one asks for a weight above zero, the
 * other for both dates, since the formulas subtract them.
 */
const IF_WEIGHED = { condition: formula('$poids > 0') };
const IF_DATED = { condition: formula('$visite && $debut') };

const mesures = part('Mesures', [
  subPart('', [
    number('poids', 'Poids', 'decimal', {
      '@displayUnity': 'kg',
      '@min': '20',
      '@max': '300',
      '@nombreDecimal': '1',
      '@sharedDataGraph': 'true',
      '@sharedDataIsActive': 'true',
      '@sharedDataKey': 'poids',
      '@sharedDataLabel': 'Poids antérieurs',
    }),
    date('debut', 'Début des difficultés', 'datebox'),
    date('visite', 'Visite prévue', 'datetimebox', { '@minDate': '01/01/2024', '@maxDate': '31/12/2035' }),
    date('bilan', 'Dernier bilan', 'monthyear'),
    date('arrivee', 'Dans ce logement depuis', 'year'),
  ]),
  subPart('Calculs', [
    computed('jours', 'Délai en jours', '$visite - $debut', 'day', IF_DATED),
    computed('mois', 'Délai en mois', '$visite - $debut', 'month', IF_DATED),
    computed('kilos', 'Poids arrondi', '$poids * 1000', 'gTokg', IF_WEIGHED),
    computed('proteines', 'Protéines par jour (g)', '$poids * 1.2', 'round', IF_WEIGHED),
    computed('perte', 'Écart au poids de référence', '$poids - @poidsReference', 'round1Decimale', IF_WEIGHED),
    computed('eau', 'Eau par jour (l)', '$poids * 0.03', 'round2Decimales', IF_WEIGHED),
    computed('rapport', 'Rapport au poids de référence', '$poids / @poidsReference', 'round3Decimales', IF_WEIGHED),
    computed('percentile', 'Rang', '$poids < 60 && 25 || 50', 'percentiles', IF_WEIGHED),
    computed('ecart', 'Écart type', '$poids < 60 && - 1 || 0', 'DS', IF_WEIGHED),
  ]),
]);

/**
 * The medicines are turned into text of their own before they enter the template, so a reader has
 * to parse that value a second time.
 */
const intervenants = part('Intervenants', [
  subPart('', [
    field('referent', 'userPickerLdap', 'Référent', { '@selectEtabUnitPicker': 'yes', '@displaySendMailBtn': 'true' }),
    field('cercle', 'userPickerLdap', 'À informer', { '@userSource': 'sourceHabilitation', '@uniquePicker': '0' }),
    field('structure', 'structurePicker', 'Structure sollicitée'),
    field('traitement', 'trevia_BDPM_picker', 'Traitement en cours', {
      '@posology': 'yes',
      value: JSON.stringify(MEDICAMENTS),
    }),
  ]),
  subPart(
    'Sur ordinateur seulement',
    [
      field('imprimer', 'button', '', { '@buttonText': 'Imprimer' }),
      field('pieces', 'attachment', 'Pièces jointes'),
      field('periode', 'dateperiod', 'Période'),
      field('entourage', 'subForm', 'Entourage'),
      field('visa', 'signature', 'Visa du médecin'),
    ],
    { '@collapsedByDefault': 'True' },
  ),
]);

/**
 * The label serves as the title of both the step and its single part, and the inner group stays
 * untitled.
 */
const simpleStage = (label: string, fields: Written[]) => stage(label, [part(label, [subPart('', fields)])]);

const LOT = 20;

/** Parts of twenty fields, the last of each being the sum of the others. */
const inventory = (fields: number) =>
  Array.from({ length: Math.ceil(fields / LOT) }, (_, room) => {
    // Each lot has 19 entries and one sum. The number of lots is rounded up, so 50 fields give
    // three lots and 60 fields in all. The lot number in the identifiers keeps them unique across
    // the form: the third lot runs from `article3x1` to `article3x19`, then `total3`.
    const ids = Array.from({ length: LOT - 1 }, (__, index) => `article${room + 1}x${index + 1}`);
    const fields = ids.map((id, index) => number(id, `Article ${room + 1}.${index + 1}`, 'integer'));
    const sum = computed(
      `total${room + 1}`,
      `Total du lot ${room + 1}`,
      ids.map((id) => `( $${id} || 0 )`).join(' + '),
    );
    return part(`Lot ${room + 1}`, [subPart('', [...fields, sum])]);
  });

/**
 * The seeded answers of the complete record name `poids` and `taille`, so a rename must reach them
 * too. The target stays a number field but carries a formula: a height of 168 cm gives 68 kg.
 */
const weighing = [
  number('poids', 'Poids', 'decimal', { '@displayUnity': 'kg' }),
  number('taille', 'Taille', 'integer', { '@displayUnity': 'cm' }),
  number('cible', 'Poids cible', 'decimal', { '@displayUnity': 'kg', formula: formula('$taille - 100') }),
  computed('imc', 'IMC', ':CalculIMC ( $poids , $taille )'),
];

/**
 * The arguments of `:CalculPA` go by position, so their order matters. The year of stopping is
 * asked when `$tabac == 2`.
 */
const smoking = [
  field('tabac', 'listradio', 'Tabac', { choice: choices('Fumeur', 'Ancien fumeur', 'Jamais') }),
  number('cigarettes', 'Cigarettes par jour', 'integer'),
  number('ageDebut', 'Âge au début', 'integer'),
  number('anneeArret', 'Année de l’arrêt', 'integer', { condition: formula('$tabac == 2') }),
  date('naissance', 'Date de naissance', 'datebox'),
  computed(
    'paquets',
    'Paquets-années',
    ':CalculPA ( $tabac , $cigarettes , $ageDebut , $anneeArret , $naissance )',
    undefined,
    {
      condition: formula('$naissance'),
    },
  ),
];

const yesNo = (id: string, label: string) => field(id, 'listradio', label, { choice: choices('Oui', 'Non') });

/**
 * The identifiers end in 1 to 8 because the last formula builds its arguments from these numbers,
 * as `$diab1 , $diab2` and so on. A question that is added, removed or renumbered means changing
 * that list too.
 */
const diabetes = [
  yesNo('diab1', 'Diabète connu'),
  field('diab2', 'list', 'Glycémie', { choice: choices('Normale', 'Limite', 'Élevée', 'Inconnue') }),
  field('diab3', 'listcheckbox', 'Facteurs de risque', { choice: choices('Hérédité', 'Sédentarité') }),
  yesNo('diab4', 'Hospitalisé dans l’année'),
  yesNo('diab5', 'Équilibré'),
  yesNo('diab6', 'Suivi régulier'),
  yesNo('diab7', 'Autonome'),
  field('diab8', 'multiselect', 'Complications', {
    choice: choices(
      'Aucune',
      'Yeux',
      'Reins',
      'Nerfs',
      'Artères',
      'Peau',
      'Dialyse',
      'Amputation',
      'Cécité',
      'Infarctus',
    ),
  }),
  computed(
    'strate',
    'Strate',
    `:CALCUL_STRAT_RESPOP ( ${[1, 2, 3, 4, 5, 6, 7, 8].map((one) => `$diab${one}`).join(' , ')} )`,
  ),
];

/**
 * Four kinds of form share this shape, so their only field has the same identifier, `texte`, which
 * the seeded answers also name.
 */
const note = (title: string, label: string) => [simpleStage(title, [field('texte', 'multiline', label)])];

/** The templates, by identifier of the kind of form in the themes. */
export const createFormTemplates = (longest: number): Record<number, StageTemplate[] | undefined> => ({
  1: [stage('Demande', [situation, repas, mesures, intervenants])],
  2: [
    simpleStage('Évaluation', [
      field('besoin_st1', 'multiline', 'Besoin exprimé', { conditionRequired: ALWAYS }),
      field('urgence_st1', 'listradio', 'Urgence', { choice: choices('Cette semaine', 'Ce mois-ci') }),
    ]),
    simpleStage('Plan', [
      field('action_st2', 'text', 'Action décidée', { conditionRequired: ALWAYS }),
      date('echeance_st2', 'Échéance', 'datebox', { '@minDate': '01/01/2024', '@maxDate': '31/12/2035' }),
    ]),
    simpleStage('Bilan', [
      field('atteint_st3', 'checkbox', 'Objectif atteint'),
      field('suite_st3', 'multiline', 'Suite à donner'),
    ]),
  ],
  3: [stage('Inventaire', inventory(longest))],
  // A broken template, cut off when it was imported.
  4: [{ label: 'Grille', content: '{"formTemplate":{"@isReadOnly":"False","part":[{"@title":"Gri' }],
  5: note('Antécédents', 'Antécédents connus'),
  6: [
    stage('Bilan', [
      part('Risques', [subPart('Corpulence', weighing), subPart('Tabac', smoking), subPart('Diabète', diabetes)]),
    ]),
  ],
  7: note('Séance', 'Sujets abordés'),
  8: note('Orientation', 'Motif de l’orientation'),
  9: note('Avis', 'Avis demandé'),
  10: [simpleStage('Pesée', weighing)],
});
