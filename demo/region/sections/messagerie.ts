/*
 * Describes what to try in conversations: unread messages, a long history, archives and writing
 * without a network. Subjects come from the seed, while counts such as « six personnes » are plain
 * text to keep in step with it.
 */
import { SUJETS } from '../seed/knownConversations';
import type { Section } from './section';

export const messagerie: Section = {
  title: 'Conversations',
  tries: [
    `Avec le médecin d’une édition, ouvrez « ${SUJETS.pansement} » : deux messages non lus, une mention, une citation et des documents.`,
    'Ouvrez la même conversation sur le téléphone de sa collègue et répondez : le message arrive aussitôt chez lui.',
    `« ${SUJETS.astreinte} » réunit six personnes, et une question y attend sa réponse.`,
    `Remontez « ${SUJETS.historique} » jusqu’à son premier message.`,
    `Retrouvez « ${SUJETS.archive} » dans les archives, par le menu.`,
    'Coupez le réseau d’un téléphone sur la première page, écrivez, puis rétablissez-le : le texte est toujours là.',
  ],
};
