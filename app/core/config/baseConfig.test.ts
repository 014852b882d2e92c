import { getConfig } from 'expo/config';

import { BaseConfig } from './baseConfig';
import { ENDPOINTS } from './endpoints';

test('the version that servers are told is that of the native apps', () => {
  expect(BaseConfig.version).toBe(getConfig(process.cwd(), { skipPlugins: true }).exp.version);
});

test('each endpoint key has a path of its own', () => {
  const paths = Object.values(ENDPOINTS).map((path) => path.toLowerCase());
  expect(paths.length).toBeGreaterThanOrEqual(228);
  expect(new Set(paths).size).toBe(paths.length);
});

test.each([
  ['patient_searchPatients', 'patient/Patient/SearchPatients'],
  ['patient_deletePatientStatus', '/patient/PatientStatus/DeletePatientStatus'],
  ['patient_getStatusType', 'Patient/PatientStatusType/GetAllPatientStatusType'],
  ['patient_deleteAttachment', 'Vantor/Attachment/DeleteAttachment'],
  ['patient_updateAttachment', 'vantor/Attachment/UpdateAttachement'],
  ['organization_getAllEnabledOrganizations', 'admin/organization/GetAllEnabledOrganizations'],
  ['worklist_getPatients', 'WorkList/GetPatienstByWorkListId'],
  ['document_consentement', 'Content/static/consentement.pdf'],
] as const)('%s is asked of the server as %s', (key, path) => {
  expect(BaseConfig[key]).toBe(path);
});
