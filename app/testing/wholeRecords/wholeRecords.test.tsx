/*
 * Checks that an editor sends the user's change together with what a colleague has saved since the
 * record was opened. Each place is opened against a fake server with a newer record, saved, and
 * judged by the body of its request. Further tests save without a change, or put a value back
 * after an answer was lost. Places that save at once follow a shorter path, which checks that
 * something is read again. The last test looks for endpoints that no place covers.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';

import { ENDPOINTS } from '@/core/config/endpoints';
import { backEnd, NO_NETWORK, type Reply } from '../backEnd';
import { EDITORS } from './editors';
import { openPlace } from './openPlace';
import type { Place } from './place';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

/** Requests that change a single value, or that the server compares with its own record. */
const SINGLE_VALUES =
  /Is[A-Z]\w+$|^Update(User|UserEmail|UserGroupSharingStatus|DefaultSearchFilter|PatientStep|ConversationPriority)$/;

const readTexts = () => screen.UNSAFE_queryAllByType(TextInput).map(({ props }) => props.value as string);

function putTextsBack(texts: string[]): void {
  const fields = screen.UNSAFE_queryAllByType(TextInput);
  // Matches fields by position, so the form must show the same fields in the same order as when
  // the texts were read. Fields that already have their text get no event.
  fields.forEach((field, index) => field.props.value === texts[index] || fireEvent.changeText(field, texts[index]));
}

/** Answers like `reply`, with the record of this identifier as the server has stored it. */
const storing =
  (reply: Reply, stored: Place['stored']): Reply =>
  async (received) =>
    JSON.parse(JSON.stringify(await reply(received)), (_, value: { Id?: number } | null) =>
      stored && value?.Id === stored.Id ? { ...value, ...stored } : value,
    ) as unknown;

describe.each(EDITORS)('$place', (place) => {
  /** Saves, and gives the requests up to the one with the record. */
  async function send({ press, confirm }: Awaited<ReturnType<typeof openPlace>>) {
    // Forgets the requests made while opening, so that only those of this save are counted.
    backEnd.received = [];
    await press();
    await confirm();
    // Cuts off whatever is read after the save. If the record was never sent, `indexOf` gives -1,
    // the list is empty and the comparison of the body fails.
    return backEnd.received.slice(0, backEnd.names().indexOf(place.sentTo) + 1);
  }

  test('what the user changes is saved beside what a colleague has changed', async () => {
    const opened = await openPlace(place);
    await opened.change();
    const sent = await send(opened);
    // `changed` comes last and wins where both name a field: members `[10, 9]` in `kept` become
    // `[10]`.
    expect(sent.at(-1)?.body).toMatchObject({ ...place.kept, ...place.changed });
    // With the default of one reading, exactly two requests are expected: the read and then the
    // record.
    expect(sent).toHaveLength((place.readings ?? 1) + 1);
  });

  if (place.isImmediate) {
    test('after a lost answer the record is read again, also by the screens below', async () => {
      const opened = await openPlace(place);
      await opened.change();
      backEnd.answers[place.sentTo] = () => NO_NETWORK;
      await send(opened);
      const flags = Object.entries(opened.event()).filter(([name, value]) => name.endsWith('Refresh') && value);
      // Either sign is enough: a raised `…Refresh` flag in the store, or a request made after the
      // lost one.
      expect([...flags, ...backEnd.names().slice(backEnd.names().indexOf(place.sentTo) + 1)]).not.toEqual([]);
    });
    // The tests below save without a change, which these places can't do, so they aren't
    // registered for them.
    return;
  }
  test('a save without a change takes back nothing', async () => {
    expect((await send(await openPlace(place))).at(-1)?.body).toMatchObject(place.kept);
  });

  test.each([
    ['arrived', place.stored],
    ['got lost', undefined],
  ])('a value that is put back is saved, although the answer to a save that %s is missing', async (_, stored) => {
    // The body of a save without a change serves as the model for the last comparison.
    const untouched = (await send(await openPlace(place))).at(-1)?.body;
    screen.unmount();
    const opened = await openPlace(place);
    const texts = readTexts();
    await opened.change();
    backEnd.answers[place.sentTo] = () => NO_NETWORK;
    await send(opened);
    // Models both outcomes. If the save arrived, the server now returns the changed values; if it
    // got lost, `stored` is undefined and the records stay as they were.
    for (const [end, reply] of Object.entries(place.answers)) backEnd.answers[end] = storing(reply, stored);
    backEnd.answers[place.sentTo] = place.answers[place.sentTo];
    await opened.run(() => (place.putBack ? place.putBack() : putTextsBack(texts)));
    // Compares the whole body. With the phone, `0639980001` must be sent again even though it
    // equals the text first shown, because the server may by now hold `0639980002`.
    expect((await send(opened)).at(-1)?.body).toEqual(untouched);
  });
});

test('every request that sends a whole record is tried above', () => {
  const requests = Object.values(ENDPOINTS).map((path) => path.split('/').pop() ?? '');
  const whole = requests.filter(
    (name) => /^(Patch|Update|Create(Or|And)Update)/.test(name) && !SINGLE_VALUES.test(name),
  );
  // A new endpoint of this kind fails here by name until it has a place or is exempted.
  // `UpdatePatientStep` is exempt, but `UpdatePatientStepAlert` is not, because that pattern ends
  // with the name.
  expect(whole.filter((name) => !EDITORS.some(({ sentTo }) => sentTo === name))).toEqual([]);
});
