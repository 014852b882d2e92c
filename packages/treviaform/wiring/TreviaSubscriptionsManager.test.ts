import type { Source } from '../base/records';
import { setCustomFunctions } from '../formula/customFunctions';
import { FieldFormula } from '../formula/FieldFormula';
import { BuildWorkflowInstance, GetElementsFromWorkflowInstance } from '../model/builders';
import { field, formula, part, singleStep, step, subPart, template, type Written } from '../templates';
import { enterAnswers } from './openForm';
import { TreviaSubscriptionsManager } from './TreviaSubscriptionsManager';

const FAILED = 'Erreur sur le calcul';
const DAY = 86_400_000;

const PATIENT: Source | null = { nom: "D'Arc", age: 80, vide: '', naissance: new Date('2024-01-31').getTime() };

function start(workflow: Parameters<typeof BuildWorkflowInstance>[0], data = PATIENT, isSaved = true) {
  const fields = GetElementsFromWorkflowInstance(BuildWorkflowInstance(workflow, 'Continue', undefined, isSaved));
  const manager = new TreviaSubscriptionsManager();
  manager.startSubscriptions(fields, data);
  return { fields, manager };
}

const wire = (...written: Written[]) => start(singleStep(written)).fields;
const input = (id: string, value?: string, type = 'text') => field(id, type, id, { value });
const computed = (id: string, words: string, transform?: string) =>
  field(id, 'formula', id, { formula: formula(words, transform), calculateOnDisplay: 'yes' });

afterEach(() => jest.restoreAllMocks());
beforeEach(() => setCustomFunctions({ join: (...parts) => parts.join('|'), half: (text) => Number(text) / 2 }));

test.each<[words: string, value: string | undefined, result: string | undefined, transform?: string]>([
  ['$a * 2', '1 012,5', '2025'],
  ['10 - $a', '-3', '13'],
  ['$a + 1', undefined, ''],
  ['64 / @vide', '', ''],
  ["'IMC:' + $a / 0", '64', ''],
  [':half ( $a )', 'non', ''],
  ['$a', 'non', '', 'day'],
  ['$a', undefined, undefined],
  ['$a', "1'||'2 === 3", "1'||'2 === 3"],
  ['1 2 = = $a', '12', 'true'],
  ["'5' === $a", '5', 'true'],
  ["1 === 1 && '5' === $a", '5', 'false'],
  ['@nom', '', "D'Arc"],
  ['@age + 1', '', '801'],
  ['@vide + @constructor + @__proto__', '', '000'],
  [':join ( $a , @age , 7 )', "l'ami", "l'ami|'80'|7"],
  [':half ( $a ) + 1', '-49', '-23.5'],
  [':constructor ( $a )', '1', FAILED],
  ['1 + :constructor ( $a )', '1', FAILED],
  ['$a', '06200', '06200'],
  ['$a', '+33 6 12 34 56 78', '+33 6 12 34 56 78'],
  ['$a', '06200', '6200', 'round'],
  ["$a + ',Nice'", '06200', '06200,Nice'],
  ["'Tél.:' + $a", '06 12 34 56 78', 'Tél.:06 12 34 56 78'],
  ["$a + 'mg'", '-2,50', '-2,50mg'],
  ["( $a || 'inconnu' )", '06200', '06200'],
  ['$a + 1', '06200', '6201'],
  ['! $a', '00', 'true'],
  ["$a == '6200' && 6 2 0 0 === $a", '06200', 'true'],
  ['$a', String(2.9 * DAY), '2 jours', 'day'],
  ['$a', String(365 * DAY), '12 mois', 'month'],
  ['$a', String(30 * DAY), '0 mois', 'month'],
  ['$a', '3999', '3 kg', 'gTokg'],
  ['$a', '-1', '-1 DS', 'DS'],
  ['$a', '-2,5', '-2', 'round'],
  ['$a', '2.25', '2.3', 'round1Decimale'],
  ['$a', '2.25', '2.25', 'constructor'],
  ['$inconnu', '', FAILED],
  ['$__proto__', '', FAILED],
  [':join ( $inconnu )', '', FAILED],
  ['$a +', '1', FAILED],
])('%s on %j gives %j', (...[words, value, result, transform]) => {
  const { state } = wire(input('a', value), computed('b', words, transform))[1];
  expect(state.error ?? state.currentValue).toBe(result);
});

test.each([
  ['$l == 3', '["1","3"]', 'true'],
  ['$l != 3', '["1","3"]', 'false'],
  ['$l == 1 3', '["1","3"]', 'false'],
  ['true && 1 2 == $l', '["12"]', 'true'],
  ['$l == 1 && $l != 2', '["1"]', 'true'],
  ['$l != 3', undefined, 'true'],
  ['$l != 3', '[]', 'true'],
  ['! $l', '[]', 'true'],
  ['$l == 0', '0', 'true'],
  ['$l == 1', '7', FAILED],
])('%s on the list %s gives %s', (words, value, result) => {
  const { state } = wire(input('l', value, 'listcheckbox'), computed('b', words))[1];
  expect(state.error ?? state.currentValue).toBe(result);
});

// In spring a day has 23 hours.
test.each([
  ['2024-03-30T01:00', '2024-04-02T00:00', 'datebox', 'day', '3 jours'],
  ['2024-03-30T08:00', '2024-03-31T08:00', 'datetimebox', 'day', '1 jours'],
  ['2024-10-26T08:00', '2024-10-27T07:30', 'datetimebox', 'day', '0 jours'],
  ['2024-06-01T23:00', '2024-06-02T01:00', 'datetimebox', 'day', '0 jours'],
  ['2024-04-02T00:00', '2024-03-30T01:00', 'datebox', 'day', '-3 jours'],
  ['2024-03-30T12:00', '2025-03-30T11:00', 'datebox', 'month', '12 mois'],
  ['2025-01-01T00:00', '2025-03-01T00:00', 'datebox', 'month', '2 mois'],
  ['2025-01-01T10:00', '2025-03-01T09:00', 'datetimebox', 'month', '1 mois'],
  ['2025-01-31T00:00', '2025-02-28T00:00', 'datebox', 'month', '1 mois'],
  ['2025-03-15T00:00', '2025-01-01T00:00', 'datebox', 'month', '-3 mois'],
  ['2024-04-02T08:00', '2024-04-02T10:00', 'datetimebox', undefined, '7200000'],
  ['2024-03-30T00:00', '2024-04-02T00:00', 'datebox', undefined, '259200000'],
])('from %s to %s in a %s and the unit %s there are %s', (from, to, control, unit, result) => {
  const date = (id: string, text: string) =>
    field(id, 'text', id, { '@control': control, value: String(new Date(text).getTime()) });
  expect(wire(date('a', from), date('b', to), computed('c', '$b - $a', unit))[2].state.currentValue).toBe(result);
});

test.each([
  ['month', '2 mois'],
  ['day', '60 jours'],
])('from a date of the patient’s record there are, in the unit %s, %s', (unit, result) => {
  const visit = field('a', 'text', '', { '@control': 'datebox', value: String(new Date('2024-03-31').getTime()) });
  expect(wire(visit, computed('b', '$a - @naissance', unit))[1].state.currentValue).toBe(result);
});

test('figures from unknown data of the patient stay empty, while conditions count them as 0', () => {
  const written = [computed('a', '64 - @age'), field('b', 'text', '', { condition: formula('64 - @age') })];
  const [{ state }, shown] = start(singleStep(written), null).fields;
  expect(state).toMatchObject({ currentValue: undefined, error: FAILED });
  expect(shown.state.isVisible).toBe(true);
});

const proposed = (id: string, words: string, value?: string, rest = {}) =>
  field(id, 'text', '', { formula: formula(words), calculateOnDisplay: 'yes', value, ...rest });

test('a proposal that the user has corrected stays until a field that it reads gets another answer', () => {
  const [corrected, empty, locked, figure, source, place] = wire(
    proposed('corrected', '$figure + $place', '62'),
    proposed('empty', '$source'),
    proposed('locked', '$source', '62', { conditionReadonly: formula('true') }),
    // It has never been stored, and the field of structures rewrites its value when it is shown.
    computed('figure', '$source * 1'),
    input('source', '70'),
    input('place', '[{"Label":"EHPAD"}]', 'structurePicker'),
  );
  place.setValue('[{"label":"EHPAD"}]');
  expect([corrected, empty, locked, figure].map(({ state }) => state.currentValue)).toEqual(['62', '70', '70', '70']);
  source.setValue('71');
  expect(corrected.state.currentValue).toBe('71[{"label":"EHPAD"}]');
});

test('in a new form a proposal replaces the template’s default value', () => {
  const { fields } = start(
    singleStep([proposed('weight', '@age', '0'), proposed('double', '$weight * 2', '0')]),
    PATIENT,
    false,
  );
  expect(fields.map(({ state }) => state.currentValue)).toEqual(['80', '160']);
});

test('answers entered together all stay, even over proposals that read each other', () => {
  const workflowInstance = singleStep([proposed('c', '$b * 2'), proposed('b', '$a * 2'), input('a')]);
  const answers = { fGen_a_st1: '1', fGen_b_st1: '3', fGen_c_st1: '7' };
  expect(enterAnswers({ workflowInstance, mode: 'Continue' }, answers)).toEqual(answers);
});

test.each([
  ['a read-only form', '12', (fields: Written[]) => singleStep(fields, true)],
  ['a closed form', '12', (fields: Written[]) => ({ ...singleStep(fields), ForceReadOnly: true })],
  [
    'a read-only part of an open form',
    '26',
    (fields: Written[]) => ({
      CurrentStepIndex: 1,
      StepContents: [step(1, '', template([part('', [subPart('', fields)], { '@isReadOnly': 'True' })]))],
    }),
  ],
])('in %s the stored 12 is shown as %s, and a missing value is computed', (_, result, write) => {
  const stored = { ...computed('stored', '$a * 2'), value: '12' };
  const shown = field('shown', 'text', '', { condition: formula('$a == 14') });
  const { fields } = start(write([stored, computed('missing', '$a * 2'), input('a', '13'), shown]));
  expect(fields.slice(0, 2).map(({ state }) => state.currentValue)).toEqual([result, '26']);
  expect(fields[3].state.isVisible).toBe(false);
});

test('a value stays when its function is unknown, while a condition counts it as 0', () => {
  const [score, warned] = wire(
    { ...computed('score', ':inconnue ( 1 )'), value: '7' },
    field('warned', 'text', '', { condition: formula(':inconnue ( 1 ) + 1') }),
  );
  expect(score.state).toMatchObject({ currentValue: '7', error: FAILED });
  expect(warned.state.isVisible).toBe(true);
});

test('conditions follow their field until the wiring stops, and an unreadable one spoils only itself', () => {
  const ticked = formula("$box == 'on'");
  const conditions = {
    condition: ticked,
    conditionRequired: ticked,
    conditionReadonly: ticked,
    conditionImportant: ticked,
  };
  const { fields, manager } = start(
    singleStep([field('a', 'text', '', { ...conditions, conditionWarning: '{' }), input('box', 'off', 'checkbox')]),
  );
  const flags = (is: boolean) => ({ isVisible: is, isRequired: is, isReadOnly: is, isImportant: is, isWarning: false });
  expect(fields[0].state).toMatchObject(flags(false));
  fields[1].setValue('on');
  expect(fields[0].state).toMatchObject(flags(true));
  manager.stopSubscriptions();
  fields[1].setValue('off');
  expect(fields[0].state).toMatchObject(flags(true));
});

test('no condition opens a field of a read-only form', () => {
  const { fields } = start(singleStep([field('a', 'text', '', { conditionReadonly: formula('false') })], true));
  expect(fields[0].state.isReadOnly).toBe(true);
});

test('a key that several steps use is followed in the step of the formula', () => {
  const stepOf = (index: number) =>
    step(
      index,
      '',
      template([
        part('', [
          subPart('', [field(`a_st${index}`, 'text', '', { '@communicatorKey': 'k' }), computed(`b_st${index}`, '#k')]),
        ]),
      ]),
    );
  const { fields } = start({ CurrentStepIndex: 2, StepContents: [stepOf(1), stepOf(2)] });
  fields[2].setValue('4');
  expect([fields[1].state.currentValue, fields[3].state.currentValue]).toEqual([undefined, '4']);
});

test.each([
  ['counts', '( $b || 0 ) + 1'],
  ['doubles a text', "'x' + $b + $b"],
])('a ring that %s for ever is cut, and only there', (_, words) => {
  const [after, ...ring] = wire(computed('after', '$a == 0'), computed('a', words), computed('b', '$a'));
  for (const { state } of ring) expect(state).toMatchObject({ currentValue: undefined, error: FAILED });
  expect(after.state).toMatchObject({ currentValue: 'false', error: null });
});

test('ten formulas that count on each other cost a moment once, and give back their values', () => {
  const ids = Array.from({ length: 10 }, (_, at) => `f${at}`);
  const sum = ids.map((id) => `( $${id} || 0 )`).join(' + ');
  const ring = ids.map((id) => ({ ...computed(id, `$a + ${sum}`), value: '5' }));
  const [a, double, ...fields] = wire(input('a', '1'), computed('double', '$a * 2'), ...ring);
  const evaluations = jest.spyOn(FieldFormula.prototype, 'getResult');
  expect(fields.map(({ state }) => state)).toEqual(
    ids.map(() => expect.objectContaining({ currentValue: '5', error: FAILED })),
  );
  a.setValue('2');
  expect([double.state.currentValue, evaluations.mock.calls.length]).toEqual(['4', 1]);
});

test('one change evaluates each formula once, whatever their order', () => {
  const ids = Array.from({ length: 30 }, (_, at) => `f${at}`);
  const sums = ids.map((id, at) => computed(id, ['$a', ...ids.slice(at + 1).map((other) => `$${other}`)].join(' + ')));
  const fields = wire(...sums, input('a', '0'));
  const evaluations = jest.spyOn(FieldFormula.prototype, 'getResult');
  fields[30].setValue('1');
  expect([fields[0].state.currentValue, evaluations.mock.calls.length]).toEqual([String(2 ** 29), 30]);
});

test('a ring that settles and a chain of 500 formulas are not cut', () => {
  const ring = wire(computed('a', '$b >= 300 && 300 || ( $b || 0 ) + 1'), computed('b', '$a'));
  expect(ring.map(({ state }) => state.error ?? state.currentValue)).toEqual(['300', '300']);

  const chain = wire(...Array.from({ length: 500 }, (_, at) => computed(`f${at}`, `$f${at + 1} + 1`)), input('f500'));
  chain[500].setValue('1');
  expect(chain[0].state).toMatchObject({ currentValue: '501', error: null });
});
