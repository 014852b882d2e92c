/*
 * Tests what a person sees when a save is refused, gets a page instead of an answer, or gets no
 * answer. `send` fills in a place, replaces the answer to its request and saves, and the tests
 * then compare messages, texts and the number of requests. Creations get a further test, because
 * sending them again could make a second record. The last test compares the list of creations with
 * the app's endpoints, so that a new one can't be forgotten.
 */
import { screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';

import { ENDPOINTS } from '@/core/config/endpoints';
import { backEnd, Created, HELD, NO_NETWORK, PAGE, Refusal } from '../backEnd';
import { creations } from './creations';
import { EDITORS } from './editors';
import { DEATH } from './identity';
import { openPlace } from './openPlace';
import type { SendingPlace } from './place';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const UNANSWERED = expect.stringContaining('Votre saisie est peut-être déjà enregistrée.');
const DUPLICATE = expect.stringMatching(/doublon/);

const readTexts = () => screen.UNSAFE_queryAllByType(TextInput).map(({ props }) => props.value as unknown);

/** Fills in a form and sends it to a server that gives this reply. */
async function send(place: SendingPlace, reply: unknown, taps = 1) {
  const opened = await openPlace(place);
  await opened.change();
  // Read before the save, so that the texts can be compared with those still on the screen
  // afterwards.
  const typed = readTexts();
  // Set after opening, because `openPlace` replaces the whole table of answers.
  backEnd.answers[place.sentTo] = () => reply;
  await opened.press(taps);
  await opened.confirm();
  // A function, so that a test can count again after further presses.
  const countRecords = () => backEnd.names().filter((name) => name === place.sentTo).length;
  return { ...opened, typed, countRecords };
}

// The title includes the request, as several places may send to the same one.
describe.each([...creations, ...EDITORS].map((place) => [`${place.place}, ${place.sentTo}`, place] as const))(
  '%s',
  (_, place) => {
    // A refusal is a clear answer, so its message must not say that the entry may already be
    // saved. After a page or a lost answer nobody knows, and the message must say so.
    test.each([
      ['a refusal', new Refusal(400, '{"Message":"Non"}'), expect.not.stringContaining('peut-être')],
      ['a page', PAGE, UNANSWERED],
      ['a lost answer', NO_NETWORK, UNANSWERED],
    ])('%s loses no text and is called what it is', async (__, reply, message) => {
      const { event, isOpen, typed, countRecords } = await send(place, reply);
      expect(countRecords()).toBe(1);
      expect(event()).toMatchObject({ toastErrorMessage: message, toastMessage: null });
      // The form must stay open with its texts; closing it would lose what was typed.
      expect([isOpen(), readTexts()]).toEqual([true, typed]);
    });

    test('a second tap sends nothing', async () => {
      const { countRecords } = await send(place, HELD, 2);
      expect(countRecords()).toBe(1);
    });
  },
);

test.each(creations.map((place) => [place.place, place] as const))(
  'after a lost answer %s is created again only once the person has agreed',
  async (_, place) => {
    const { press, confirm, event, countRecords } = await send(place, NO_NETWORK);
    // This second press must only raise the question about a duplicate: the count stays at 1 until
    // `confirm`, and then becomes 2.
    await press();
    expect([event().actionSheetParams?.title, countRecords()]).toEqual([DUPLICATE, 1]);
    backEnd.answers[place.sentTo] = () => new Created({ Id: 9 });
    await confirm();
    expect(countRecords()).toBe(2);
  },
);

test('after a lost answer the record in which a death was declared is read again', async () => {
  await send(DEATH, NO_NETWORK);
  // The order matters: the patient has to be read after the declaration, since the server may have
  // recorded the death although its answer was lost.
  expect(backEnd.names().slice(-2)).toEqual(['ReportPatientDeath', 'GetPatientSearchByPatientId']);
});

/**
 * Requests of messaging, an unused one, those that can't make a second record, and those that are tried with their own
 * screens: a patient, a series, a search filter.
 */
const OTHERS =
  /^Create(Conversation|Message|Synthesis|CustomNote|Acces|Auto|Delegation|PatientUser|PatientOrg|Patient$|Even|UserSearch)/;

test('every request that makes a record is tried above', () => {
  const names = Object.values(ENDPOINTS).map((path) => path.split('/').pop() ?? '');
  // `CreateOr…` requests are left out here. `Patient$` exempts only `CreatePatient` itself, so a
  // longer name that merely starts that way still needs an entry.
  const creating = names.filter((name) => /^Create(?!Or)/.test(name) && !OTHERS.test(name));
  expect(creating.filter((name) => !creations.some(({ sentTo }) => sentTo === name))).toEqual([]);
});
