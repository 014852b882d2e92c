import { TELE_EXPERTISE } from '@/core/workflowTypes';
import type { Workflow } from './workflow.types';

/** Which fields the screen of a request shows for its expert. */
export function getAskedRows({ type, expert }: Workflow) {
  const { centragePatient, urlOutil, preferencesFacturationExpert } = expert?.preferenceSollicitation ?? {};
  const { nir, numeroDemandeurRequis } = preferencesFacturationExpert ?? {};
  const isBilled = type === TELE_EXPERTISE && expert !== undefined && !urlOutil;
  return {
    hasPatient: centragePatient !== undefined,
    isBilled,
    hasIns: isBilled && (nir === 'Obligatoires' || nir === 'Optionnelles'),
    hasNumero: isBilled && Boolean(numeroDemandeurRequis),
  };
}

/** The values of a request. Those typed for an earlier expert, in fields that are hidden now, are left out. */
export function getShownValues(workflow: Workflow) {
  const { hasPatient, hasIns, hasNumero } = getAskedRows(workflow);
  const { patient, facturation } = workflow;
  return {
    patient: hasPatient ? patient : undefined,
    ins: hasIns ? facturation?.ins.trim() : undefined,
    numeroRequerant: hasNumero ? facturation?.numeroRequerant?.trim() : undefined,
  };
}
