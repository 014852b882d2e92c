import type {
  ConversationDetail,
  ConversationDocument,
  ConversationLight,
  DestinataireConversation,
  Echange,
  InfoPs,
} from '@/api/conversation.types';
import { FilterDatePatientSlash } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { escapeHtml } from '@/ui/html/escapeHtml';
import { sanitizeMailHtml } from '@/ui/html/sanitizeMailHtml';
import { keepLineBreaks } from '@/ui/html/tags';
import { getEmail } from '../conversation/people';
import type { ExistingPiece } from '../workflow/addFichiers';
import type { WorkflowPatient } from '../workflow/workflow.types';

export type TypeReponse = 'Repondre' | 'RepondreATous' | 'Transferer';

export function getObjetReponse(sujet: string | null | undefined, choice: TypeReponse): string {
  const prefix = choice === 'Transferer' ? 'TR:' : 'RE:';
  const objet = sujet ?? '';
  return /^(RE|TR):/.test(objet) ? prefix + objet.slice(prefix.length) : `${prefix} ${objet}`;
}

/**
 * The people to whom an answer goes: the author of the message, or its recipients if the user wrote it himself. `own`
 * are the accounts in whose name he reads and answers.
 */
export function getAddressees(
  auteur: Echange['auteur'] | undefined,
  membres: DestinataireConversation[] | null | undefined,
  own: InfoPs[],
): DestinataireConversation[] {
  const isOwn = (one: DestinataireConversation) =>
    own.some(
      ({ idTechPs, emailMSS }) =>
        isSameId(one.idTechPs, idTechPs) || (emailMSS && getEmail(one).toLowerCase() === emailMSS.toLowerCase()),
    );
  if (!auteur) return [];
  return isOwn(auteur) ? (membres ?? []).filter((one) => !isOwn(one)) : [auteur];
}

/** An empty line to write in, then the quoted mail. */
export function quoteMail(echange: Echange | undefined): string {
  if (!echange) return '';
  const { dateHeure, auteur, commentaireHtml, commentaire } = echange;
  const body = keepLineBreaks(sanitizeMailHtml(commentaireHtml || commentaire));
  return `<br><br><hr><i>Le  ${FilterDatePatientSlash(dateHeure)} , ${escapeHtml(auteur?.libelle ?? '')} a écrit :</i><br> ${body}`;
}

export const toExistingPiece = (document: ConversationDocument): ExistingPiece => ({
  libelle: document.nomDocument ?? '',
  idLocalDoc: document.idLocalDoc,
  date: document.date,
  idTypePiece: document.idTypePiece,
  idEtablissement: document.etablissementId ?? document.idEts,
});

const capitalise = (names: string) =>
  names.replace(/\S+/g, (name) => name[0].toUpperCase() + name.slice(1).toLowerCase());

/** The label of a conversation's patient. Some servers write its fields with a capital. */
export function formatPatient(patient: object): string {
  const fields = patient as Partial<Record<string, string | null>>;
  const read = (name: string) => fields[name] ?? fields[name[0].toUpperCase() + name.slice(1)] ?? '';
  if (fields.libelle) return fields.libelle;
  const [nom, nomNaissance, prenom, prenomNaissance] = ['nom', 'nomNaissance', 'prenom', 'prenomNaissance'].map(read);
  const join = (...words: string[]) => words.filter(Boolean).join(' ');

  const label = join((nom || nomNaissance).toUpperCase(), capitalise(prenom || prenomNaissance));
  const wasBornOtherwise = (prenom && prenomNaissance && prenom !== prenomNaissance) || nom !== nomNaissance;
  const birth = join(capitalise(prenomNaissance), nomNaissance.toUpperCase());
  if (wasBornOtherwise && birth) return `${label} (né${read('sexe') ? '(e)' : ''} ${birth})`;
  return label || ` ${read('libelle')}`;
}

export const isConversationDetail = (conversation: object): conversation is ConversationDetail =>
  'listeEchanges' in conversation && Array.isArray(conversation.listeEchanges);

export function getPatientOf(conversation: ConversationLight | ConversationDetail): WorkflowPatient | undefined {
  if (isConversationDetail(conversation)) {
    const { patient } = conversation;
    return patient ? { ippr: patient.idPatient, libelle: formatPatient(patient) } : undefined;
  }
  const { patientIppr, patientLibelle } = conversation;
  return patientIppr ? { ippr: patientIppr, libelle: patientLibelle ?? '' } : undefined;
}
