import { endsBeforeStart, getStayState, moveEnd, toSentDates, writeAuthor } from './stay.rules';

const at = (day: number, hour = 0) => new Date(2025, 3, day, hour);

test.each([
  [at(4), null, 'IS_COMING'],
  [at(3), null, 'IN_PROGRESS'],
  [at(1), at(4), 'IN_PROGRESS'],
  [at(1), at(3), 'IN_PAST'],
])('from %s to %s is %s', (start, end, state) => {
  expect(getStayState({ Id: 1, StartDate: start.toISOString(), EndDate: end?.toISOString() }, at(3, 9))).toBe(state);
});

test('a stay may end on its first day, whatever the hours', () => {
  expect([endsBeforeStart(at(3, 15), at(3)), endsBeforeStart(at(3), at(2, 23))]).toEqual([false, true]);
  expect([moveEnd(at(3, 15), at(3)), moveEnd(at(5), at(3))]).toEqual([at(3), at(6)]);
  expect(toSentDates(at(3, 15), at(3))).toEqual([at(3, 15).toISOString(), at(3, 15).toISOString()]);
});

const [roc, lys] = [
  { Id: 1, FullName: 'Dr Roc' },
  { Id: 2, FullName: 'Ana Lys' },
];

test.each([
  [{ CreateUser: roc, CreatorConnectedUser: lys }, 'Créé par Ana Lys au nom de Dr Roc'],
  [{ CreateUser: roc, LastUpdateUser: lys }, 'Créé par Dr Roc'],
  [{ CreateUser: roc, LastUpdateUser: lys, LastUpdateConnectedUser: lys }, 'Modifié par Ana Lys'],
  [{}, ''],
])('the author of %j', (authors, line) => {
  expect(writeAuthor({ Id: 1, ...authors })).toBe(line);
});
