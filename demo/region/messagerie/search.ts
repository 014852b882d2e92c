/*
 * Searches conversations by words, regardless of capitals and accents, and sorts them into the
 * boxes of an inbox. The searched words and the texts both go through fold, and a comparison is
 * right only if neither side skips it.
 */
import type { ConversationsFiltre } from '@/api/conversation.types';
import type { Contacts } from '../contacts';
import { type Boite, type Conversation, isRead, type Message, visibleTo } from './records';

/** Removes capitals and accents. */
export const fold = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

/**
 * Spaces at the ends would leave empty strings, which are dropped: a blank search gives no words.
 * "TÂLON modele" gives "talon" and "modele".
 */
const wordsOf = (recherche: string) => fold(recherche).split(/\s+/).filter(Boolean);

/**
 * A word also matches inside a longer one. An empty list of words matches any text, so callers
 * handle it beforehand.
 */
const holdsAll = (text: string, words: string[]) => words.every((word) => text.includes(word));

const textOf = ({ texte, pieces }: Message) => fold([texte, ...pieces.map(({ libelle }) => libelle)].join(' '));

/** The newest message that contains every word. */
export function findMessage(boite: Boite, conversation: Conversation, recherche: string): Message | undefined {
  const words = wordsOf(recherche);
  if (words.length === 0) return undefined;
  // Here one message must contain all the words, which is stricter than the filter below.
  return visibleTo(boite, conversation).findLast((message) => holdsAll(textOf(message), words));
}

/** Makes a function that tells which conversations of an account a box shows. */
export function createFilter(filtre: ConversationsFiltre, contacts: Contacts) {
  const { estArchive, estFavori, estATraiter, estNonLu, estRecuOnly, estEnvoyeOnly, types, recherche = '' } = filtre;
  const words = wordsOf(recherche);

  // The words may be spread out, one in the subject and another in a message. Subject, patient and
  // members are tried first, which often spares folding the messages.
  const isFound = (boite: Boite, conversation: Conversation) => {
    const { sujet, patient, membres } = conversation;
    const names = membres.map((id) => contacts.describe(id).libelle);
    const texts = [fold([sujet, patient?.libelle, ...names].join(' '))];
    if (holdsAll(texts[0], words)) return true;
    texts.push(...visibleTo(boite, conversation).map(textOf));
    return words.every((word) => texts.some((text) => text.includes(word)));
  };

  // A flag that is missing or null is replaced by the inbox's own value and so lets everything
  // pass. estNonLu must differ from isRead: true keeps unread conversations, false keeps read
  // ones.
  return (boite: Boite, conversation: Conversation): boolean =>
    (!types || types.includes(conversation.type)) &&
    (estArchive ?? boite.archivee) === boite.archivee &&
    (estFavori ?? boite.favorite) === boite.favorite &&
    (estATraiter ?? boite.aTraiter) === boite.aTraiter &&
    (estNonLu === undefined || estNonLu === null || estNonLu !== isRead(boite, conversation)) &&
    (!estRecuOnly || conversation.messages.some(({ auteur }) => auteur !== boite.idTechPs)) &&
    (!estEnvoyeOnly || conversation.messages.some(({ auteur }) => auteur === boite.idTechPs)) &&
    (words.length === 0 || isFound(boite, conversation));
}
