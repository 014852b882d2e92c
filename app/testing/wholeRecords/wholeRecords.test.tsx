import { act } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { ENDPOINTS } from '@/core/config/endpoints';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { NO_RIGHTS_ON_FILE, setUserRightsOnPatientFile } from '@/nimbra/user/connectedUserInfosSlice';
import { backEnd } from '../backEnd';
import { renderWithStore } from '../renderWithStore';
import { settle, startConnected } from '../startStore';
import { accountPlaces } from './account';
import { careCirclePlaces } from './careCircle';
import { identityPlaces } from './identity';
import { listPlaces } from './lists';
import { planningPlaces } from './planning';
import { sharingPlaces } from './sharing';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const PLACES = [
  ...careCirclePlaces,
  ...accountPlaces,
  ...listPlaces,
  ...sharingPlaces,
  ...planningPlaces,
  ...identityPlaces,
];

/** Requests that change a single value, or that the server compares with its own record. */
const SINGLE_VALUES =
  /Is[A-Z]\w+$|^Update(User|UserEmail|UserGroupSharingStatus|DefaultSearchFilter|PatientStep|ConversationPriority)$/;

async function run(action: () => unknown) {
  await act(async () => void action());
  await act(() => settle());
}

describe.each(PLACES)('$place', (place) => {
  const { Screen, params, answers, sentTo, save } = place;
  let store: ReturnType<typeof startConnected>;
  let published: Record<string, () => unknown>;

  beforeEach(async () => {
    store = startConnected();
    store.dispatch(openPatientRecord({ Id: 1 }));
    const rightsOnFile = { CanEditPatient: true, CanDowngradePatientIdentityOutsideIns: true };
    store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile }));
    backEnd.answers = answers;
    published = {};
    const navigation = {
      isFocused: () => true,
      goBack: () => undefined,
      setParams: (given: object) => void Object.assign(published, given),
    };
    const AnyScreen = Screen as ComponentType<object>;
    renderWithStore(<AnyScreen {...{ navigation, route: { params } }} />, store);
    await run(() => undefined);
  });

  /** Saves, and gives the requests up to the one with the record. */
  async function send() {
    backEnd.received = [];
    await run(typeof save === 'string' ? published[save] : save);
    // Some screens ask before they save.
    await run(() => store.getState().event.actionSheetParams?.callback());
    return backEnd.received.slice(0, backEnd.names().indexOf(sentTo) + 1);
  }

  test('what the user changes is saved beside what a colleague has changed', async () => {
    for (const step of [place.change].flat()) await run(step);
    const sent = await send();
    expect(sent.at(-1)?.body).toMatchObject({ ...place.kept, ...place.changed });
    expect(sent).toHaveLength((place.readings ?? 1) + 1);
  });

  if (place.isImmediate) return;
  test('a save without a change takes back nothing', async () => {
    expect((await send()).at(-1)?.body).toMatchObject(place.kept);
  });
});

test('every request that sends a whole record is tried above', () => {
  const requests = Object.values(ENDPOINTS).map((path) => path.split('/').pop() ?? '');
  const whole = requests.filter(
    (name) => /^(Patch|Update|Create(Or|And)Update)/.test(name) && !SINGLE_VALUES.test(name),
  );
  expect(whole.filter((name) => !PLACES.some(({ sentTo }) => sentTo === name))).toEqual([]);
});
