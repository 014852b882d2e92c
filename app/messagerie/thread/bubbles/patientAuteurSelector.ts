import { createAppSelector } from '@/core/store/selectors';
import type { PatientAuteur } from './echange.rules';

/** The patient of the open conversation as the author of messages. */
export const patientAuteurSelector = createAppSelector(
  [
    ({ professionnels }) => professionnels.patientHimself?.IdTechPs,
    ({ envoiMessage, messagerie }) =>
      envoiMessage.patientLibelle || messagerie.selectedConversation?.patient?.libelle || '',
  ],
  (id, libelle): PatientAuteur => ({
    idTechPs: typeof id === 'string' || typeof id === 'number' ? id : undefined,
    libelle,
  }),
);
