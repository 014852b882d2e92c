import type { Id } from '@/core/ids';
import { coordinationCall } from './coordinationClient';
import type { FormList, OfflineFormTemplate, PatientStep } from './FormService.types';

/** The client would write a nested record with brackets; a plug-in reads it as JSON text. */
function toPluginParameter(value: unknown): unknown {
  const isRecord = typeof value === 'object' && value !== null && !(value instanceof Date);
  if (!isRecord) return value;
  return Array.isArray(value) ? value.map(toPluginParameter) : JSON.stringify(value);
}

/** Reads and saves a patient's forms, and serves the form engine. */
export class FormService {
  GetPatientStepWorkflow = (patientStepId: Id, account?: Id) =>
    coordinationCall<PatientStep>('GET', 'patient_getPatientStepWorkflow', { patientStepId }, 'response', account);

  GetPatientStepWorkflowList = (stepTypeId: Id, patientId: Id) =>
    coordinationCall<PatientStep[]>('GET', 'patient_getPatientStepWorkflowList', { patientId, stepTypeId });

  UpdatePatientStep = (
    PatientStepId: Id,
    WorkflowInstanceVersionId: Id | null | undefined,
    IncrementStep: boolean,
    UpgradeWorkflow: boolean,
    CloseWorkflow: boolean,
    values: object,
    account?: Id,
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
    coordinationCall<unknown[]>('GET', 'formAutocomplete_getData', { key: method, text });

  callTreviaPlugin = (call: object) =>
    coordinationCall(
      'GET',
      'form_callTreviaPlugin',
      Object.fromEntries(Object.entries(call).map(([name, value]) => [name, toPluginParameter(value)])),
    );

  /** Answers one list for each key, in their order. */
  getFormListByKey = (keys: readonly string[]) =>
    coordinationCall<FormList[]>('POST', 'generic_getFormListByKey', keys);

  getAllPatientStepTemplateOffline = () =>
    coordinationCall<OfflineFormTemplate[]>('GET', 'offline_getAllPatientStepTemplate');
}
