/*
 * Answers the requests that open a conversation, rename it, leave it, add members to it or delete
 * one of its messages. Each handler finds the account concerned with `readAccount`, then gets the
 * conversation through `readHeld` or `readTakenPart`, and changes things only after that. The
 * changes go through the messagerie of the request's edition, and an announcement follows once
 * they are made. Handlers that change a conversation answer null, while opening returns the
 * detail.
 */
import { MessagerieClient } from '@/api/v1/MessagerieClient';
import { ConversationClient } from '@/api/v2/ConversationClient';
import { announceChange, announceDeletion, announceReading } from '../messagerie/announce';
import { describeDetail } from '../messagerie/describeDetail';
import { findMessage } from '../messagerie/search';
import { readAccount, readHeld, readTakenPart } from './access';
import { type Answer, answer, legacyAnswer, readFields, Refusal, type RegionRequest, requireTexts } from './types';

function open(request: RegionRequest) {
  const { region, edition, parameters } = request;
  const { idConversation, source, idTechPsIdentifie, marquerCommeLu, search } = parameters;
  const { boite, conversation } = readHeld(request, idConversation, readAccount(request, idTechPsIdentifie));
  // The conversation must also come from the source named in the request. A mismatch is answered
  // like an unknown conversation.
  if (conversation.source !== source) throw new Refusal(404, { Message: 'Conversation inconnue.' });
  // A missing page size or index becomes 0, and an empty search is passed on as undefined.
  const detail = describeDetail(region, boite, conversation, {
    pageSize: Number(parameters.pageSize ?? 0),
    pageIndex: Number(parameters.pageIndex ?? 0),
    searched: search ? findMessage(boite, conversation, search) : undefined,
  });
  // Parameters arrive as text, so nothing but the exact text 'true' marks the conversation as
  // read.
  if (marquerCommeLu !== 'true') return detail;
  const isNewlyRead = region.messagerieOf(edition).setRead(boite, conversation, true);
  // Announced just when the state really changed, so opening a conversation that was already read
  // sends nothing.
  if (isNewlyRead) announceReading(region, conversation, boite);
  // The detail was described before the conversation was marked, so `estLue` has to be set here.
  return { ...detail, estLue: true };
}

function rename(request: RegionRequest): null {
  const { idTechPsIdentifie, idConversation } = readFields(request);
  const { sujet } = requireTexts(request, 'sujet');
  const account = readAccount(request, idTechPsIdentifie);
  const { conversation } = readTakenPart(request, idConversation, account);
  conversation.sujet = sujet;
  const texte = `**${account.libelle}** a renommé la conversation : ${sujet}`;
  request.region.messagerieOf(request.edition).note(conversation, texte);
  announceChange(request.region, conversation);
  return null;
}

function leave(request: RegionRequest): null {
  // The account that leaves is named in the body, but the conversation in the parameters.
  const account = readAccount(request, readFields(request).idTechPsCible);
  const { conversation, boite } = readTakenPart(request, request.parameters.idConversation, account);
  const messagerie = request.region.messagerieOf(request.edition);
  // The note is written while the account is still a member; the announcement goes out once it has
  // been removed.
  messagerie.note(conversation, `**${account.libelle}** a quitté la conversation`);
  messagerie.removeMember(conversation, boite);
  announceChange(request.region, conversation);
  return null;
}

function addMembers(request: RegionRequest): null {
  const { region, edition, parameters } = request;
  const { idTechPsIdentifie, destinataires, commentaire } = readFields(request);
  const account = readAccount(request, idTechPsIdentifie);
  const { conversation } = readTakenPart(request, parameters.idConversation, account);
  const messagerie = region.messagerieOf(edition);
  // Anything but a list counts as no recipients, and numbers become text before the lookup.
  const ids = (Array.isArray(destinataires) ? destinataires : []).map(String);
  // People and services come back in separate lists. They are joined below, without those who are
  // already members: if 12 and 15 are found and 12 takes part, 15 alone is added.
  const { personnePhysiqueSuggestions, serviceSuggestions } = region.contacts.suggest(edition, ids);
  const added = [...personnePhysiqueSuggestions, ...serviceSuggestions].filter(
    ({ idTechPS }) => !conversation.membres.includes(idTechPS),
  );
  // With nobody new, the comment isn't noted and no change is announced.
  if (added.length === 0) return null;
  for (const { idTechPS } of added) messagerie.addMember(conversation, idTechPS);
  messagerie.note(conversation, `**${account.libelle}** : ${String(commentaire)}`);
  announceChange(region, conversation);
  return null;
}

/** A message can be deleted by its author, or by whoever acts for him. */
function deleteMessage(request: RegionRequest): null {
  const { region, edition, person } = request;
  const { idConversation, idEchange, idTechPsIdentifie } = readFields(request);
  const { conversation } = readTakenPart(request, idConversation, readAccount(request, idTechPsIdentifie));
  // Both identifiers are compared as text, so 31 and '31' name the same message.
  const message = conversation.messages.find((one) => String(one.idEchange) === String(idEchange));
  const isOwn = region.people.discussionsOf(person).some(({ idTechPs }) => idTechPs === message?.auteur);
  // A message that doesn't exist gets the same 403 as someone else's.
  if (!message || !isOwn) throw new Refusal(403, { Message: 'Ce message n’est pas le vôtre.' });
  region.messagerieOf(edition).erase(message);
  announceDeletion(region, conversation, message.idEchange);
  return null;
}

/**
 * Taken from the client's operation so that the route follows it, although `legacyAnswer` wants
 * the verb and path separately.
 */
const { verb, path } = ConversationClient.operations.getDetailConversation;

export const conversationAnswers: Answer[] = [
  // The quotes in this answer hold more fields than the app declares.
  legacyAnswer('securedServices', verb, path, open),
  answer('securedServices', ConversationClient.operations.leaveConversation, leave),
  answer('securedServices', ConversationClient.operations.addDestinataires, addMembers),
  answer('securedServices', MessagerieClient.operations.updateConversationContenu, rename),
  answer('securedServices', MessagerieClient.operations.deleteEchange, deleteMessage),
];
