import { field, part, step, subPart, template } from '../templates';
import { BuildForm, BuildWorkflowInstance, GetElementsFromWorkflowInstance } from './builders';

const withField = (id: string, value?: string) =>
  template([part('', [subPart('', [field(id, 'text', '', { value })])])]);

const workflow = {
  CurrentStepIndex: 3,
  StepContents: [
    step(1, '', withField('a_st1', 'modèle')),
    { ...step(2, '', withField('b_st2')), CanRead: false },
    step(3, '', ''),
    step(4, '', withField('d_st4')),
  ],
};

test.each([
  ['Workflow', ['a_st1']],
  ['Dossier', ['a_st1', 'b_st2', 'lcLabel1_st1', 'd_st4']],
])('the steps that %s builds', (mode, ids) => {
  const fields = GetElementsFromWorkflowInstance(BuildWorkflowInstance(workflow, mode));
  expect(fields.map(({ varOptions }) => varOptions.id)).toEqual(ids);
});

test.each([
  [{ fGen_a_st1: 'saisi' }, 'saisi'],
  [{ fGen_a_st1: '' }, ''],
  [{ fGen_a: 'saisi' }, 'modèle'],
])('with the saved values %j a field starts on %j', (saved, value) => {
  expect(
    GetElementsFromWorkflowInstance(BuildWorkflowInstance(workflow, 'Workflow', saved))[0].getValueToSubmit(),
  ).toBe(value);
});

test.each([
  ['True', true],
  ['true', false],
])('single records count as lists, and %j on a part reaches its fields: %j', (flag, isReadOnly) => {
  const formTemplate = { part: { '@isReadOnly': flag, subPart: { line: { var: field('a', 'text', '') } } } };
  const [{ SubParts }] = BuildForm({ JsonContent: JSON.stringify({ formTemplate }) }).Parts;
  expect(SubParts[0].Lines[0].Vars[0].state.isReadOnly).toBe(isReadOnly);
});

test.each([
  '{"formTemplate":',
  '{}',
  '{"formTemplate":{}}',
  '{"formTemplate":{"part":[null]}}',
  '{"formTemplate":{"part":{"subPart":{"line":{}}}}}',
])('%s is no template', (JsonContent) => expect(() => BuildForm({ JsonContent })).toThrow(TypeError));
