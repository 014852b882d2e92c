import type { ConversationDetail, ConversationLight, Echange } from '@/api/conversation.types';

export const aMessage = (idEchange: number, fields: Partial<Echange> = {}): Echange => ({
  idEchange,
  dateHeure: '2024-06-20T10:00:00Z',
  commentaire: '',
  auteur: { idTechPs: 7 },
  ...fields,
});

/** A conversation as the inbox lists it. */
export const aRow = (idConversation = 1, fields: Partial<ConversationLight> = {}): ConversationLight => ({
  idConversation,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: 7,
  titre: 'Pansement',
  date: '2024-06-20T08:00:00Z',
  estLue: true,
  ...fields,
});

/** The same conversation once it is opened. */
export const aDetail = (idConversation = 1, fields: Partial<ConversationDetail> = {}): ConversationDetail => ({
  idConversation,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: 7,
  sujet: `Sujet ${idConversation}`,
  estLue: true,
  listeEchanges: [aMessage(idConversation * 10)],
  listeDestinataires: [{ idTechPs: 7, libelle: 'Dr Brume' }],
  ...fields,
});
