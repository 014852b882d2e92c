import type { Id } from '@/core/ids';
import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import type { RootState } from '@/shell/store/RootState';
import { PatientMessagerieService } from './PatientMessagerieService';

const generate = createAsyncActionGenerator('patients');

function getIpprOfMessage({ workflow }: RootState): Id {
  const patient = workflow.creating?.patient;
  if (!patient) throw new Error("Il n'y a pas de patient sélectionné");
  return patient.ippr;
}

/** Whether the patient of the message being created has an account of the patient portal. */
export const verifyQslAccess = generate('verify-qsl-access', async (_: void, { getState }) => {
  const ippr = getIpprOfMessage(getState());
  const isKnown = getState().patientMs.hasOrlisseAccess[ippr];
  return { has: isKnown || (await PatientMessagerieService.verifyQslAccess(ippr)) === true, ippr };
});

export const openQslPatientCreation = generate('open-qsl-patient-creation', async (_: void, { getState }) => {
  const { configurationFrontFromServeur } = getState().globalStatus;
  const address = configurationFrontFromServeur?.patient?.urlCreatePatientQslAccount;
  await PatientMessagerieService.openQslCreationPage(getIpprOfMessage(getState()), address);
});
