import type { UnknownAction } from '@reduxjs/toolkit';

import { aRow } from '@/testing/records';
import {
  changeBoite,
  deleteEchangeAction,
  messagerieSlice,
  type MessagerieState,
  setConversationDetails,
  setConversationsList,
  setLuStatutConversation,
  setNbConvNonLus,
  setNewEchangeReceived,
  setStatutArchiveConversation,
  setStatutATraiterConversation,
  setStatutFavoriConversation,
} from './messagerieSlice';

const run = (...actions: UnknownAction[]) =>
  actions.reduce<MessagerieState | undefined>(messagerieSlice.reducer, undefined) as MessagerieState;

const isMSS = true;
const unread = aRow(1, { favorite: true, estLue: false });
const read = aRow();
const counts = { BoiteReception: 2, nonLus: 2, tous: 2, favoris: 2, aTraiter: 2, Conversation: 2, MSS: 0 };

test.each([
  [
    'an unread favourite is read',
    setLuStatutConversation({ conversation: unread, estLue: true, isMSS }),
    { BoiteReception: 1, nonLus: 1, tous: 1, favoris: 1, Conversation: 1 },
  ],
  [
    'an archived mail is unread again',
    setLuStatutConversation({ conversation: { ...read, type: 'MSS', archivee: true }, estLue: false, isMSS }),
    { nonLus: 3, tous: 3, MSS: 1 },
  ],
  [
    'an unread one is to handle',
    setStatutATraiterConversation({ conversation: unread, aTraiter: true, isMSS }),
    { aTraiter: 3 },
  ],
  ['a read one is to handle', setStatutATraiterConversation({ conversation: read, aTraiter: true, isMSS }), {}],
  [
    'an unread one leaves the favourites',
    setStatutFavoriConversation({ conversation: unread, favorite: false, isMSS }),
    { favoris: 1 },
  ],
])('the counters once %s', (_, action, changed) => {
  expect(run(setNbConvNonLus(counts), action).nbConvNonLus).toEqual({ ...counts, ...changed });
});

const archive = (archivee: boolean) => setStatutArchiveConversation({ conversation: unread, archivee });
const markRead = setLuStatutConversation({ conversation: unread, estLue: true, isMSS });

test.each([
  ['boiteRec', 'archived', archive(true), 1],
  ['boiteRec', 'put back', archive(false), 2],
  ['tous', 'archived', archive(true), 2],
  ['nonLus', 'read', markRead, 1],
  ['tous', 'read', markRead, 2],
])('the rows of %s once one is %s', (name, _, action, left) => {
  // The same conversation has a row of its own in a colleague's inbox.
  const rows = [unread, aRow(1, { idTechPsDelegant: 8, titre: 'chez le collègue' })];
  const { conversations } = run(changeBoite({ name }), setConversationsList(rows), action);
  expect(conversations).toHaveLength(left);
  expect(conversations?.[left - 1]).toEqual(rows[1]);
  expect(run(changeBoite({ name }), action).conversations).toBeUndefined();
});

test('the open conversation follows: status, deleted message, what arrived since', () => {
  const message = { idEchange: 5, auteur: {}, dateHeure: '', commentaire: 'Rappeler à 14 h' };
  const opened = run(
    setNewEchangeReceived(5),
    setConversationDetails(null),
    setConversationDetails({
      ...read,
      idConversation: '1',
      listeEchanges: [],
      echangesAndEvenements: [{ ...message, _id: 'ech-5', _type: 'ech' }],
    }),
    setNewEchangeReceived(5),
    setLuStatutConversation({ conversation: read, estLue: false, isMSS }),
    deleteEchangeAction('5'),
  );
  expect(opened).toMatchObject({ newEchangeReceived: 5, pageIndexEchangeLoaded: [0] });
  expect(opened.selectedConversation).toMatchObject({
    estLue: false,
    echangesAndEvenements: [{ isDeleted: true, commentaire: 'Ce message a été supprimé' }],
  });
});
