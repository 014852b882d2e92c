import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { isSameId } from '@/core/ids';
import { ENVOI_DOCUMENT, NOUVEAU_MSS } from '@/core/workflowTypes';
import type { DestinataireBrouillon } from './brouillon.types';

/** A secure mail, and a document for somebody without the messaging service, go to an address: one person may have several. */
const goesToAddress = ({ isMSUser }: DestinataireBrouillon, workflow: string): boolean =>
  workflow === NOUVEAU_MSS || (workflow === ENVOI_DOCUMENT && !isMSUser);

/** Whether adding `added` would double a recipient. */
export const isPresentAs = (present: DestinataireBrouillon, added: DestinataireBrouillon, workflow: string): boolean =>
  isSameId(present.idTechPs, getIdTechPs(added)) &&
  (!goesToAddress(added, workflow) || present.email === added.adresseMSS);

/** Whether removing `removed` means this recipient. */
export const isRemovedAs = (
  present: DestinataireBrouillon,
  removed: DestinataireBrouillon,
  workflow: string,
): boolean =>
  isSameId(getIdTechPs(present), getIdTechPs(removed)) &&
  (!goesToAddress(removed, workflow) || present.adresseMSS === removed.adresseMSS);
