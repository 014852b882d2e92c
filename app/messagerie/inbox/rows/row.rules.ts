import type { ConversationDocument, ConversationLight, DestinataireConversation } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';
import { EVERYONE, replaceMentions } from '@/core/mentions';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import { readLabel } from '@/ui/buttons/label';
import { isImportant, isQuestion } from '../../boites/inbox.rules';
import { nameDocument } from '../../documents/document.rules';

const WITH_DOCUMENTS = ['Courrier', 'Resultat', 'RendezVous'];

/** The meaning of each type's icon, for screen readers. */
const SPOKEN_TYPES: Partial<Record<string, string>> = {
  Courrier: 'courrier',
  Resultat: 'résultat',
  RendezVous: 'événement',
  MSS: 'mail sécurisé',
  MSSPatient: 'mail sécurisé d’un patient',
  CourrierPatient: 'courrier d’un patient',
  EchangePatient: 'échange avec un patient',
  DGS: 'message urgent de la DGS',
  TeleExpertise: 'téléexpertise',
  DemandeAppui: 'demande d’appui',
};

export function getSousTitre({ sousTitre, destinataires }: ConversationLight): string {
  const members: DestinataireConversation[] = [{ idTechPs: EVERYONE, libelle: 'tous' }, ...(destinataires ?? [])];
  return replaceMentions(
    sousTitre ?? '',
    members,
    ({ libelle, prenom, nom }) => libelle || [prenom, nom].filter(Boolean).join(' '),
  );
}

/**
 * Whether a row shows its documents in place of a title: letters, results and events do, once the documents are known.
 */
export const showsDocuments = (
  { type }: ConversationLight,
  documents?: readonly ConversationDocument[] | null,
): documents is readonly ConversationDocument[] => WITH_DOCUMENTS.includes(type) && Boolean(documents?.length);

/** The texts of the first line. */
export function getTitres(
  row: ConversationLight,
  documents?: readonly ConversationDocument[] | null,
  isByType = false,
): string[] {
  if (row.type === 'Brouillon') return ['Brouillon'];
  return showsDocuments(row, documents) ? documents.map((doc) => nameDocument(doc, isByType)) : [row.titre ?? ''];
}

/** What the texts of all rows depend on: the user and the switches. */
export interface RowSettings {
  idTechPs: Id | null;
  listeDelegants: readonly Delegant[];
  /** Whether documents are named by their type. */
  isByType: boolean;
  isMuteAvailable: boolean;
}

export interface RowView {
  titres: string[];
  sousTitre: string;
  isMuted: boolean;
  /** Whether the row lies in the inbox of a colleague. */
  isDelegated: boolean;
  delegant?: string;
}

export function getRowView(
  row: ConversationLight,
  documents: readonly ConversationDocument[] | undefined,
  { idTechPs, listeDelegants, isByType, isMuteAvailable }: RowSettings,
): RowView {
  const isDelegated = !isSameId(row.idTechPsDelegant, idTechPs);
  const owner = listeDelegants.find((delegant) => isSameId(delegant.idTechPs, row.idTechPsDelegant));
  return {
    titres: getTitres(row, documents, isByType),
    sousTitre: getSousTitre(row),
    isMuted: isMuteAvailable && Boolean(row.mutee),
    isDelegated,
    delegant: isDelegated ? owner?.libelle : undefined,
  };
}

/** The row in one sentence, what matters first, its texts as they are drawn. */
export function describeRow(row: ConversationLight, view: RowView, date: string): string {
  const { type, estLue, indicateursNonLu, patientLibelle, patientIppr } = row;
  return readLabel([
    !estLue && 'non lu',
    isImportant(indicateursNonLu) && 'important',
    isQuestion(indicateursNonLu) && 'question posée',
    SPOKEN_TYPES[type],
    ...view.titres,
    date,
    view.sousTitre,
    patientIppr && patientLibelle,
    row.aTraiter && 'à traiter',
    row.favorite && 'favori',
    view.isMuted && 'notifications désactivées',
    row.areMembersInactive && 'destinataires inactifs',
    view.delegant && `boîte de ${view.delegant}`,
  ]);
}
