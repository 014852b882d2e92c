/*
 * Sends secure mails, either to given addresses or to a patient found by INS. Both operations
 * first work out the members and then share `sendMail`, which opens a new conversation for the
 * mail, writes its single message and announces it. As in the other ways to send, a working
 * document is read only if the request names one.
 */
import { WorkflowClient } from '@/api/v2/WorkflowClient';
import { announceAndNotify } from '../messagerie/announce';
import { sendOnce } from '../messagerie/documentTravail';
import type { Conversation, Piece } from '../messagerie/records';
import { sourceOf } from '../seed/plantConversation';
import { readAccount } from './access';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';
import { readWorkingDocument } from './workingDocuments';

/**
 * What the two kinds of mail decide for themselves; `membres` leaves out the author, whom
 * `sendMail` puts first.
 */
type Addressed = Pick<Conversation, 'type' | 'patient' | 'membres'>;

/** Sends a mail. It may be empty, but its author needs a secure-mail address. */
function sendMail(request: RegionRequest, { type, patient, membres }: Addressed) {
  const { region, edition, person } = request;
  const given = readFields(request);
  const { idTechPs: auteur, emailMSS } = readAccount(request, given.idTechPsAuteur);
  if (!emailMSS) throw new Refusal(400, { Message: 'Ce compte n’a pas d’adresse MSSanté.' });

  // Opening and writing stay together in this function, so that nothing is created before the
  // working document, if there is one, has been read.
  const send = (pieces: Piece[]) => {
    const messagerie = region.messagerieOf(edition);
    const source = sourceOf(type, edition);
    const sujet = String(given.sujet ?? '');
    const mail = messagerie.open({ source, type, sujet, patient, membres: [auteur, ...membres] });
    // Neither text nor files are checked here, unlike for chat messages; a missing `message`
    // becomes an empty text.
    messagerie.write(mail, { auteur, expediteur: person.idTechPs, texte: String(given.message ?? ''), pieces });
    announceAndNotify(region, mail, person.idTechPs);
    return { idConversation: mail.idConversation, source };
  };
  if (given.idDocumentTravail === undefined) return send([]);
  return sendOnce(readWorkingDocument(request, given.idDocumentTravail), given, send);
}

function createMss(request: RegionRequest) {
  const { region, edition } = request;
  const { destinataires } = readFields(request);
  // Null entries become empty texts, which have no `@` and so refuse the whole mail: one bad
  // address among three sends nothing.
  const addresses = (Array.isArray(destinataires) ? destinataires : []).map((one) => String(one ?? '').toLowerCase());
  if (addresses.length === 0 || addresses.some((address) => !address.includes('@'))) {
    throw new Refusal(400, { Message: 'Chaque destinataire doit avoir une adresse.' });
  }
  const accounts = [...region.seed.professionnels, ...region.seed.services].filter((one) => one.edition === edition);
  // An address that belongs to an account of this edition is replaced by that account's id, so the
  // mail reaches it as a member. Any other address is itself the member.
  const membres = addresses.map(
    (address) => accounts.find(({ emailMSS }) => emailMSS === address)?.idTechPs ?? address,
  );
  return sendMail(request, { type: 'MSS', patient: null, membres });
}

function createMssPatient(request: RegionRequest) {
  const { ins } = readFields(request);
  const patient = request.region.seed.patients.find((one) => one.edition === request.edition && one.ins === ins);
  if (!patient) throw new Refusal(404, { Message: 'Aucun usager n’a cet INS.' });
  // The patient joins under his mail address, as patients are not among the accounts.
  return sendMail(request, { type: 'MSSPatient', patient, membres: [patient.adresseMSS] });
}

export const sendingMailAnswers: Answer[] = [
  answer('securedServices', WorkflowClient.operations.sendCreateMss, createMss),
  answer('securedServices', WorkflowClient.operations.sendCreateMssPatient, createMssPatient),
];
