import { act } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { PatientStatusDetailScreen } from './PatientStatusDetailScreen';
import { checkStatus, chooseStatuses, listApplying } from './status.rules';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const aStatus = (Id: number, structure: number, EndDate: string | null, CreationDate = '2025-01-01') => ({
  Id,
  AffectedUser: { Id: structure },
  EndDate,
  CreationDate,
});

test('the card shows what has no end, else the last created of what ends later', () => {
  const statuses = [
    ...[aStatus(1, 10, '2025-06-01'), aStatus(2, 10, null), aStatus(3, 10, null)],
    ...[aStatus(4, 20, '2025-07-01'), aStatus(5, 20, '2025-06-01', '2025-02-01')],
    aStatus(6, 30, '2025-04-03T00:00:00'),
  ];
  const applying = listApplying(statuses, [{ Id: 40 }], new Date(2025, 3, 3, 9));
  expect(chooseStatuses(applying).map(({ Id }) => Id)).toEqual([2, 3, null, 5]);
});

test.each([
  [new Date(2025, 3, 3, 23), true],
  [new Date(2025, 3, 4, 0), false],
])('an end on %s is refused: %s', (end, isRefused) => {
  expect(Boolean(checkStatus({ start: new Date(2025, 3, 3, 9), end, typeId: 1 }).endingDate)).toBe(isRefused);
});

/** Opens a status of type 2, and gives what its check button does. */
async function openStatus(types: unknown, withRetired = types) {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  backEnd.answers.GetAllEnabledPatientStatusTypes = () => types;
  backEnd.answers.GetAllPatientStatusType = () => withRetired;
  const status = { ...aStatus(5, 10, null), Type: { Id: 2 }, StartDate: '2025-04-03T00:00:00' };
  backEnd.answers.GetPatientStatusesForHistoric = () => [status];
  const navigation = { setParams: jest.fn(), isFocused: () => true };
  const props = { route: { params: { status } }, navigation } as unknown as ScreenProps<'PatientStatusDetail'>;
  renderWithStore(<PatientStatusDetailScreen {...props} />, store);
  await act(() => settle());
  return async () => {
    act(() => void navigation.setParams.mock.calls[0][0].sendData());
    await act(() => settle());
    const sent = backEnd.received.filter(({ name }) => name === 'CreateAndUpdatePatientStatus');
    return { sent: sent.map(({ body }) => body), said: store.getState().event.toastErrorMessage };
  };
}

test('a status is not sent before the code of its type is known', async () => {
  const save = await openStatus(new Refusal());
  backEnd.answers.GetAllEnabledPatientStatusTypes = () => [{ Id: 2, Code: 'ACTIF', Label: 'Actif' }];
  expect(await save()).toEqual({ sent: [], said: expect.stringMatching(/réessayer/) });
  expect((await save()).sent).toEqual([
    {
      patientId: 1,
      affectedUserId: 10,
      startDate: '2025-04-03',
      endDate: '',
      statusCode: 'ACTIF',
      motifId: null,
      autreMotif: '',
      commentaire: '',
      expertiseTypeIds: [],
      isOnlyUpdate: true,
      patientStatusId: 5,
    },
  ]);
});

test.each([
  ['a retired type is kept', [{ Id: 2, Code: 'ATTENTE', Label: 'En attente' }], [{ statusCode: 'ATTENTE' }], null],
  ['an unknown type needs another one', [], [], expect.stringMatching(/Veuillez en choisir un autre/)],
])('when an old status is corrected, %s', async (_name, retired, sent, said) => {
  const enabled = [{ Id: 3, Code: 'SUIVI', Label: 'Suivi' }];
  const save = await openStatus(enabled, [...enabled, ...retired]);
  expect(await save()).toMatchObject({ sent, said });
});
