import { aDetail, aMessage } from '@/testing/records';
import { PROVISIONAL } from '../boites/conversation.rules';
import { concatEchangesAndEvenements, findPages, isAdjoining, joinPage, renewConversation } from './echanges.rules';

const at = (hour: string) => `2024-06-20T${hour}:00.000`;
const event = (idEvenement: number, hour: string) => ({ idEvenement, dateHeure: at(hour), commentaire: '' });

describe('the thread', () => {
  const listeEchanges = [
    aMessage(1, { dateHeure: at('10:00') }),
    aMessage(2, { dateHeure: at('11:00') }),
    aMessage(3, { dateHeure: at('12:00') }),
  ];
  const listeEvenements = [event(1, '09:00'), event(2, '10:00'), event(3, '10:30'), event(4, '13:00')];
  const conversation = aDetail(1, { listeEchanges, listeEvenements, listeEchangesCount: 9 });

  test.each([
    ['whole', { loaded: [0], size: 0 }, 'evt-1 ech-1 evt-3 ech-2 ech-3 evt-4'],
    ['of a page in the middle', { loaded: [1], size: 3 }, 'ech-1 evt-3 ech-2 ech-3'],
    ['of the newest page', { loaded: [0], size: 3 }, 'ech-1 evt-3 ech-2 ech-3 evt-4'],
    ['of the oldest page', { loaded: [2], size: 3 }, 'evt-1 ech-1 evt-3 ech-2 ech-3'],
  ])('%s', (_, pages, ids) => {
    const entries = concatEchangesAndEvenements(conversation, pages);
    expect(entries.map(({ _id }) => _id).join(' ')).toBe(ids);
  });

  test('of a conversation without messages shows its events', () => {
    const entries = concatEchangesAndEvenements({ ...conversation, listeEchanges: [] }, { loaded: [0], size: 0 });
    expect(entries).toHaveLength(4);
  });
});

describe('a page of messages', () => {
  const messages = (...ids: number[]) => ids.map((id) => aMessage(id, { dateHeure: `2024-06-20T10:00:${id}Z` }));
  const loaded = messages(14, 15, 16, 17);

  test.each([
    ['older', messages(11, 12, 13), [11, 12, 13, 14, 15, 16, 17]],
    ['newer', messages(18, 19), [14, 15, 16, 17, 18, 19]],
    ['moved on by new messages', messages(16, 17, 18), [14, 15, 16, 17, 18]],
    ['without one that was taken away', messages(14, 15, 17), [14, 15, 17]],
    ['empty', [], [14, 15, 16, 17]],
  ])('%s', (_, page, ids) => {
    expect(joinPage(loaded, page).map(({ idEchange }) => idEchange)).toEqual(ids);
  });

  test.each([
    ['the newest', messages(16, 17), 0, 2, [0, 1], [0, 1]],
    ['the newest, which has pushed one further', messages(15, 16, 17), 0, 3, [0, 1], [0]],
    ['the newest, before the first message', messages(15, 16, 17), 0, 3, [0, 1], [0, 1], 4],
    ['that of a search', messages(14, 15), 3, 2, [2, 3], [2, 3]],
    ['that of a search, from which one was pushed on', messages(14, 15, 16), 3, 3, [2, 3], [3]],
    ['the only one', loaded, 0, 0, [0], [0]],
  ])('that is %s tells where all lie', (_, listeEchanges, index, size, all, whole, listeEchangesCount = 90) => {
    expect(findPages(loaded, { listeEchanges, listeEchangesCount }, index, size)).toEqual({ all, whole });
  });

  test('that shares no message leaves a gap', () => {
    expect(isAdjoining(loaded, messages(17, 18))).toBe(true);
    expect(isAdjoining(loaded, messages(18, 19))).toBe(false);
  });
});

test('a conversation that comes again keeps the records of what did not change', () => {
  const pages = { loaded: [0], size: 0 };
  const first = aDetail(1, { listeEchanges: [aMessage(1), aMessage(2)] });
  const presence = { statut: 2, derniereConsultationMessagerie: null, messageAbsence: null };
  const membre = { idTechPs: 7, libelle: 'Dr Brume', ...presence };
  const before = renewConversation(null, { ...first, listeDestinataires: [membre] }, pages);

  expect(renewConversation(before, structuredClone(first), pages)).toBe(before);

  const read = { ...aMessage(2), destinataireLu: [{ idTechPs: 8 }] };
  const after = renewConversation(before, { ...first, listeEchanges: [aMessage(1), read, aMessage(3)] }, pages);
  expect(after.echangesAndEvenements?.[0]).toBe(before.echangesAndEvenements?.[0]);
  expect(after.echangesAndEvenements?.[1]).toMatchObject({ _id: 'ech-2', destinataireLu: [{ idTechPs: 8 }] });
  expect(after.echangesAndEvenements).toHaveLength(3);
  expect(after.listeDestinataires).toBe(before.listeDestinataires);
});

test.each([
  ['an older page', [1, 2, 4], 'ech-1 ech-2 ech-4 0000'],
  ['the same page', [2, 4], 'ech-2 ech-4 0000'],
  ['the message itself', [2, 4, 5], 'ech-2 ech-4 ech-5'],
  ['the message before a known one', [2, 3, 4], 'ech-2 ech-3 ech-4'],
])('a message that is being sent stays in the thread until an answer holds it: %s', (_, ids, expected) => {
  const pages = { loaded: [0], size: 0 };
  const open = renewConversation(null, aDetail(1, { listeEchanges: [aMessage(2), aMessage(4)] }), pages);
  const sending = { ...aMessage(0), _id: PROVISIONAL, _type: 'ech' as const };
  const before = { ...open, echangesAndEvenements: [...(open.echangesAndEvenements ?? []), sending] };
  const after = renewConversation(before, aDetail(1, { listeEchanges: ids.map((id) => aMessage(id)) }), pages);
  expect(after.echangesAndEvenements?.map(({ _id }) => _id).join(' ')).toBe(expected);
});
