import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { notificationStep } from '@/auth/connection/notificationStep';
import { respectCGU } from '@/auth/connection/termsOfUse';
import { onNotification } from '@/auth/notifications/onNotification';
import { NavigationService } from '@/core/navigation/NavigationService';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { useCommonSelector } from '@/core/store/hooks';
import { setHasValidatedCGU } from '@/core/store/userConnectionInfosSlice';
import { changePsBoite } from '@/messagerie/boites/boitesActions';
import { openRow } from '@/messagerie/documents/documentActions';
import { files } from '@/platform/files';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { connectAreas } from './connectAreas';
import { UserConnectedNavigator } from './navigation/UserConnectedNavigator';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const HOUR = 3600 * 1000;
const PATIENT = 'GetPatientSearchByPatientId';
const EVENT = 'GetEvenementById';
const TASK = 'GetPatientStepAlertById';
const STAY = 'GetPatientHospitalizationById';

const conversation = (typeConversation: string, sourceConversation: string) =>
  ({ type: 'message', idConversation: '3', typeConversation, sourceConversation }) as const;
const TAPS = {
  chat: conversation('Conversation', 'Chat'),
  letter: conversation('Courrier', 'Courrier'),
  call: { type: 'visio', idConversation: '3' },
  patient: { type: 'dossier', patientId: '5' },
  event: { type: 'agenda', eventId: '6' },
  stay: { type: 'hospitalization', hospitalizationId: '7', patientId: '5' },
  task: { type: 'tache', patientStepAlertId: '8' },
};
type Tap = keyof typeof TAPS;

const ANSWERS: Record<string, unknown> = {
  [PATIENT]: { Id: 5, LastName: 'BRUME', FirstName: 'Ada' },
  [EVENT]: { Id: 6 },
  [STAY]: { Id: 7 },
  [TASK]: { Id: 8 },
  'Courrier/3': { idConversation: 3, source: 'Courrier', type: 'Courrier', estLue: true },
  documents: [{ idLocalDoc: 4 }],
  GetMultiDoc: [{ libelle: 'Lettre', extension: '.pdf', contenu: 'YWJj' }],
};

let store: ReturnType<typeof startConnected>;

function Navigator() {
  const hasValidatedCGU = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.hasValidatedCGU);
  return (
    <NavigationContainer
      ref={(reference) => NavigationService.setTopLevelNavigator(reference)}
      navigationInChildEnabled
    >
      {hasValidatedCGU && <UserConnectedNavigator />}
    </NavigationContainer>
  );
}

/** Runs a change, lets its answers arrive, and gives the route that is then shown. */
async function after(change: () => unknown): Promise<string> {
  await act(async () => void (await change()));
  await act(() => settle(500));
  return NavigationService.getCurrentRoute();
}

const write = (label: string) => after(() => fireEvent.changeText(screen.getByLabelText(label), 'À jeun'));
const tap = (name: Tap, isOpened = true) => after(() => onNotification({ data: TAPS[name] }, isOpened));

async function start(hasValidatedCGU = true): Promise<void> {
  connectAreas();
  store = startConnected();
  store.dispatch(setHasValidatedCGU(hasValidatedCGU));
  // Requests of the screens themselves get no answer.
  backEnd.answers = { '': () => HELD, 'validate-cgu': () => null };
  for (const [name, answer] of Object.entries(ANSWERS)) backEnd.answers[name] = () => answer;
  jest
    .spyOn(files, 'open')
    .mockClear()
    .mockResolvedValue({ closed: new Promise(() => undefined) });
  jest.spyOn(files, 'writeCopy').mockImplementation(async ({ name }) => ({ uri: name }));
  renderWithStore(<Navigator />, store);
  await after(() => undefined);
}

const isLoading = () => store.getState().notification.isLoadingForRedirection;

test.each<[Tap, string, Tap, string]>([
  ['patient', PATIENT, 'task', 'AddTask'],
  ['stay', STAY, 'event', 'AgendaEvent'],
  ['event', EVENT, 'stay', 'AddHospit'],
  ['task', TASK, 'chat', 'Conversation'],
  ['letter', 'GetMultiDoc', 'patient', 'DetailPatient'],
  ['task', TASK, 'call', 'ReceivedCall'],
])('a tap on a %s whose %s is late gives way to one on a %s', async (first, question, second, route) => {
  await start();
  backEnd.answers[question] = () => HELD;
  await tap(first);
  const late = backEnd.take(question);
  expect(await tap(second)).toBe(route);
  expect(await after(() => late.answer(ANSWERS[question]))).toBe(route);
  expect(files.open).not.toHaveBeenCalled();
  expect(isLoading()).toBe(false);
});

test.each<[Tap, string, unknown, string, string]>([
  ['patient', PATIENT, new Refusal(403, 'Dossier refusé'), 'Dossier refusé', 'PatientsList'],
  ['patient', PATIENT, new Refusal(502, '<html>\r\n<head><title>502'), 'Une erreur est arrivée', 'PatientsList'],
  ['event', EVENT, NO_NETWORK, "chargement de l'événement.", 'PatientsList'],
  ['task', TASK, new Refusal(500), 'chargement de la tâche.', 'PatientsList'],
  ['stay', STAY, new Refusal(404), "chargement de l'hospitalisation.", 'DetailPatient'],
  ['letter', 'documents', new Refusal(500), 'chargement de la conversation.', 'BoiteReception'],
])('a %s whose %s fails ends on the error screen', async (name, question, failure, text, beneath) => {
  await start();
  backEnd.answers[question] = () => failure;
  expect(await tap(name)).toBe('NotFound');
  expect(screen.getByText(text, { exact: false })).toBeTruthy();
  expect(isLoading()).toBe(false);
  expect(await after(NavigationService.back)).toBe(beneath);
  expect(store.getState().globalStatus.selectedMainTabRoute).toBe(name === 'letter' ? 'MessagerieTab' : 'Patients');
});

test("a stay whose patient is refused doesn't open over another's record", async () => {
  await start();
  backEnd.answers[PATIENT] = () => ({ Id: 99, LastName: 'AUTRE' });
  await tap('patient');
  backEnd.answers[PATIENT] = () => new Refusal(403);
  expect(await tap('stay')).toBe('NotFound');
  expect(backEnd.names()).not.toContain(STAY);
});

test('a stay that only its hospital may change opens the record alone, and asks before it closes the form of another', async () => {
  const asked = jest.spyOn(Alert, 'alert').mockReturnValue();
  const ofHospital = backEnd.answers[STAY];
  await start();
  store.dispatch(setToggleFeatures({ user_fluxHospitalizationReadOnly: true }));
  expect(await tap('stay')).toBe('DetailPatient');
  backEnd.answers[STAY] = () => ({ Id: 7, CreatorConnectedUser: { Id: 12 } });
  expect(await tap('stay')).toBe('AddHospit');
  await write('Commentaire');
  backEnd.answers[STAY] = ofHospital;
  expect(await tap('stay')).toBe('AddHospit');
  await after(() => asked.mock.lastCall?.[2]?.at(-1)?.onPress?.());
  expect(NavigationService.getCurrentRoute()).toBe('DetailPatient');
});

test.each<[Tap, string]>([
  ['task', TASK],
  ['stay', STAY],
])('what is typed in a %s outlives a tap on the same, and waits under another', async (name, question) => {
  const field = () => screen.getByLabelText(name === 'task' ? 'Titre' : 'Commentaire');
  await start();
  backEnd.answers[''] = () => [];
  const route = await tap(name);
  await after(() => fireEvent.changeText(field(), 'À revoir'));
  await tap(name);
  expect(field().props.value).toBe('À revoir');
  backEnd.answers[question] = () => ({ Id: 70 });
  expect(await tap(name)).toBe(route);
  expect(field().props.value).toBe('');
  expect(await after(NavigationService.back)).toBe(route);
  expect(field().props.value).toBe('À revoir');
});

test.each<[Tap, string, 'Agenda' | 'Task']>([
  ['event', EVENT, 'Agenda'],
  ['task', TASK, 'Task'],
])(
  'a tap on a %s that was deleted since says so, and leaves what is typed above its list',
  async (name, question, list) => {
    await start();
    backEnd.answers[''] = () => [];
    await after(() => NavigationService.navigate('Patients'));
    await after(() => NavigationService.navigate(list));
    await after(() => NavigationService.navigate({ name: 'AddTask', params: {} }));
    await write('Titre');
    await after(() => fireEvent.changeText(screen.getByLabelText('Titre'), 'Pilulier'));
    backEnd.answers[question] = () => null;
    expect(await tap(name)).toBe('AddTask');
    expect(screen.getByLabelText('Titre').props.value).toBe('Pilulier');
    expect(store.getState().event.toastErrorMessage).toMatch(/n’existe plus/);
  },
);

test('a call without text rings only when it was tapped, and reopens no older target', async () => {
  await start();
  await tap('patient');
  await after(NavigationService.back);
  backEnd.received = [];
  expect(await tap('call', false)).toBe('PatientsList');
  expect(await tap('call')).toBe('ReceivedCall');
  expect(backEnd.names()).not.toContain(PATIENT);
});

test('the notification of a call that is long over asks before it calls everybody again', async () => {
  await start();
  const sentAt = Date.now() - 9 * HOUR;
  expect(await after(() => onNotification({ data: TAPS.call, sentAt }, true))).toBe('ReceivedCall');
  expect(screen.getByLabelText('Rappeler')).toBeTruthy();
});

test('a target waits, unread, until the terms of use are accepted', async () => {
  await start(false);
  await tap('chat');
  await after(() => store.dispatch(notificationStep.start({} as never)));
  expect(backEnd.received).toEqual([]);
  expect(await after(() => store.dispatch(respectCGU()))).toBe('Conversation');
});

test.each(['Annuler', 'Ouvrir'])(
  'a notification opens in the name of its owner; over a form for a colleague, once he has pressed "%s"',
  async (choice) => {
    await start();
    backEnd.answers[''] = () => [];
    await after(() => store.dispatch(changePsBoite(8)));
    await tap('patient');
    expect(store.getState()).toMatchObject({ userConnectionInfos: { idTechPsIdentifie: '7' } });
    expect(store.getState().messagerie.idTechPsCible).toBe('7');

    await after(() => store.dispatch(changePsBoite(8)));
    await after(() => NavigationService.navigate({ name: 'AddTask', params: {} }));
    await write('Titre');
    const asked = jest.spyOn(Alert, 'alert').mockReturnValue();
    expect(await tap('chat')).toBe('AddTask');
    const shown = await after(() => asked.mock.lastCall?.[2]?.find(({ text }) => text === choice)?.onPress?.());
    expect([shown, String(store.getState().userConnectionInfos.idTechPsIdentifie)]).toEqual(
      choice === 'Ouvrir' ? ['Conversation', '7'] : ['AddTask', '8'],
    );
  },
);

test.each<[string, string, () => unknown]>([
  ["a colleague's message", 'Ouvrir', () => void store.dispatch(openRow(aRow(2, { idTechPsDelegant: 8 })))],
  ['the account chosen in the drawer', 'Changer', () => store.dispatch(changePsBoite(8))],
])('%s asks before it closes a form of the patient area', async (_, confirm, change) => {
  await start();
  backEnd.answers[''] = () => [];
  await after(() => NavigationService.navigate('Patients'));
  await after(() => NavigationService.navigate({ name: 'AddTask', params: {} }));
  await write('Titre');
  const asked = jest.spyOn(Alert, 'alert').mockReturnValue();
  const answer = (choice: string) => asked.mock.lastCall?.[2]?.find(({ text }) => text === choice)?.onPress?.();
  const getAccount = () => String(store.getState().userConnectionInfos.idTechPsIdentifie);

  await after(change);
  await after(() => answer('Annuler'));
  expect([NavigationService.isOpen('AddTask'), getAccount()]).toEqual([true, '7']);
  await after(change);
  await after(() => answer(confirm));
  expect([NavigationService.isOpen('AddTask'), getAccount()]).toEqual([false, '8']);
});
