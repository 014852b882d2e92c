import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { setMainTab } from '@/core/store/globalStatusSlice';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected } from '@/testing/startStore';
import { DataService } from '../offline/DataService';
import { reloadOpenPatient } from '../patient/patientActions';
import { openPatientRecord } from '../patient/patientVisit';
import { useRightsOnFile } from './useRightsOnFile';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const PATIENT = 'GetPatientSearchByPatientId';
const RIGHTS = 'GetUserRightsOnPatient';

test('the rights kept with a saved patient are renewed when his record opens', async () => {
  await AsyncStorage.clear();
  const store = startConnected();
  const service = new DataService();
  await service.savePatientsToAsyncStorage(7, 7, [{ Id: 1 }]);
  backEnd.answers = {
    [RIGHTS]: () => ({}),
    GetUserStepTypeRightsOnPatient: () => [{ StepTypeId: 3, CanWrite: true }],
    GetUserFAttachmentRightsOnPatient: () => [],
  };
  store.dispatch(openPatientRecord({ Id: 1 }));
  renderHook(useRightsOnFile, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  await act(() => settle());
  expect(await service.readStepRights(1)).toEqual([{ StepTypeId: 3, CanWrite: true }]);
});

test('an old copy says so until the patient was read, and who is refused keeps no rights', async () => {
  const store = startConnected();
  store.dispatch(setMainTab('Patients'));
  const wait = () => act(() => settle());
  const failing = { [PATIENT]: () => new Refusal(500), [RIGHTS]: () => new Refusal(500) };
  const working = {
    [PATIENT]: () => ({ Id: 1, LastName: 'TARDIF' }),
    [RIGHTS]: () => ({ CanSeeAlerts: true }),
    GetUserStepTypeRightsOnPatient: () => [],
    GetUserFAttachmentRightsOnPatient: () => [],
  };
  backEnd.answers = failing;
  renderNavigator(store);
  await wait();
  act(() => void store.dispatch(openPatientRecord({ Id: 1, LastName: 'ORVAL' })));
  await wait();

  const press = async (answers: typeof backEnd.answers) => {
    backEnd.answers = answers;
    fireEvent.press(screen.getAllByText('Réessayer')[0]);
    await wait();
    const { patient, connectedUserInfos } = store.getState();
    return [patient.patientData?.LastName, connectedUserInfos.userRightsOnPatientFile.rightsOnFile];
  };
  const isSaid = (text: RegExp) => screen.queryAllByText(text).length > 0;
  expect(isSaid(/droits sur ce dossier/)).toBe(true);
  expect(await press({ ...working, [PATIENT]: failing[PATIENT] })).toEqual(['ORVAL', { CanSeeAlerts: true }]);
  expect(isSaid(/dossier n’a pas pu être actualisé/)).toBe(true);
  expect(await press({ ...working, [RIGHTS]: () => null })).toEqual(['TARDIF', { CanSeeAlerts: true }]);
  const refuse = () => new Refusal(403);
  const refuseLast = () => new Promise((resolve) => setTimeout(() => resolve(refuse()), 50));
  const refusing = { GetUserFAttachmentRightsOnPatient: refuse, [RIGHTS]: refuseLast };
  expect(await press({ ...working, ...refusing })).toEqual(['TARDIF', null]);
  expect(isSaid(/n’a pas pu être actualisé/)).toBe(false);

  backEnd.answers[PATIENT] = () => new Refusal(403, '{"Message":"Hors du cercle de soins"}');
  await act(async () => void store.dispatch(reloadOpenPatient(1, '')));
  await wait();
  expect([isSaid(/plus accès à ce dossier/), isSaid(/Réessayer/)]).toEqual([true, false]);
});
