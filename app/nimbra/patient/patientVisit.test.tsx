import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { NO_RIGHTS_ON_FILE, setUserRightsOnPatientFile } from '../user/connectedUserInfosSlice';
import { getRights } from '../user/rights';
import { reloadOpenPatient, showSavedPatient } from './patientActions';
import { setPatientDocuments, setPatientFavorite } from './patientSlice';
import { closePatientRecord, openPatientRecord } from './patientVisit';
import { useOpenPatient, usePatientLoad, usePatientSubmit } from './useOpenPatient';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const [A, B] = [
  { Id: 1, LastName: 'ORVAL' },
  { Id: 2, LastName: 'BRUNE' },
];

let store: ReturnType<typeof startConnected>;
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;

beforeEach(() => {
  store = startConnected();
  store.dispatch(openPatientRecord(A));
});

test.each([
  ['another patient', () => store.dispatch(openPatientRecord(B)), B],
  ['the same patient again', () => store.dispatch(openPatientRecord(A)), A],
  ['closing', () => store.dispatch(closePatientRecord()), null],
  ['another account', () => store.dispatch(setUserAgirAuNomDe(8)), null],
  ['a logout', () => store.dispatch({ type: 'USER_LOGOUT' }), null],
])('%s leaves nothing of the record, and drops what was on its way', async (_, leave, patientData) => {
  store.dispatch(setPatientDocuments([{ Id: 5 }]));
  store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile: { CanSeeAlerts: true } }));
  backEnd.answers[''] = () => HELD;
  void store.dispatch(reloadOpenPatient(A.Id));
  await settle();

  leave();
  backEnd.take('').answer({ ...A, LastName: 'TARDIF' });
  await settle();
  expect(store.getState().patient).toMatchObject({ patientData, patientDocuments: [] });
  expect(getRights(store.getState()).file('CanSeeAlerts')).toBe(false);
});

test('an answer that is older than a save or a star takes back neither', async () => {
  backEnd.answers[''] = () => HELD;
  const read = () => store.dispatch(reloadOpenPatient(A.Id));
  const answer = async () => {
    backEnd.take('').answer({ ...A, IsConnectedUserFavorite: false });
    await settle();
    return store.getState().patient.patientData;
  };
  void read();
  await settle();
  await store.dispatch(showSavedPatient({ ...A, LastName: 'TARDIF' }));
  expect(await answer()).toMatchObject({ LastName: 'TARDIF' });

  void read();
  await settle();
  store.dispatch(setPatientFavorite(true));
  expect(await answer()).toMatchObject({ LastName: 'ORVAL', IsConnectedUserFavorite: true });
});

test('a screen stays with the patient for whom it was opened', async () => {
  let answer = (_: { Id: number }[]) => {};
  const ask = () => new Promise<{ Id: number }[]>((resolve) => (answer = resolve));
  const send = jest.fn(async (patientId: number) => patientId);
  const { result } = renderHook(
    () => {
      usePatientLoad({ name: 'documents', ask, storeWith: setPatientDocuments });
      return { patient: useOpenPatient(), ...usePatientSubmit() };
    },
    { wrapper },
  );
  await act(() => result.current.submit({ name: 'note', send }));

  await act(async () => {
    store.dispatch(openPatientRecord(B));
    answer([{ Id: 5 }]);
    await result.current.submit({ name: 'note', send });
  });
  expect(result.current.patient).toEqual(A);
  expect(store.getState().patient.patientDocuments).toEqual([]);
  expect(send.mock.calls).toEqual([[A.Id]]);
});
