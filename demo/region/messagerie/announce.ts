import { aboutConversation, notifyAll } from '../notify';
import type { Region } from '../region';
import { archiveUnwanted } from './reception';
import type { Boite, Conversation } from './records';

/** The accounts that still take part in a conversation. */
const accountsOf = ({ boites }: Conversation) =>
  boites.filter(({ depart }) => depart === undefined).map(({ idTechPs }) => idTechPs);

/** Announces a new message to the others. The author's own devices don't count it as unread. */
export function announceMessage(region: Region, conversation: Conversation, sender: string): void {
  const { live } = region;
  archiveUnwanted(region, conversation);
  const { idConversation } = conversation;
  const accounts = accountsOf(conversation);
  live.toOthers(accounts, sender).emit('conversation-updated', idConversation);
  live.toOwn(sender).emit('conversation-read', idConversation);
  live.to(accounts).emit('conversation-nb-non-lus-changed');
}

/**
 * Announces a new message, mail or letter, and notifies the phones of the others, except those
 * who muted the conversation.
 */
export function announceAndNotify(region: Region, conversation: Conversation, sender: string): void {
  announceMessage(region, conversation, sender);
  const author = conversation.messages.at(-1)?.auteur;
  const others = conversation.boites
    .filter(({ idTechPs, depart, mutee }) => depart === undefined && !mutee && idTechPs !== author)
    .map(({ idTechPs }) => idTechPs);
  notifyAll(region, others, sender, aboutConversation(conversation, region.people.get(author)?.libelle));
}

/** Announces a change of the conversation other than a new message. */
export function announceChange({ live }: Region, conversation: Conversation): void {
  const accounts = accountsOf(conversation);
  live.to(accounts).emit('conversation-read', conversation.idConversation);
  live.to(accounts).emit('conversation-nb-non-lus-changed');
}

/**
 * Announces that an account has read a conversation: the others see how far, and unread counters of that inbox go down.
 */
export function announceReading({ live }: Region, conversation: Conversation, { idTechPs }: Boite): void {
  const others = accountsOf(conversation).filter((account) => account !== idTechPs);
  live.to(others).emit('conversation-read', conversation.idConversation);
  live.to([idTechPs]).emit('conversation-nb-non-lus-changed');
}

export function announceDeletion({ live }: Region, conversation: Conversation, idEchange: number): void {
  live.to(accountsOf(conversation)).emit('message-deleted', conversation.idConversation, idEchange);
}
