import { aboutConversation, notifyAll } from '../notify';
import type { Region } from '../region';
import { archiveUnwanted } from './reception';
import type { Boite, Conversation } from './records';

/** Whoever still takes part. */
const accountsOf = ({ boites }: Conversation) =>
  boites.filter(({ depart }) => depart === undefined).map(({ idTechPs }) => idTechPs);

/** Somebody wrote: to the others a new message, to his own windows nothing to be counted. */
export function announceMessage(region: Region, conversation: Conversation, sender: string): void {
  const { live } = region;
  archiveUnwanted(region, conversation);
  const { idConversation } = conversation;
  const accounts = accountsOf(conversation);
  live.toOthers(accounts, sender).emit('conversation-updated', idConversation);
  live.toOwn(sender).emit('conversation-read', idConversation);
  live.to(accounts).emit('conversation-nb-non-lus-changed');
}

/** A new message, mail or letter also reaches the phones of the others, but for those who muted the conversation. */
export function announceAndNotify(region: Region, conversation: Conversation, sender: string): void {
  announceMessage(region, conversation, sender);
  const author = conversation.messages.at(-1)?.auteur;
  const others = conversation.boites
    .filter(({ idTechPs, depart, mutee }) => depart === undefined && !mutee && idTechPs !== author)
    .map(({ idTechPs }) => idTechPs);
  notifyAll(region, others, sender, aboutConversation(conversation, region.people.get(author)?.libelle));
}

/** The conversation changed without a new message. */
export function announceChange({ live }: Region, conversation: Conversation): void {
  const accounts = accountsOf(conversation);
  live.to(accounts).emit('conversation-read', conversation.idConversation);
  live.to(accounts).emit('conversation-nb-non-lus-changed');
}

/** An account read it: the others see how far, and whoever looks at the same inbox has less to read. */
export function announceReading({ live }: Region, conversation: Conversation, { idTechPs }: Boite): void {
  const others = accountsOf(conversation).filter((account) => account !== idTechPs);
  live.to(others).emit('conversation-read', conversation.idConversation);
  live.to([idTechPs]).emit('conversation-nb-non-lus-changed');
}

export function announceDeletion({ live }: Region, conversation: Conversation, idEchange: number): void {
  live.to(accountsOf(conversation)).emit('message-deleted', conversation.idConversation, idEchange);
}
