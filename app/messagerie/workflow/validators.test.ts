/** @jest-environment node */
import { describeIns, isValidIns } from './ins.rules';
import { getValidator } from './validators';
import type { Workflow, WorkflowDocument, WorkflowExpert, WorkflowStart } from './workflow.types';

const INS = '184017500100102';

test.each([
  [INS, true],
  [` ${INS} `, true],
  ['184017500100103', false],
  ['184012A00100159', true],
  ['184012a00100159', false],
  ['18401 7500100102', false],
  ['18401750010010', false],
  ['', false],
])('the INS "%s" is valid: %s', (ins, isValid) => {
  expect(isValidIns(ins)).toBe(isValid);
});

test.each([
  ['1840120001001', false],
  ['1841375001001', false],
  ['1840175000001', false],
  ['1840175001000', false],
  ['5840175001001', false],
  ['2842097101001', true],
  ['7845099134001', true],
])('%s with its right key is valid: %s', (number, isValid) => {
  expect(isValidIns(number + String(97 - (Number(number) % 97)).padStart(2, '0'))).toBe(isValid);
});

test.each([
  ['1260175', 'un **homme**, né en **janvier 2026**, dans le département **75**'],
  ['227202A', 'une **femme**, née en **août 1927**, dans le département **2A**'],
  ['3995099', ', né en **février 1999**, dans le département **99**'],
])('an INS that begins with %s is read out', (ins, reading) => {
  expect(describeIns(ins, 2026)).toBe(`Cet INS correspond à ${reading}`);
});

const file: WorkflowDocument = {
  idTemp: 'a',
  libelle: 'a',
  status: 'fulfilled',
  progress: 100,
  id: 1,
  type: { id: -1, libelle: '' },
};
const uploading: WorkflowDocument = { ...file, status: 'pending', id: undefined };
const destinataires = [{ idTechPS: 20 }];
const patient = { ippr: 'P1' };
const expert = (preferences: Partial<WorkflowExpert['preferenceSollicitation']> = {}) =>
  ({ idTechPs: 30, preferenceSollicitation: preferences }) as WorkflowExpert;
const billing = (given: object) => expert({ preferencesFacturationExpert: given as never });

const isValid = (workflow: WorkflowStart) =>
  getValidator(workflow.type).validate(workflow, [
    { idTechPs: 7, emailMSS: 'a@mss.example' },
    { idTechPs: 8, emailMSS: null },
  ]);

test.each<[WorkflowStart, Workflow[], Workflow[]]>([
  [
    { type: 'create-conversation', objet: 'o', message: 'm', destinataires },
    [{ message: '', documents: [file] }],
    [{ objet: '' }, { message: '' }, { destinataires: [] }, { documents: [file, uploading] }],
  ],
  [
    { type: 'create-mss', auteur: '7', destinataires },
    [],
    [{ auteur: 8 }, { destinataires: [] }, { documents: [uploading] }],
  ],
  [
    { type: 'create-mss-patient', ins: INS, objet: 'o', message: 'm' },
    [],
    [{ ins: '1' }, { objet: '' }, { message: '', documents: [file] }],
  ],
  [
    { type: 'create-courrier-ps', destinataires, patient, documents: [file] },
    [{ destinataires: [], share: { toPsSoftware: true } }, { documents: [{ ...file, date: '1900-01-02' }] }],
    [
      { destinataires: [] },
      { patient: undefined },
      { documents: [] },
      { documents: [{ ...file, type: undefined }] },
      { documents: [{ ...file, date: '1900-01-01' }] },
      { documents: [{ ...file, date: '2900-01-01' }] },
    ],
  ],
  [
    { type: 'create-demande-appui', expert: expert() },
    [{ expert: expert({ urlOutil: 'https://a.example', centragePatient: true }), etape: 'write' }],
    [{ expert: undefined }, { expert: expert({ centragePatient: true }) }, { etape: 'write' }],
  ],
  [
    { type: 'create-teleexpertise', expert: billing({ nir: 'Obligatoires' }), facturation: { ins: INS } },
    [{ expert: billing({ nir: 'Optionnelles' }), facturation: { ins: '1' } }],
    [{ facturation: { ins: '' } }, { expert: billing({ numeroDemandeurRequis: true }) }],
  ],
  [{ type: 'edit-conversation', message: 'm' }, [], [{ message: '' }, { documents: [uploading] }]],
])('what a message needs before it may leave (%#)', (complete, harmless, fatal) => {
  expect([{}, ...harmless].filter((change) => !isValid({ ...complete, ...change }))).toEqual([]);
  expect(fatal.filter((change) => isValid({ ...complete, ...change }))).toEqual([]);
});
