import { type Boite, boiteOf, type Conversation, isRead, type Message, type Piece, visibleTo } from './records';

type Creation = Omit<Conversation, 'idConversation' | 'boites' | 'messages' | 'evenements'>;

/** The data for a new message. Missing fields get their usual values. */
export type NewMessage = Pick<Message, 'auteur' | 'texte'> & Partial<Message>;

/** A conversation in the inbox of one account. */
export interface Row {
  boite: Boite;
  conversation: Conversation;
  /** The date of the last message that the account may see. */
  date: number;
}

export interface Inbox {
  /** Newest first. */
  rows: readonly Row[];
  unread: readonly Row[];
}

const NOTHING: never[] = [];

/** All conversations and mails of an edition. */
export class Messagerie {
  private readonly conversations = new Map<string, Conversation>();
  private readonly held = new Map<string, Conversation[]>();
  /** The inboxes by account. Each is sorted when first read, and again after a change. */
  private readonly inboxes = new Map<string, Inbox>();
  private readonly pieces = new Map<string, { piece: Piece; conversation: Conversation }>();

  constructor(private lastId: number) {}

  /** A new identifier, for any kind of record. */
  nextId(): number {
    this.lastId += 1;
    return this.lastId;
  }

  open({ source, type, sujet, patient, membres, sollicitation }: Creation): Conversation {
    const idConversation = String(this.nextId());
    const conversation: Conversation = {
      idConversation,
      source,
      type,
      sujet,
      patient,
      sollicitation,
      membres: [],
      boites: [],
      messages: [],
      evenements: [],
    };
    this.conversations.set(idConversation, conversation);
    for (const membre of membres) this.addMember(conversation, membre);
    return conversation;
  }

  /** Adds a member to a conversation. Somebody who comes back finds it as he left it. */
  addMember(conversation: Conversation, idTechPs: string): void {
    const { membres, boites } = conversation;
    if (membres.includes(idTechPs)) return;
    this.inboxes.delete(idTechPs);
    membres.push(idTechPs);
    const former = boiteOf(conversation, idTechPs);
    if (former) return void (former.depart = undefined);
    boites.push({
      idTechPs,
      lus: 0,
      dateLecture: null,
      archivee: false,
      favorite: false,
      aTraiter: false,
      mutee: false,
      important: false,
      question: false,
      depart: undefined,
    });
    const held = this.held.get(idTechPs);
    if (held) held.push(conversation);
    else this.held.set(idTechPs, [conversation]);
  }

  removeMember(conversation: Conversation, boite: Boite): void {
    conversation.membres = conversation.membres.filter((membre) => membre !== boite.idTechPs);
    boite.depart = Date.now();
    this.inboxes.delete(boite.idTechPs);
  }

  write(conversation: Conversation, given: NewMessage): Message {
    const { messages, boites } = conversation;
    const { auteur, expediteur, texte, date = Date.now(), importance = 'Normale', cite } = given;
    const { mentions = NOTHING, pieces = NOTHING } = given;
    const idEchange = this.nextId();
    const message = { idEchange, auteur, expediteur, date, texte, importance, mentions, cite, pieces };
    messages.push(message);
    for (const piece of pieces) this.pieces.set(piece.idLocalDoc, { piece, conversation });
    for (const boite of boites) {
      if (boite.depart !== undefined) continue;
      this.inboxes.delete(boite.idTechPs);
      if (boite.idTechPs === auteur) {
        boite.lus = messages.length;
        boite.question = false;
      } else if (importance === 'Haute') boite.important = true;
      else if (importance === 'Question') boite.question = true;
    }
    return message;
  }

  /** Deletes the content of a message. */
  erase(message: Message): void {
    for (const { idLocalDoc } of message.pieces) this.pieces.delete(idLocalDoc);
    Object.assign(message, { estSupprime: true, texte: '', pieces: [], mentions: [], cite: undefined });
  }

  note(conversation: Conversation, texte: string, date = Date.now()): void {
    conversation.evenements.push({ idEvenement: this.nextId(), date, texte });
  }

  find(idConversation: unknown): Conversation | undefined {
    return this.conversations.get(String(idConversation));
  }

  findPiece(idLocalDoc: unknown) {
    return this.pieces.get(String(idLocalDoc));
  }

  /** The conversations in which an account takes or took part, in no particular order. */
  heldBy(idTechPs: string): readonly Conversation[] {
    return this.held.get(idTechPs) ?? [];
  }

  /** The same with what the account did with them. */
  inboxOf(idTechPs: string): Inbox {
    let inbox = this.inboxes.get(idTechPs);
    if (!inbox) {
      const rows = this.heldBy(idTechPs).flatMap((conversation) => {
        const boite = boiteOf(conversation, idTechPs);
        return boite ? [{ boite, conversation, date: visibleTo(boite, conversation).at(-1)?.date ?? Infinity }] : [];
      });
      rows.sort((one, other) => other.date - one.date);
      inbox = { rows, unread: rows.filter(({ boite, conversation }) => !isRead(boite, conversation)) };
      this.inboxes.set(idTechPs, inbox);
    }
    return inbox;
  }

  /** Gives true when that changed anything. */
  setRead(boite: Boite, conversation: Conversation, estLue: boolean): boolean {
    if (isRead(boite, conversation) === estLue) return false;
    const { length } = visibleTo(boite, conversation);
    boite.lus = estLue ? length : length - 1;
    if (estLue) boite.dateLecture = Date.now();
    this.inboxes.delete(boite.idTechPs);
    return true;
  }
}
