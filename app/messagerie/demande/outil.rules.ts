/*
 * Fills placeholders such as {ippr} in the tool's address with encoded values from the request; a
 * missing value becomes an empty text.
 */
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import type { WorkflowExpert, WorkflowPatient } from '../workflow/workflow.types';

interface Parties {
  expert: WorkflowExpert;
  patient?: WorkflowPatient;
  auteur?: Delegant;
  connecte?: Delegant;
}

/** Fills the address of the expert's own tool with the data of the request. */
export function fillUrlOutil({ expert, patient, auteur, connecte }: Parties): string {
  const values = {
    '{ippr}': patient?.ippr,
    '{iddestinataire}': expert.idNatPs,
    '{idpsdemandeur}': auteur?.rppsOrIdCarteOrAdeli,
    '{idpsconnecte}': connecte?.rppsOrIdCarteOrAdeli,
    '{nomauteur}': auteur?.libelle,
    '{prenomauteur}': '',
    '{nomdestinataire}': expert.libelle,
    '{prenomdestinataire}': '',
  };
  // Lower-casing the address lets {IPPR} match the key {ippr}. The values are put in afterwards
  // and so keep their case: A/1 becomes A%2F1.
  return Object.entries(values).reduce(
    (address, [placeholder, value]) => address.replace(placeholder, encodeURIComponent(value ?? '')),
    expert.preferenceSollicitation.urlOutil?.toLowerCase() ?? '',
  );
}
