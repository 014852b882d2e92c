import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { isSameId } from '@/core/ids';
import { ENVOI_DOCUMENT, NOUVEAU_MSS } from '@/core/workflowTypes';
import type { DestinataireBrouillon } from './brouillon.types';

/**
 * Whether a message goes to an address rather than to an account: a secure mail does, and a document for somebody who
 * doesn't use the service. One person may have several addresses.
 */
const goesToAddress = ({ isMSUser }: DestinataireBrouillon, workflow: string): boolean =>
  workflow === NOUVEAU_MSS || (workflow === ENVOI_DOCUMENT && !isMSUser);

/** Whether `added` is already a recipient. */
export const isPresentAs = (present: DestinataireBrouillon, added: DestinataireBrouillon, workflow: string): boolean =>
  isSameId(present.idTechPs, getIdTechPs(added)) &&
  (!goesToAddress(added, workflow) || present.email === added.adresseMSS);

/** Whether `removed` stands for this recipient. */
export const isRemovedAs = (
  present: DestinataireBrouillon,
  removed: DestinataireBrouillon,
  workflow: string,
): boolean =>
  isSameId(getIdTechPs(present), getIdTechPs(removed)) &&
  (!goesToAddress(removed, workflow) || present.adresseMSS === removed.adresseMSS);
