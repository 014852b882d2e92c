import { isSameId } from '@/core/ids';
import type { WorkflowType } from '@/core/workflowTypes';
import { getIdTechPs, type PsIdentifie } from '../presence/presence.rules';

interface Destinataire extends PsIdentifie {
  adresseMSS?: string | null;
  email?: string | null;
}

/**
 * A recipient's secure-mail address. People of the directory have a field for it, even if it is empty: their
 * `email` is an ordinary one.
 */
export const getAdresseMSS = ({ adresseMSS, email }: Destinataire): string =>
  (adresseMSS === undefined ? email : adresseMSS) ?? '';

/**
 * Compares recipients. One person may have several secure-mail addresses, and an address may belong
 * to nobody in the directory.
 */
export function isSameDestinataire(one: Destinataire, other: Destinataire, type?: WorkflowType) {
  const address = type === 'create-mss' ? getAdresseMSS(one).toLowerCase() : '';
  if (address && getAdresseMSS(other)) return address === getAdresseMSS(other).toLowerCase();
  return isSameId(getIdTechPs(one), getIdTechPs(other));
}
