/*
 * Turns each form operation into one request through coordinationCall or listCall and returns that
 * call's promise. The methods share no state; as arrow functions they can be passed on as
 * callbacks. Parameters placed by shorthand give the request its field names, so renaming one
 * changes what is sent.
 */
import { readName } from '@/core/helpers/typed';
import type { AccountId, Id } from '@/core/ids';
import { coordinationCall, listCall } from './coordinationClient';
import type { FormList, OfflineFormTemplate, PatientStep } from './FormService.types';

/** The plug-ins expect a nested record as JSON text, while the HTTP client would write it with brackets. */
function toPluginParameter(value: unknown): unknown {
  // Null is excluded by hand because typeof null is also 'object'. Arrays count as records here
  // until the last line tells them apart.
  const isRecord = typeof value === 'object' && value !== null && !(value instanceof Date);
  if (!isRecord) return value;
  // An array stays an array and only its items are converted: [1, { a: 2 }] becomes [1,
  // '{"a":2}'].
  return Array.isArray(value) ? value.map(toPluginParameter) : JSON.stringify(value);
}

/** Loads and saves patients' forms, and answers the requests of the form engine. */
export class FormService {
  GetPatientStepWorkflow = (patientStepId: Id, account?: AccountId | null) =>
    coordinationCall<PatientStep>('GET', 'patient_getPatientStepWorkflow', { patientStepId }, 'response', account);

  GetPatientStepWorkflowList = (stepTypeId: Id, patientId: Id) =>
    listCall<PatientStep>('GET', 'patient_getPatientStepWorkflowList', { patientId, stepTypeId });

  /**
   * The values travel as JSON text in Data, where JSON.stringify drops fields that are undefined.
   */
  UpdatePatientStep = (
    PatientStepId: Id,
    WorkflowInstanceVersionId: Id | null | undefined,
    IncrementStep: boolean,
    UpgradeWorkflow: boolean,
    CloseWorkflow: boolean,
    values: object,
    account?: AccountId | null,
  ) =>
    coordinationCall<{ WorkflowInstanceVersionId: number }>(
      'POST',
      'patient_updatePatientStep',
      {
        PatientStepId,
        WorkflowInstanceVersionId,
        IncrementStep,
        UpgradeWorkflow,
        CloseWorkflow,
        Data: JSON.stringify(values),
      },
      'response',
      account,
    );

  UpdatePatientStepShareMode = (patientStepId: Id, shareStatus: string, sharingUsersIdList: readonly Id[] | null) =>
    coordinationCall('POST', 'patient_updatePatientStepShareMode', { patientStepId, shareStatus, sharingUsersIdList });

  GetData = ({ method, text }: { method: string; text: string }) =>
    listCall<unknown>('GET', 'formAutocomplete_getData', { key: method, text: readName(text) });

  /**
   * Converts each value of the call but not the call itself: { id: 4, filter: { a: 1 } } goes out
   * with id 4 and filter '{"a":1}'.
   */
  callTreviaPlugin = (call: object) =>
    coordinationCall(
      'GET',
      'form_callTreviaPlugin',
      Object.fromEntries(Object.entries(call).map(([name, value]) => [name, toPluginParameter(value)])),
    );

  /** Gives one list for each key, in the same order. */
  getFormListByKey = (keys: readonly string[]) =>
    coordinationCall<FormList[]>('POST', 'generic_getFormListByKey', keys);

  getAllPatientStepTemplateOffline = () => listCall<OfflineFormTemplate>('GET', 'offline_getAllPatientStepTemplate');
}
