import { act, fireEvent, screen } from '@testing-library/react-native';

import { onNotification } from '@/auth/notifications/onNotification';
import { showActionSheet } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget, Target } from '@/core/navigation/routes';
import { setActionSheetParams } from '@/core/store/eventSlice';
import type { AppDispatch } from '@/core/store/storeReference';
import { setCanAccessRSP, setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { startTeleconsultation } from '@/messagerie/visio/startTeleconsultation';
import { removeFromCircle } from '@/nimbra/careCircle/removeFromCircle';
import { goToDetailPatient, goToTask } from '@/nimbra/notifications/redirections';
import { closePatientRecord, openPatientRecord } from '@/nimbra/patient/patientVisit';
import type { PatientSubmit } from '@/nimbra/patient/useOpenPatient';
import type { Patient } from '@/nimbra/services/PatientService.types';
import { alert } from '@/platform/alert';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected } from '@/testing/startStore';
import { templates } from '@/treviaform';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));

const { field, singleStep } = templates;

let store: ReturnType<typeof startConnected>;

/** Does something, lets its answers arrive, and gives the route that is then shown. */
async function after(change: () => unknown): Promise<string> {
  await act(async () => void change());
  await act(() => settle(1000));
  return NavigationService.getCurrentRoute();
}

const run = (action: Parameters<AppDispatch>[0]) => after(() => store.dispatch(action));
const open = (target: Target) => after(() => NavigationService.navigate(target));
const goBack = () => after(NavigationService.back);
const write = (label: string, text: string) => after(() => fireEvent.changeText(screen.getByLabelText(label), text));
const press = (name: string | RegExp) => after(() => fireEvent.press(screen.getByRole('button', { name })));

const aTask = (Id: number) => ({ Id, Label: `Tâche ${Id}`, Status: 0, AlertLevel: 1, Receivers: [] });

beforeEach(async () => {
  store = startConnected();
  backEnd.answers = {
    '': () => HELD,
    GetUserRightsOnPatient: () => ({ CanSeeAlerts: true }),
    GetUserStepTypeRightsOnPatient: () => [],
    GetUserFAttachmentRightsOnPatient: () => [],
    GetPatientStepAlertTypeByType: () => [],
    GetActionListByKey: () => [],
    GetUserById: () => ({ Id: 7, FullName: 'Dr Brume' }),
    GetPatientStepAlertById: () => aTask(2),
    GetAllActiveEvenementTypes: () => [{ Code: 'RDV', Label: 'Rendez-vous' }],
    GetAllEvenementTypes: () => [],
    SearchAlertsForDashboard: () => ({ Alerts: [{ Alert: aTask(3), Status: 0 }], Count: 1 }),
  };
  renderNavigator(store);
  await run(openPatientRecord({ Id: 5, FullName: 'Lou' } as Patient));
});

const saveNote = async () => {
  await open({ name: 'AddNote', params: {} });
  await write('Note personnalisée', 'À jeun');
  await press('Valider');
};
const closeEvent = async () => {
  const event = { Id: 9, DateDebut: '2030-04-03T10:00:00Z' };
  backEnd.answers.GetEvenementById = () => event;
  await open({ name: 'AgendaEvent', params: { eventId: 9 } });
  await open({ name: 'AgendaEditEvent', params: { event } });
  await press('Clôturer');
};

test.each([
  ['a note', saveNote, 'CreatePatientNewsCahierLiaison'],
  ['an event, with its details', closeEvent, 'CloseOrOpenEvenement'],
])('%s closes behind the screen that covers it when its answer comes', async (_, save, request) => {
  await save();
  expect(await run(goToTask(2))).toBe('AddTask');
  expect(await after(() => backEnd.take(request).answer({ Id: 1 }))).toBe('AddTask');
  expect([await goBack(), await goBack()]).toEqual(['Task', 'DetailPatient']);
});

test('whoever leaves a note that is still being sent is asked first, as it may fail', async () => {
  await saveNote();
  expect(await goBack()).toBe('AddNote');
  const asked = store.getState().event.actionSheetParams;
  expect(asked?.title).toMatch(/^L’envoi n’est pas terminé/);
  await after(() => backEnd.take('CreatePatientNewsCahierLiaison').answer(new Refusal()));
  expect(store.getState().event.actionSheetParams).toBeNull();
  expect(await after(() => asked?.callback())).toBe('AddNote');
  expect(screen.getByLabelText('Note personnalisée')).toHaveDisplayValue('À jeun');

  await press('Valider');
  await goBack();
  expect(await after(() => store.getState().event.actionSheetParams?.callback())).toBe('DetailPatient');
});

test.each([
  ['patient', () => openPatientRecord({ Id: 6, FullName: 'Ada' } as Patient)],
  ['account', () => setUserAgirAuNomDe(8)],
])(
  'once the user has chosen another %s, a note that is still being sent closes without a question',
  async (_, choose) => {
    await saveNote();
    await run(choose());
    expect(NavigationService.isOpen('AddNote')).toBe(false);
    expect(store.getState().event.actionSheetParams).toBeNull();
  },
);

test('the patient list stays open below the contacts of an account that the user no longer acts for', async () => {
  await open('Profil');
  await open({ name: 'ProfilContactEdit', params: { isReferent: true } });
  await run(setUserAgirAuNomDe(8));
  expect([NavigationService.isOpen('PatientsList'), NavigationService.isOpen('Profil')]).toEqual([true, false]);
});

test('a task opened from the list that a notification has shown leaves the one being written alone', async () => {
  await open({ name: 'AddTask', params: {} });
  await write('Titre', 'Première');
  await press(/^Destinataires/);
  await run(goToTask(2));
  expect(await goBack()).toBe('Task');
  expect(await after(() => fireEvent.press(screen.getByText('Tâche 3')))).toBe('AddTask');
  expect([await goBack(), await goBack(), await goBack()]).toEqual(['Task', 'TaskRecipientsList', 'AddTask']);
  expect(screen.getByLabelText('Titre')).toHaveDisplayValue('Première');
});

/** Begins a task, over which a notification opens a patient's record. */
async function interruptTask(): Promise<void> {
  backEnd.answers.GetPatientSearchByPatientId = () => ({ Id: 6, FullName: 'Ada' });
  await run(closePatientRecord());
  await open({ name: 'AddTask', params: {} });
  await write('Titre', 'Première');
  expect(await run(goToDetailPatient(6))).toBe('DetailPatient');
}

test('who loses access to a record finds the task again that its notification has interrupted', async () => {
  await interruptTask();
  const own = { Id: 1, UserId: Number(store.getState().userConnectionInfos.idTechPs) };
  const submit: PatientSubmit = async ({ onDone }) => {
    await onDone?.({} as never);
    return true;
  };
  expect(await run(removeFromCircle(own, submit))).toBe('AddTask');
  expect(screen.getByLabelText('Titre')).toHaveDisplayValue('Première');
});

test('a record that is refused twice leaves the task that was written in between', async () => {
  await run(closePatientRecord());
  backEnd.answers.GetPatientSearchByPatientId = () => new Refusal();
  expect(await run(goToDetailPatient(6))).toBe('NotFound');
  await run(goToTask(2));
  await write('Titre', 'Première');
  expect(await run(goToDetailPatient(6))).toBe('NotFound');
  expect(await goBack()).toBe('AddTask');
  expect(screen.getByLabelText('Titre')).toHaveDisplayValue('Première');
});

test('a notified record asks only before it closes a form, and else opens above it', async () => {
  await interruptTask();
  expect(alert).not.toHaveBeenCalled();
  await press('Nouveau');
  expect(await press('Ajouter une tâche')).toBe('AddTask');
  await write('Titre', 'Deuxième');
  expect(await run(goToDetailPatient(6))).toBe('AddTask');
  expect(alert).toHaveBeenCalled();
  await goBack();
  expect([await confirm(), await goBack()]).toEqual(['DetailPatient', 'AddTask']);
  expect(screen.getByLabelText('Titre')).toHaveDisplayValue('Première');
});

test("the patient of an event isn't taken for that of another event, edited in a record that interrupted it", async () => {
  const edit = (Id: number, LastName: string): RouteTarget => ({
    name: 'AgendaEditEvent',
    params: { event: { Id, Patients: [{ Id, LastName }] } },
  });
  backEnd.answers.GetPatientSearchByPatientId = () => ({ Id: 6, FullName: 'Ada' });
  await run(closePatientRecord());
  await open(edit(8, 'ROSEAU'));
  await press(/ROSEAU/);
  await write('Commentaire', 'À jeun');
  expect(await run(goToDetailPatient(6))).toBe('DetailPatient');
  await after(() => NavigationService.push(edit(9, 'TILLEUL')));
  await press(/TILLEUL/);
  expect([await goBack(), await goBack(), await goBack()]).toEqual([
    'AgendaEditEvent',
    'DetailPatient',
    'AgendaEditEvent',
  ]);
  await press(/ROSEAU/);
  expect(screen.getByLabelText('Commentaire')).toHaveDisplayValue('À jeun');
});

test('a status saved above another one leaves what was typed there', async () => {
  const [current, former] = [5, 4].map((Id) => ({
    Id,
    AffectedUser: { Id: 10, DisplayName: 'Réseau' },
    Type: { Id: 2 },
    StartDate: '2025-04-03T00:00:00',
  }));
  backEnd.answers = {
    ...backEnd.answers,
    CreateAndUpdatePatientStatus: () => ({ Id: 4 }),
    GetAllEnabledPatientStatusTypes: () => [{ Id: 2, Code: 'ACTIF', Label: 'Actif' }],
    GetPatientStatusesForHistoric: () => [current, former],
  };
  const openStatus = (status: object) =>
    after(() => NavigationService.push({ name: 'PatientStatusDetail', params: { status } }));
  await openStatus(current);
  await write('Commentaire', 'Fin du suivi');
  await press("Accéder à l'historique");
  await openStatus(former);
  await write('Commentaire', 'Suivi terminé');
  await press("Accéder à l'historique");
  expect(await goBack()).toBe('PatientStatusDetail');
  expect(screen.getByLabelText('Commentaire')).toHaveDisplayValue('Suivi terminé');
  expect(await press('Valider')).toBe('HistoryStatus');
  expect(getQuestion()).toBeNull();
  expect(await goBack()).toBe('PatientStatusDetail');
  expect(screen.getByLabelText('Commentaire')).toHaveDisplayValue('Fin du suivi');
  await press('Valider');
  expect(NavigationService.getCurrentRoute()).toBe('DetailPatient');

  // Nothing was typed in the first one: there is nothing to stay for.
  await openStatus(current);
  await press("Accéder à l'historique");
  await openStatus(former);
  await write('Commentaire', 'Suivi repris');
  expect(await press('Valider')).toBe('DetailPatient');
});

const typeInto = (label: string) => () => write(label, 'À jeun');
const chooseType = () => after(() => fireEvent(screen.getByLabelText(/^Type d'événement/), 'returnSelected', 'RDV'));
const beginEvent = async () => {
  await chooseType();
  await write("Titre de l'événement", 'À jeun');
};
const AN_EVENT = { Id: 9, Label: 'Visite', DateDebut: '2030-05-06T10:00:00', DateFin: '2030-05-06T10:30:00' };
const A_CREATION = { patientInCreation: { Sexe: 'F' }, listPatientVigilance: [], onGoBack: () => undefined };

const A_SERIES = { DateDebut: AN_EVENT.DateDebut, onGoBack: () => undefined };
const chooseSeries = () => after(() => fireEvent(screen.getByLabelText(/^Type de récurrence/), 'returnSelected', 1));

const getQuestion = () => store.getState().event.actionSheetParams;
const confirm = () =>
  after(() => {
    getQuestion()?.callback();
    store.dispatch(setActionSheetParams(null));
  });

const aFilledForm = () => ({
  Id: 3,
  PatientId: 5,
  State: 'ENCOURS',
  WorkflowInstance: singleStep([field('motif', 'text', 'Motif')]),
});
const formTarget = (isGridview: boolean): RouteTarget => ({
  name: 'FormDisplay',
  params: { form: { Id: 3, PatientId: 5 }, idPatient: 5, returnToMessagerie: false, isGridview },
});
const typeIntoGrid = async () => {
  await press(/^Pesée/);
  await write('Motif', 'À jeun');
};

const changeAccount = () => run(setUserAgirAuNomDe(8));
const saveFormWith = (button: string) => async () => {
  await press(button);
  await confirm();
};

test.each<[string, RouteTarget, () => Promise<unknown>, close: () => Promise<unknown>]>([
  ['a note', { name: 'AddNote', params: {} }, typeInto('Note personnalisée'), () => press('Valider')],
  ['a form', formTarget(false), typeInto('Motif'), saveFormWith('Enregistrer')],
  ['a grid of forms', formTarget(true), typeIntoGrid, saveFormWith('Sauver')],
  ['a task', { name: 'AddTask', params: {} }, typeInto('Titre'), changeAccount],
  ['a document', { name: 'AddDocument', params: { edit: 0 } }, typeInto('Commentaire'), changeAccount],
  ['a hospital stay', { name: 'AddHospit', params: {} }, typeInto('Commentaire'), changeAccount],
  ['an identity', { name: 'ChangeInformations', params: {} }, typeInto('Prénom utilisé'), changeAccount],
  ['a death', { name: 'ReportDeath', params: {} }, typeInto('Ville'), changeAccount],
  ['a member', { name: 'AddManuallyUser', params: { habilitations: [] } }, typeInto('Nom*'), changeAccount],
  ['a group', { name: 'UserGroupEdit', params: {} }, typeInto('Nom du groupe *'), changeAccount],
  ['a work list', { name: 'WorkListEdit', params: {} }, typeInto('Nom de la liste *'), changeAccount],
  ['an invitation', { name: 'InvitationColleague' }, typeInto('Prénom et nom'), changeAccount],
  ['a new event', { name: 'AgendaNewEvent', params: {} }, beginEvent, changeAccount],
  [
    'an event',
    { name: 'AgendaEditEvent', params: { event: AN_EVENT } },
    typeInto("Titre de l'événement"),
    changeAccount,
  ],
  ['the identity of a new patient', { name: 'SearchVigilance' }, typeInto('Nom de naissance *'), changeAccount],
  ['a new patient', { name: 'NewPatient', params: A_CREATION }, typeInto('Prénom utilisé'), changeAccount],
  ['a series of events', { name: 'CreateReccurence', params: A_SERIES }, chooseSeries, () => press('Valider')],
])('"Retour" and a notified record ask before they throw away %s, and only then', async (_, target, type, close) => {
  backEnd.answers = {
    ...backEnd.answers,
    GetPatientStepWorkflow: aFilledForm,
    GetPatientStepWorkflowList: () => [{ ...aFilledForm(), CurrentStepLabel: 'Pesée' }],
    UpdatePatientStep: () => ({ WorkflowInstanceVersionId: 2 }),
    CreatePatientNewsCahierLiaison: () => ({ Id: 1 }),
    GetPatientSearchByPatientId: () => ({ Id: 6, FullName: 'Ada' }),
  };
  jest.mocked(alert).mockClear();
  await open(target);
  expect(await goBack()).toBe('DetailPatient');

  await open(target);
  await type();
  expect(await run(goToDetailPatient(6))).toBe(target.name);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(await goBack()).toBe(target.name);
  expect(getQuestion()?.title).toMatch(/^Voulez-vous quitter/);
  expect(await confirm()).toBe('DetailPatient');

  await open(target);
  await type();
  await close();
  expect(NavigationService.isOpen(target.name)).toBe(false);
  expect(getQuestion()).toBeNull();
});

test('"Retour" asks nothing about members who were only looked at or changed back', async () => {
  await open({ name: 'WorkListEdit', params: {} });
  await press(/^Membres/);
  expect(await press('Valider')).toBe('WorkListEdit');
  expect(await goBack()).toBe('DetailPatient');

  const members = [8, 9].map((ProfessionalId) => ({ ProfessionalId, IsOwner: true }));
  const choose = (name: string) => after(() => fireEvent.press(screen.getAllByRole('radio', { name })[0]));
  await open({ name: 'WorkListMembers', params: { members, canEdit: true, onGoBack: () => undefined } });
  await choose('Membre');
  expect(await goBack()).toBe('WorkListMembers');
  store.dispatch(setActionSheetParams(null));
  await choose('Propriétaire');
  expect(await goBack()).toBe('DetailPatient');
});

test('"Retour" asks nothing about an event of which only the type was chosen', async () => {
  await open({ name: 'AgendaNewEvent', params: {} });
  await chooseType();
  expect(await goBack()).toBe('DetailPatient');
});

test('"Retour" asks nothing about a conversation of which only the patient is known, from whose record it was begun', async () => {
  await run(setCanAccessRSP(true));
  await press('Nouveau');
  expect(await press('Démarrer une conversation')).toBe('CreateConversation');
  await goBack();
  expect(NavigationService.isOpen('CreateConversation')).toBe(false);
});

const CALL = { data: { type: 'visio', idConversation: '3' }, notification: { body: 'Dr Tisane' } };

test.each<[string, string, () => unknown]>([
  ['a tapped task', 'AddTask', () => store.dispatch(goToTask(2))],
  ['a call', 'ReceivedCall', () => onNotification(CALL, false)],
  ['the link of a teleconsultation', 'ReceivedCall', () => store.dispatch(startTeleconsultation('tc-42', 'p7'))],
])('%s cancels the question that it covers', async (_, route, arrive) => {
  backEnd.answers.StartVisioPs = () => ({ roomName: 'r' });
  const [confirm, cancel] = [jest.fn(), jest.fn()];
  await after(() => showActionSheet('Supprimer', 'Voulez-vous supprimer ce document ?', confirm, cancel));
  expect(await after(arrive)).toBe(route);
  expect(store.getState().event.actionSheetParams).toBeNull();
  expect([confirm.mock.calls, cancel.mock.calls]).toEqual([[], [[]]]);
});
