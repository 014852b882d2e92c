/*
 * Writes summaries of conversations: chosen messages are quoted in a new document, which is then
 * sent as a message in the same conversation. An ordinary conversation needs only an account that
 * takes part, while for a tele-expertise the account must be the receiver and the form must match.
 * Both lead to `addSynthese`, and the second puts the answers of the form before the quotes.
 */
import { MessagerieClient } from '@/api/v1/MessagerieClient';
import { SollicitationsClient } from '@/api/v2/SollicitationsClient';
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import { announceAndNotify } from '../messagerie/announce';
import type { Conversation, Message } from '../messagerie/records';
import { describeReponses, documentIdOf } from '../messagerie/sollicitations';
import { createDocument } from '../seed/documents';
import type { Professionnel } from '../seed/people';
import { readAccount, readTakenPart } from './access';
import { readRequest } from './sollicitations';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';

/** Adds a message with a document that contains the chosen messages. `opening` is its first text. */
function addSynthese(
  request: RegionRequest,
  account: Professionnel,
  conversation: Conversation,
  opening: string[],
): null {
  const { region, edition, person } = request;
  const { echangesIds } = readFields(request);
  // Ids are compared as texts, and duplicates count once. Without an array nothing is chosen, and
  // the document has only its opening lines.
  const ids = new Set(Array.isArray(echangesIds) ? echangesIds.map(String) : []);
  const chosen = conversation.messages.filter(({ idEchange }) => ids.has(String(idEchange)));
  // Three different ids with two messages found give 2 < 3, so one foreign id refuses the whole
  // summary.
  if (chosen.length < ids.size) throw new Refusal(400, { Message: 'Ce message n’est pas de cette conversation.' });

  // Gives one line per message: author and date, then the text, then the label of each file in
  // square brackets.
  const quote = ({ auteur, date, texte, pieces }: Message) =>
    [`${region.contacts.describe(auteur).libelle}, le ${new Date(date).toLocaleString('fr-FR')} :`, texte]
      .concat(pieces.map(({ libelle }) => `[${libelle}]`))
      .join(' ');
  const messagerie = region.messagerieOf(edition);
  // Deleted messages are left out of the paragraphs only here. They still count as found above, so
  // choosing one is no error.
  const modele = {
    libelle: 'Synthèse',
    idTypePiece: ENVIRONMENTS[edition].INT().envConstant.ID_TYPE_PIECE_SYNTHESE,
    titre: `Synthèse : ${conversation.sujet}`,
    paragraphes: [
      ...(conversation.patient ? [`Patient : ${conversation.patient.libelle}`] : []),
      ...opening,
      ...chosen.filter(({ estSupprime }) => !estSupprime).map(quote),
    ],
  };
  const pieces = [createDocument(messagerie, modele, Date.now())];
  // The message has no text of its own; the document is its whole content. It is signed by the
  // account and sent by the professional of the certificate.
  messagerie.write(conversation, { auteur: account.idTechPs, expediteur: person.idTechPs, texte: '', pieces });
  announceAndNotify(region, conversation, person.idTechPs);
  return null;
}

function ofConversation(request: RegionRequest): null {
  const { idConversation, idTechPsIdentifie } = readFields(request);
  const account = readAccount(request, idTechPsIdentifie);
  return addSynthese(request, account, readTakenPart(request, idConversation, account).conversation, []);
}

function ofTeleExpertise(request: RegionRequest): null {
  const { idConversation, idTechPsIdentifie, idFormulaire } = readFields(request);
  const { account, conversation, sollicitation } = readRequest(request, idConversation, idTechPsIdentifie, 'receveur');
  // Null stands for a request without a form. A caller who then leaves `idFormulaire` out, or
  // sends null, matches it; naming any form is refused.
  const expected = sollicitation.idFormulaire ? documentIdOf(conversation) : null;
  if ((idFormulaire ?? null) !== expected)
    throw new Refusal(400, { Message: 'Ce formulaire n’est pas celui de la demande.' });
  // Without a form there are no answers to put first, so the summary starts with the patient, if
  // any, and the quotes.
  return addSynthese(request, account, conversation, expected ? describeReponses(conversation) : []);
}

export const syntheseAnswers: Answer[] = [
  answer('securedServices', MessagerieClient.operations.syntheseConversation, ofConversation),
  answer('securedServices', SollicitationsClient.operations.syntheseConversationTLE, ofTeleExpertise),
];
