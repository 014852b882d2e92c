/*
 * Lists the documents of conversations and delivers single documents in the formats asked for. A
 * request about one conversation or document goes through the access helpers, while the request
 * about several does its own check and leaves out what it can't give. Both kinds of list come from
 * `listPieces`, which needs the account's own `boite` as well as the conversation.
 */
import { DocumentClient } from '@/api/v1/DocumentClient';
import type { MultiDocRequest } from '@/api/v1/DocumentClient.types';
import { ConfigClient } from '@/api/v2/ConfigClient';
import { ConversationClient } from '@/api/v2/ConversationClient';
import { type ConversationDeDocuments, DocumentClient as Documents } from '@/api/v2/DocumentClient';
import { listPieces } from '../messagerie/describeRow';
import { boiteOf } from '../messagerie/records';
import { renderPiece } from '../messagerie/renditions';
import { typesPiecesOf } from '../seed/typesPieces';
import { readAccount, readHeld, readPiece } from './access';
import { type Answer, answer, legacyAnswer, readFields, type RegionRequest } from './types';

function listOfConversation(request: RegionRequest) {
  const { idConversation, idTechPsIdentifie } = request.parameters;
  const { boite, conversation } = readHeld(request, idConversation, readAccount(request, idTechPsIdentifie));
  return listPieces(boite, conversation);
}

/** The documents of several conversations, without those that the professional may not see. */
function listOfConversations({ region, edition, person, body }: RegionRequest) {
  // A body that isn't a list counts as an empty one, and the answer is then an empty object.
  const asked = Array.isArray(body) ? (body as ConversationDeDocuments[]) : [];
  const accounts = region.people.discussionsOf(person).map(({ idTechPs }) => idTechPs);
  const messagerie = region.messagerieOf(edition);
  return Object.fromEntries(
    asked.flatMap(({ IdConversation, IdTechPsDelegant }) => {
      const conversation = messagerie.find(IdConversation);
      const isShared = accounts.includes(String(IdTechPsDelegant));
      // Three things are needed: the conversation exists, the account shares its conversations
      // with this person, and the account has a `boite` in it. If one is missing, the empty list
      // adds no key. Of three conversations asked for with one withheld, two keys come back and no
      // error.
      const boite = conversation && isShared && boiteOf(conversation, String(IdTechPsDelegant));
      return boite ? [[conversation.idConversation, listPieces(boite, conversation)]] : [];
    }),
  );
}

function download(request: RegionRequest) {
  const { idLocalDoc, format = [] } = readFields(request) as Partial<MultiDocRequest>;
  const piece = readPiece(request, idLocalDoc);
  // Renditions follow the order of the formats and form one flat list. Without formats the list is
  // empty, though the piece has still been looked up.
  return format.flatMap((one) => renderPiece(piece, one));
}

export const documentAnswers: Answer[] = [
  answer('securedServices', ConversationClient.operations.getListeDocumentsByConversationId, listOfConversation),
  // The apps leave out the source when they don't know it.
  legacyAnswer('securedServices', 'GET', '/api/v2/conversations/{idConversation}/documents', listOfConversation),
  answer('securedServices', Documents.operations.getManyConversationsDocuments, listOfConversations),
  answer('securedServices', DocumentClient.operations.getMultiDoc, download),
  answer('securedServices', ConfigClient.operations.getAllTypesPieces, ({ edition }) => typesPiecesOf(edition)),
];
