import { ENDPOINTS } from '@/core/config/endpoints';
import { backEnd } from '../backEnd';
import { EDITORS } from './editors';
import { openPlace } from './openPlace';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

/** Requests that change a single value, or that the server compares with its own record. */
const SINGLE_VALUES =
  /Is[A-Z]\w+$|^Update(User|UserEmail|UserGroupSharingStatus|DefaultSearchFilter|PatientStep|ConversationPriority)$/;

describe.each(EDITORS)('$place', (place) => {
  /** Saves, and gives the requests up to the one with the record. */
  async function send({ press, confirm }: Awaited<ReturnType<typeof openPlace>>) {
    backEnd.received = [];
    await press();
    await confirm();
    return backEnd.received.slice(0, backEnd.names().indexOf(place.sentTo) + 1);
  }

  test('what the user changes is saved beside what a colleague has changed', async () => {
    const opened = await openPlace(place);
    await opened.change();
    const sent = await send(opened);
    expect(sent.at(-1)?.body).toMatchObject({ ...place.kept, ...place.changed });
    expect(sent).toHaveLength((place.readings ?? 1) + 1);
  });

  if (place.isImmediate) return;
  test('a save without a change takes back nothing', async () => {
    expect((await send(await openPlace(place))).at(-1)?.body).toMatchObject(place.kept);
  });
});

test('every request that sends a whole record is tried above', () => {
  const requests = Object.values(ENDPOINTS).map((path) => path.split('/').pop() ?? '');
  const whole = requests.filter(
    (name) => /^(Patch|Update|Create(Or|And)Update)/.test(name) && !SINGLE_VALUES.test(name),
  );
  expect(whole.filter((name) => !EDITORS.some(({ sentTo }) => sentTo === name))).toEqual([]);
});
