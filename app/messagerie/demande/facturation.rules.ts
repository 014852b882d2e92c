import type { ConversationDetail, DestinataireConversation } from '@/api/conversation.types';
import type { Delegue } from '@/api/v1/ProfessionnelClient.types';
import { type Id, isSameId } from '@/core/ids';
import { findMembre } from '../conversation/people';
import type { PsNumeroFacturation } from '../sollicitation/sollicitation.types';

export interface DelegueMorale extends Delegue {
  /** The organisation in whose name he answers. */
  fromMorale: Id;
}

/** The members, and the professional who made the request: he is billed also after he has left it. */
export function listMembresFactures(open: ConversationDetail): DestinataireConversation[] {
  const membres = open.listeDestinataires ?? [];
  const idTechPs = open.donneesSollicitation?.idTechPsRequerant;
  if (!idTechPs || findMembre(open, idTechPs)) return membres;
  const echange = open.listeEchanges.find(({ auteur }) => isSameId(auteur?.idTechPs, idTechPs));
  return [...membres, { idTechPs, libelle: echange?.auteur?.libelle }];
}

/** The accounts that may be billed: the members, then the delegates of those that are organisations, each once. */
export function listIdsFactures(membres: DestinataireConversation[], delegues: DelegueMorale[]): Id[] {
  const ids = [...membres, ...delegues].flatMap(({ idTechPs }) => idTechPs ?? []);
  return ids.filter((id, index) => ids.findIndex((other) => isSameId(id, other)) === index);
}

export function listPsNumeroFacturation(
  membres: DestinataireConversation[],
  delegues: DelegueMorale[],
  numeros: Partial<Record<string, string>>,
): PsNumeroFacturation[] {
  const entries = listIdsFactures(membres, delegues).map((idTech) => {
    const isHim = ({ idTechPs }: { idTechPs?: Id | null }) => isSameId(idTechPs, idTech);
    const delegue = delegues.filter(isHim).at(-1);
    const known = [delegue && numeros[delegue.fromMorale], numeros[idTech]].flatMap((numero) => numero || []);
    return {
      idTech,
      numFacturation: known.map((label, value) => ({ label, value })),
      label: membres.find(isHim)?.libelle ?? delegue?.libelle ?? 'No name found',
      fromMorale: delegue?.fromMorale ?? null,
    };
  });
  return entries
    .sort((one, other) => Number(one.label > other.label) - Number(one.label < other.label))
    .map((entry, value) => ({ ...entry, value }));
}
