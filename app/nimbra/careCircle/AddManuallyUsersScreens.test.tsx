import { fireEvent, screen } from '@testing-library/react-native';

import { backEnd } from '@/testing/backEnd';
import { openPlace } from '@/testing/wholeRecords/openPlace';
import { AddManuallyUsersScreens } from './AddManuallyUsersScreens';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const FreeUser = { Id: 60, LastName: 'Roc', FirstName: 'Ida', City: 'Val', ProfessionId: 4, IsProfessionnel: true };
const entry = (changes: object) => ({ Id: 6, FreeUser: { ...FreeUser, CanAccessPatientFile: true, ...changes } });
const turn = (label: RegExp, isOn: boolean) => fireEvent(screen.getByLabelText(label), 'valueChange', isOn);

test.each<[string, object, () => void, object, object]>([
  [
    'informing a professional doesn’t give back the access that a colleague has just withdrawn',
    {},
    () => turn(/est-il informé/, true),
    { CanAccessPatientFile: false },
    { IsProfessionnel: true, CanAccessPatientFile: false, IsInformed: true },
  ],
  [
    'nobody gets a hidden access because a colleague has just made him a relative',
    { CanAccessPatientFile: false },
    () => turn(/accéder au dossier/, true),
    { CanAccessPatientFile: false, IsProfessionnel: false },
    { IsProfessionnel: true, CanAccessPatientFile: true },
  ],
])('%s', async (_, stored, change, changedByColleague, sent) => {
  const habilitation = entry(stored);
  const opened = await openPlace({
    place: 'a person',
    sentTo: 'PatchPatientUserHabilitation',
    Screen: AddManuallyUsersScreens,
    params: { habilitation, habilitations: [habilitation] },
    answers: { HabilitationsForPatient: () => [habilitation] },
    change,
    save: 'sendData',
  });
  await opened.change();
  backEnd.answers.HabilitationsForPatient = () => [entry(changedByColleague)];
  await opened.press();
  await opened.confirm();
  expect(backEnd.received.find(({ name }) => name.startsWith('Patch'))?.body).toMatchObject({ freeUser: sent });
});
