import { functionsAvailable } from '../answers/functionsAvailable';
import type { FormRecord } from '../services/FormService.types';
import type { StepType } from '../services/StepTypeService.types';
import { canCloseForm, canIncrementStep, canSaveForm, isYoungerThan } from './form.rules';
import { getHistory } from './formLine.rules';
import { getCreatableTypes, groupByTheme, isAlreadyRunning } from './themes.rules';

function aForm(type: Partial<StepType>, CurrentStepIndex: number, rest: Partial<FormRecord> = {}): FormRecord {
  const StepContents = [{ CanRead: true }, { CanRead: false }, { CanRead: true }];
  const WorkflowInstance = { StepContents, CurrentStepIndex };
  return { Id: 1, State: 'ENCOURS', AppStepType: { Id: 1, ...type }, WorkflowInstance, ...rest };
}

test.each([
  ['the first step', aForm({ Mode: 'Workflow' }, 1), 'save next'],
  ['a step that can not be read', aForm({ Mode: 'Workflow' }, 2), 'save'],
  ['the last step', aForm({ Mode: 'Workflow' }, 3), 'save close'],
  ['a planned file', aForm({ Mode: 'Dossier' }, 1, { State: 'PLANIFIE' }), 'save close'],
  ['a unique type', aForm({ Mode: 'Dossier', IsUnique: true }, 1), 'save'],
  ['a cancelled form', aForm({ Mode: 'Workflow' }, 1, { State: 'ANNULE' }), ''],
  ['a form without content', aForm({}, 1, { WorkflowInstance: null }), ''],
])('the header of %s', (_, form, buttons) => {
  const offered = [canSaveForm(form) && 'save', canIncrementStep(form) && 'next', canCloseForm(form, true) && 'close'];
  expect(offered.filter(Boolean).join(' ')).toBe(buttons);
  expect(canCloseForm(form, false)).toBe(false);
});

test('a form is young for its first minutes only', () => {
  const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
  expect([isYoungerThan(ago(4), 5), isYoungerThan(ago(6), 5), isYoungerThan(ago(-1), 0)]).toEqual([true, false, false]);
});

const year = new Date().getFullYear();
const born = String(new Date(year - 40, 0, 1).getTime());

test.each<[string, (string | undefined)[], string | number]>([
  ['CalculIMC', ['72.9', '180'], '22.2'],
  ['CalculIMC', [undefined, '180'], ''],
  ['CalculPA', ['1', '10', '20', undefined, born], 10],
  ['CalculPA', ['2', '20', '20', String(year - 5), born], 15],
  ['CalculPA', ['3', '20', '20', undefined, undefined], 0],
  ['CalculPA', ['1', '20', '20', undefined, "'5'"], NaN],
  ['CALCUL_STRAT_RESPOP', ['1', '', '', '1', '', '', '', '["3","9"]'], 6],
  ['CALCUL_STRAT_RESPOP', ['1', '', '', '2', '2', '', '', '["1","2"]'], 5],
  ['CALCUL_STRAT_RESPOP', ['1', '', '', '2', '2', '', '', '["2"]'], 4],
  ['CALCUL_STRAT_RESPOP', ['1', '', '', '2', '1', '1', '1'], 3],
  ['CALCUL_STRAT_RESPOP', ['2', '4', '["1"]'], 2],
  ['CALCUL_STRAT_RESPOP', ['2', '4', '1'], 1],
  ['CALCUL_STRAT_RESPOP', [], 0],
])('%s of %j is %j', (name, answers, result) => {
  expect(functionsAvailable[name](...answers)).toBe(result);
});

const type = (Id: number, rest: Partial<StepType> = {}): StepType => ({ Id, IsMobile: true, ...rest });

test('a form counts under its top-level theme, unless that one has types of its own', () => {
  const themes = [
    { Id: 1, Label: 'Diabète', StepTypes: [], ChildMedicalThemes: [{ Id: 11, StepTypes: [type(1)] }] },
    { Id: 2, Label: 'Plaies', StepTypes: [type(2)], ChildThemes: [{ Id: 21, StepTypes: [type(3)] }] },
  ];
  const forms = [1, 2, 3].map((Id) => ({ Id, StepTypeId: Id }));
  expect(Object.fromEntries(groupByTheme(forms, themes))).toEqual({ Diabète: [forms[0]], Plaies: [forms[1]] });
});

test('only mobile, writable types can be created, and a unique one only once', () => {
  const once = type(5, { HasUniqueWorkflowInstance: true });
  const StepTypes = [type(2, { IsMobile: false }), type(3), type(4, { IsUnique: true }), once];
  const theme = { Id: 1, StepTypes: [type(1)], ChildThemes: [{ Id: 11, StepTypes }] };
  const rights = [1, 2, 3, 4, 5].map((StepTypeId) => ({ StepTypeId, CanWrite: StepTypeId !== 3 }));
  const closed = [4, 5].map((Id): FormRecord => ({ Id, StepTypeId: Id, State: 'CLOTURE' }));
  expect(getCreatableTypes(theme, rights, closed)).toEqual([once]);
  expect(isAlreadyRunning(once, closed)).toBe(false);
  expect(isAlreadyRunning(once, [{ Id: 6, StepTypeId: 5, State: 'PLANIFIE' }])).toBe(true);
});

test('a line names the delegate, and no change that never happened', () => {
  const people = { Creator: { Id: 7, FullName: 'Dr Brume' }, CreatorConnectedUser: { Id: 8, FullName: 'Dr Tisane' } };
  expect(getHistory({ Id: 1, CreationDate: '2024-03-05T10:00:00', ...people })).toEqual([
    'créé le 05/03/2024 par Dr Tisane au nom de Dr Brume',
  ]);
});
