import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import type { Echange, MentionEchange } from '@/api/conversation.types';
import { getAppConfig } from '@/core/config/appConfig';
import {
  _isDemandeAppui,
  _isFormulaireAvailable,
  _isMSS,
  _isMSSMessages,
  _isTeleExpertise,
  isVorne,
} from '@/core/config/featureSwitchboard';
import { formatPatientNameCase } from '@/core/helpers/patients';
import { type Id, isSameId } from '@/core/ids';
import {
  EQUIPE_RESSOURCE,
  isSollicitation,
  NOUVEAU_MSS,
  NOUVEAU_MSS_PATIENT,
  NOUVELLE_CONVERSATION,
  TELE_EXPERTISE,
} from '@/core/workflowTypes';
import type { RootState } from '@/shell/store/RootState';
import { LOCAL } from '../boites/conversation.rules';
import type { Brouillon, DestinataireBrouillon, Importance, Mention } from './brouillon.types';

const { ID_ETABLISSEMENT_FONCTIONNEL_UPLOAD } = getAppConfig().envConstant;

interface PsReduit {
  IdTechPs?: Id | null;
}

interface Recipients {
  Destinataires?: Id[];
  DestinatairesMSS?: string[];
  typeConversation?: 'MSS' | 'MSSPatient';
}

/** A message as the server keeps it until it is sent. */
export interface DocumentTravail extends Recipients {
  Id: Id | null;
  IdConversation: Id | null;
  IdEtablissement: number;
  IdTypePiece?: Id;
  Importance: Importance;
  Mentions: Mention[];
  Commentaire?: string;
  SujetConversation: string;
  IdDossierPatient: Id | null;
  EstPartage: boolean;
  IsPatientEnCopie: boolean;
  AuteurReduit: PsReduit;
  CreateurReduit: PsReduit;
  CreateurConnecteReduit: PsReduit;
  Date: string;
  DateCreation: string;
  TypeConversation?: 'TeleExpertise' | 'DemandeAppui';
  TypeMessagerie: string;
  ReplyToEchange?: ReplyToEchange;
}

interface ReplyToEchange {
  Id: Id;
  Commentaire?: string | null;
  PieceJointes: { TypeMime?: string | null; NomDocument?: string | null }[];
  Auteur?: string | null;
  Date: string;
  Mentions?: MentionEchange[] | null;
}

export const isLocalConversation = (idConversation: Id | null | undefined): boolean =>
  idConversation === null || idConversation === undefined || idConversation === LOCAL;

interface Writing extends Pick<RootState, 'workflow'> {
  envoiMessage: Brouillon;
}

/**
 * The type of message being created. An answer in an existing conversation has none, even if a workflow is still open.
 */
export const getCreationType = ({ envoiMessage, workflow }: Writing) =>
  isLocalConversation(envoiMessage.idConversation) ? workflow.creating?.type : undefined;

/** What the expert wants to know first: it is sent in place of a text. */
function getPrerequis(expert: DestinataireBrouillon, type: string | undefined): string | undefined {
  const texts =
    type === TELE_EXPERTISE
      ? [expert.echangeBullePrerequisTeleExpertise, expert.EchangeBullePrerequisTeleExpertise]
      : [expert.echangeBullePrerequisEquipeResource, expert.EchangeBullePrerequisEquipeResource];
  if (texts.every((text) => text === undefined)) return undefined;
  return texts.find(Boolean) ?? 'Demande de sollicitation';
}

function getRecipients(
  destinataires: DestinataireBrouillon[],
  type: string | undefined,
  acting: Id | null,
): Recipients {
  const ids = (those: DestinataireBrouillon[]) => those.flatMap((entry) => getIdTechPs(entry) ?? []);
  const addresses = (those: DestinataireBrouillon[]) => those.flatMap(({ adresseMSS }) => adresseMSS || []);
  const reachable = destinataires.filter(({ isMSUser, email }) => isMSUser || email);

  if (!_isMSS() && !_isMSSMessages()) {
    const others = destinataires.filter((entry) => !getIdTechPs(entry));
    return { Destinataires: ids(destinataires), DestinatairesMSS: others.flatMap(({ email }) => email || []) };
  }
  if (type === NOUVEAU_MSS) return { DestinatairesMSS: addresses(destinataires), typeConversation: 'MSS' };
  if (type === NOUVEAU_MSS_PATIENT) {
    return { DestinatairesMSS: addresses(destinataires), typeConversation: 'MSSPatient' };
  }
  if (type === NOUVELLE_CONVERSATION) return { Destinataires: ids(reachable), DestinatairesMSS: [] };
  if (_isFormulaireAvailable() && isSollicitation(type)) {
    return { Destinataires: acting === null ? [] : [acting], DestinatairesMSS: [] };
  }
  return {
    Destinataires: ids(reachable),
    DestinatairesMSS: addresses(destinataires.filter(({ isMSUser }) => !isMSUser)),
  };
}

const toReply = (echange: Echange): ReplyToEchange => ({
  Id: echange.idEchange,
  Commentaire: echange.commentaire,
  PieceJointes: (echange.listeDocuments ?? []).map(({ typeMime, nomDocument }) => ({
    TypeMime: typeMime,
    NomDocument: nomDocument,
  })),
  Auteur: echange.auteur?.libelle,
  Date: echange.dateHeure,
  Mentions: echange.mentions,
});

/** The subject, which has a default text except in VORNE. */
const getSujet = ({ sujetConversation, patientIppr, patientLibelle }: Brouillon): string =>
  !isVorne && patientIppr && !sujetConversation ? formatPatientNameCase(patientLibelle) : sujetConversation;

function getTypeConversation(type: string | undefined): DocumentTravail['TypeConversation'] {
  if (type === TELE_EXPERTISE && _isTeleExpertise()) return 'TeleExpertise';
  return type === EQUIPE_RESSOURCE && _isDemandeAppui() ? 'DemandeAppui' : undefined;
}

/** Whether the open conversation, to which the message goes, is kept out of its patient's record. */
function isNotShared({ envoiMessage, messagerie }: Writing & Pick<RootState, 'messagerie'>): boolean {
  const { idConversation } = envoiMessage;
  const { selectedConversation: open } = messagerie;
  return !isLocalConversation(idConversation) && isSameId(open?.idConversation, idConversation) && !open?.estPartagee;
}

/** Converts the draft into the record that the server expects. */
export function toDocumentTravail(
  state: Writing & Pick<RootState, 'messagerie' | 'userConnectionInfos'>,
  now = new Date().toISOString(),
): DocumentTravail {
  const { envoiMessage: brouillon, userConnectionInfos } = state;
  const { idTechPs, idTechPsIdentifie } = userConnectionInfos;
  const type = getCreationType(state);
  const expert = isSollicitation(type) ? brouillon.destinataires[0] : undefined;
  if (isSollicitation(type) && !expert) throw new Error('A request needs its expert.');
  const TypeConversation = getTypeConversation(type);
  const isNamelessFile = type === NOUVELLE_CONVERSATION && !brouillon.commentaire;
  // A request names its expert as the author, because its text is what he asks to know.
  const author = (id: Id | null): PsReduit => ({ IdTechPs: expert ? getIdTechPs(expert) : id });

  return {
    Id: TypeConversation ? brouillon.idDocumentTravail || null : brouillon.idDocumentTravail,
    IdConversation: brouillon.idConversation,
    IdEtablissement: ID_ETABLISSEMENT_FONCTIONNEL_UPLOAD,
    IdTypePiece: brouillon.typePiece?.id ?? brouillon.fichiersTemporaires[0]?.IdTypePiece,
    Importance: brouillon.importance,
    Mentions: brouillon.mentions,
    Commentaire: expert
      ? getPrerequis(expert, type)
      : isNamelessFile
        ? 'Document en pièce jointe'
        : brouillon.commentaire,
    SujetConversation: getSujet(brouillon),
    IdDossierPatient: brouillon.patientIppr ?? null,
    EstPartage: brouillon.estPartage && !isNotShared(state),
    IsPatientEnCopie: brouillon.estCopie,
    AuteurReduit: author(idTechPsIdentifie),
    CreateurReduit: author(idTechPs),
    CreateurConnecteReduit: author(idTechPs),
    ...getRecipients(brouillon.destinataires, type, idTechPsIdentifie),
    Date: now,
    DateCreation: now,
    TypeConversation,
    TypeMessagerie: brouillon.typeMessagerie,
    ReplyToEchange: brouillon.repondreAEchange ? toReply(brouillon.repondreAEchange) : undefined,
  };
}
