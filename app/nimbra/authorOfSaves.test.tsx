import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import type { SelectableListParameters } from '@/ui/list/SelectableListScreen';
import { useSubmit } from '@/ui/submit/useSubmit';
import { createRule } from './agenda/recurrence.rules';
import { useNewEvent } from './agenda/useNewEvent';
import { ChangeHabilitationsFABComponent } from './careCircle/ChangeHabilitationsFABComponent';
import { pickFromDirectory } from './directory/pickFromDirectory';
import { saveDocument } from './documents/saveDocument';
import { useEditedIdentity } from './identity/edit/useEditedIdentity';
import { useIdentityWrites } from './identity/edit/useIdentityWrites';
import { useVigilanceFlow } from './identity/vigilance/useVigilanceFlow';
import { openPatientRecord } from './patient/patientVisit';
import { CreatePatientService } from './services/CreatePatientService';
import type { PatientStepAlert } from './services/TaskService.types';
import { changeTaskStatus } from './tasks/taskActions';
import { NO_RIGHTS_ON_FILE, setUserRights, setUserRightsOnPatientFile } from './user/connectedUserInfosSlice';
import { WorkListEditScreen } from './workLists/WorkListEditScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const LOU = { Id: 1, LastName: 'ROSEAU' };

let store: ReturnType<typeof startConnected>;
let navigate: jest.SpyInstance;

const wait = () => act(() => settle());
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;

/** Chooses people in the search of the directory that was opened last. */
function choose(...names: string[]): void {
  const [{ params }] = navigate.mock.lastCall as [{ params: SelectableListParameters }];
  void params.validateFunction(names.map((FullName) => ({ FullName, entry: { FullName } })));
}

function confirm(): void {
  store.getState().event.actionSheetParams?.callback();
}

beforeEach(() => {
  store = startConnected();
  navigate = jest.spyOn(NavigationService, 'push');
  store.dispatch(openPatientRecord(LOU));
  store.dispatch(setUserRights({ CanCreateEventInOwnCalendar: true }));
  const rightsOnFile = { CanEditPatient: true, CanDeletePatientDocument: true };
  store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile }));
  backEnd.answers = {
    '': () => ({ Id: 9 }),
    GetAllActiveEvenementTypes: () => [{ Code: 'RDV', DureeParDefaut: '30', CanBeCreatedInPast: true }],
    GetUserById: () => ({ Id: 7 }),
    GetCategoriesForUser: () => [{ Id: 41, Key: '1', CanWrite: true }],
  };
});
afterEach(() => jest.restoreAllMocks());

/** Opens what each save needs, and gives the function that starts it. */
const SAVES: [what: string, requests: string[], open: () => Promise<() => unknown>][] = [
  [
    'an event with its series',
    ['CreateEvent', 'CreateEvenementRecurrent'],
    async () => {
      const { result } = renderHook(() => ({ ...useNewEvent(), ...useSubmit() }), { wrapper });
      await wait();
      act(() => void result.current.selectType('RDV'));
      act(() => result.current.update({ rule: createRule('2030-01-01') }));
      return () => result.current.createEvent(result.current.submit);
    },
  ],
  [
    'a work list with its patient',
    ['CreateWorkList', 'AddPatientToWorkList'],
    async () => {
      const setParams = jest.fn();
      const props = { route: { params: { patient: LOU } }, navigation: { setParams } };
      renderWithStore(<WorkListEditScreen {...(props as unknown as ScreenProps<'WorkListEdit'>)} />, store);
      await wait();
      fireEvent.changeText(screen.getByLabelText(/^Nom de la liste/), 'Tournée');
      const actions = Object.assign({}, ...setParams.mock.calls.flat()) as { sendData: () => void };
      return actions.sendData;
    },
  ],
  [
    'people for a care circle',
    ['PickPersonneMorale', 'CreatePatientUserHabilitation', 'PickPersonneMorale', 'CreatePatientUserHabilitation'],
    async () => {
      renderWithStore(<ChangeHabilitationsFABComponent circle={[]} />, store);
      await wait();
      fireEvent.press(screen.getByLabelText('Nouveau'));
      await wait();
      fireEvent.press(screen.getByLabelText("Ajouter une Structure via l'annuaire"));
      return () => choose('Clinique', 'Hôpital');
    },
  ],
  [
    'people of the directory for a list',
    ['PickUser', 'PickUser'],
    async () => {
      pickFromDirectory({ among: 'participants', onChosen: (pick) => pick() });
      return () => choose('Dr Roc', 'Dr Zinc');
    },
  ],
  [
    'a document in a category',
    ['GetCategoriesForUser', 'CreateAttachment'],
    async () => () =>
      saveDocument(LOU.Id, {
        file: { name: 'a.pdf', type: 'application/pdf', data: 'QQ==' },
        title: 'Avis',
        comment: '',
        category: { name: 'Avis', key: 1 },
        uploadDate: new Date(),
        shareOption: 'Public',
        sharedIds: [],
      }),
  ],
  [
    'an identity without its document',
    ['DeleteAttachment', 'UpdatePatient'],
    async () => {
      const props = { route: { params: {} }, navigation: { setParams: jest.fn() } };
      backEnd.answers.GetPatientSearchByPatientId = () => ({ ...LOU, IdentityCardFileKey: 'k' });
      const { result } = renderHook(
        () => useIdentityWrites(props as unknown as ScreenProps<'ChangeInformations'>, LOU, useEditedIdentity(LOU)),
        { wrapper },
      );
      await wait();
      act(() => result.current.cancelIdentityVerification(false));
      return confirm;
    },
  ],
  [
    'a patient who is searched before he is created again',
    ['SearchPatientsForVigilance', 'CreatePatient'],
    async () => {
      const params = { patientInCreation: LOU, onGoBack: () => undefined };
      const props = { route: { key: 'new', params }, navigation: { getState: () => ({ routes: [{ key: 'new' }] }) } };
      const { result } = renderHook(() => useVigilanceFlow(props as unknown as ScreenProps<'NewPatient'>), { wrapper });
      const identity = { ...LOU, BirthDate: '1980-03-05' };
      const create = () =>
        result.current.submitCreation('createPatient', identity, (account) =>
          new CreatePatientService().createPatient(identity, [], [], account),
        );
      backEnd.answers.CreatePatient = () => NO_NETWORK;
      act(create);
      await wait();
      backEnd.answers = { ...backEnd.answers, CreatePatient: () => ({ Id: 1 }), SearchPatientsForVigilance: () => [] };
      return create;
    },
  ],
  [
    'two statuses of a task, the second of which waits',
    ['ChangeStatusPatientStepAlertByPatientStepAlertId', 'ChangeStatusPatientStepAlertByPatientStepAlertId'],
    async () => () => {
      const change = { task: { Id: 3 } as PatientStepAlert, receiverId: 7, patientId: LOU.Id, show: jest.fn() };
      for (const status of [1, 2]) void store.dispatch(changeTaskStatus({ ...change, status }));
    },
  ],
];

test.each(SAVES)('%s: each request names the account for which it was begun', async (_, requests, open) => {
  const start = await open();
  const { answers } = backEnd;
  for (const [end, reply] of Object.entries(answers)) {
    answers[end] = (received) => {
      if (requests.includes(received.name)) store.dispatch(setUserAgirAuNomDe(8));
      return reply(received);
    };
  }
  backEnd.received = [];
  await act(async () => void start());
  // Some saves wait for the platform's searches.
  await act(() => settle(3000));
  const sent = backEnd.received.filter(({ name }) => requests.includes(name));
  expect(sent.map(({ name, headers }) => `${name} ${headers['x-claims-iddelegant']}`)).toEqual(
    requests.map((name) => `${name} 7`),
  );
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
});
