import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { loadWidgetList } from '@/auth/portail/portailActions';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteName, Target } from '@/core/navigation/routes';
import { setMainTab } from '@/core/store/globalStatusSlice';
import { NOUVELLE_CONVERSATION } from '@/core/workflowTypes';
import { enterConversation } from '@/messagerie/conversation/enterConversation';
import { startWorkflow } from '@/messagerie/workflow/workflowActions';
import type { AlertCategory } from '@/nimbra/user/user.types';
import { setPatientInEvent } from '@/nimbra/agenda/agendaSlice';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { NO_RIGHTS_ON_FILE, setUserRights, setUserRightsOnPatientFile } from '@/nimbra/user/connectedUserInfosSlice';
import type { Patient } from '@/nimbra/services/PatientService.types';
import type { RightsOnFile } from '@/nimbra/user/rights.types';
import { backEnd, HELD, PAGE } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected } from '@/testing/startStore';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

/** Texts that are wrong without an answer: "nothing found", and the notice for a screen that can't be drawn. */
const FALSE =
  /aucun.*(à afficher|ce jour|élément|trouvé|délégué|enregistré|ne correspond|encore été associé)|rien à afficher|déjà lié|pas (de statut|de .* à afficher|défini)|retrouverez|peut pas être affiché/i;
const WAY_OUT = /Réessayer|Appuyer pour recharger/;

const onGoBack = () => undefined;
const USER = { Id: 12, FullName: 'Dr Brume' };

const ON_FILE: RightsOnFile = {
  CanAccessEditPatient: true,
  CanManagePatientNotes: true,
  CanModifyPatients: true,
  CanSeePatientHabilitation: true,
  CanSeePatientStatus: true,
};

/** The screens that load what they show. The patient's record is open below them. */
const SCREENS: Target[] = [
  { name: 'AddNote', params: {} },
  'FileActive',
  'ChoixTypePiece',
  { name: 'UserGroupEdit', params: { userGroupMemberIds: [12] } },
  { name: 'WorkListEdit', params: {} },
  { name: 'StructureHabilitation', params: { line: { Id: 6, UserId: 12 } } },
  {
    name: 'NotificationCategory',
    params: { FromList: { AlertCategoryId: 2, notifTemp: [] as unknown } as AlertCategory, isPersonneMorale: false },
  },
  {
    name: 'PatientInEvent',
    params: { type: { Id: 1, AllowPatientRdvNotification: true, StepTypes: [{ Id: 3 }] }, selectedPrograms: [] },
  },
  'AddMedicalTheme',
  'HistoryStatus',
  'Task',
  'Agenda',
  'ChangeHabilitations',
  'UserGroups',
  'WorkList',
  'Profil',
  { name: 'ReportDeath', params: {} },
  { name: 'AddForm', params: {} },
  { name: 'FormDisplay', params: { form: { Id: 5 } } },
  { name: 'FormDisplay', params: { form: { Id: 6 }, idPatient: 1, isGridview: true } },
  { name: 'PatientStatusDetail', params: { status: { Id: 3, Type: { Id: 2 } } } },
  { name: 'AddTask', params: {} },
  { name: 'AddTask', params: { task: { Id: 4, PatientId: 1, FileKey: 'avis' } } },
  {
    name: 'TaskRecipientsList',
    params: { relatedPatients: [], userList: [], userListName: 'Destinataires', onGoBack },
  },
  {
    name: 'TaskRecipientsList',
    params: { patientId: 1, relatedPatients: [], userList: [], userListName: 'Destinataires', onGoBack },
  },
  { name: 'AgendaEvent', params: { eventId: 4 } },
  { name: 'AgendaNewEvent', params: {} },
  { name: 'AgendaEditEvent', params: { event: { Id: 4 } } },
  { name: 'AddManuallyUser', params: { habilitations: [] } },
  {
    name: 'AddManuallyUser',
    params: { habilitations: [], habilitation: { Id: 7, FreeUser: { IsProfessionnel: true } } },
  },
  { name: 'PopupEditHabilitation', params: { habilitation: { Id: 6 }, listHab: [] } },
  { name: 'PopupEditHabilitation', params: { habilitation: { Id: 8, UserId: 12, User: USER }, listHab: [] } },
  { name: 'PatientWorkList', params: { worklistId: 8 } },
  { name: 'ProfilContactEdit', params: { isReferent: true } },
];

const PATIENT: Patient = { Id: 1, LastName: 'ROSEAU', Phones: [{ Id: 2 }] };

const wait = () => act(() => settle());

function readScreen(name: RouteName): string {
  const [route] = screen.getAllByTestId(`route-${name}`).slice(-1);
  const texts = within(route).queryAllByText(/./, { includeHiddenElements: true });
  return texts.map(({ props }) => [props.children].flat().join('')).join('\n');
}

test('a screen whose requests wait, or are answered with a page, claims nothing and offers to try again', async () => {
  const store = startConnected();
  store.dispatch(setMainTab('Patients'));
  backEnd.answers[''] = () => HELD;
  renderNavigator(store);
  const faults: string[] = [];
  const check = async (name: RouteName, open: () => unknown) => {
    act(() => void open());
    await wait();
    const waiting = readScreen(name);
    while (backEnd.held.length > 0) {
      for (const question of backEnd.held.splice(0)) question.answer(PAGE);
      await wait();
    }
    const failed = readScreen(name);
    for (const text of [waiting, failed])
      faults.push(...(FALSE.exec(text)?.slice(0, 1) ?? []).map((one) => `${name}: ${one}`));
    if (!WAY_OUT.test(failed)) faults.push(`${name}: no way to try again`);
  };

  await check('DetailPatient', () => store.dispatch(openPatientRecord(PATIENT)));
  store.dispatch(setUserRights({ CanAccessPatientSearch: true, CanSendNotifForPatientFromEvent: true }));
  await check('DetailPatient', () =>
    store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile: ON_FILE })),
  );
  store.dispatch(setPatientInEvent({ Id: 1 } as never));
  for (const target of SCREENS) {
    await check(typeof target === 'string' ? target : target.name, () => NavigationService.navigate(target));
    act(() => NavigationService.back());
    await act(() => settle(1000));
  }
  act(() => NavigationService.navigate({ name: 'ChangeInformations', params: {} }));
  await check('ChangeInformations', () => fireEvent.press(screen.getByText('Coordonnées')));
  await check('PatientsList', () => NavigationService.navigate('PatientsList'));
  await check('Portail', () => {
    NavigationService.navigate('Portail');
    void store.dispatch(loadWidgetList());
  });
  await check('BoiteReception', () => NavigationService.navigate('BoiteReception'));
  await check('EchangePatient', () => store.dispatch(enterConversation(aRow(2, { type: 'EchangePatient' }))));
  await check('MSS', () => store.dispatch(enterConversation(aRow(3, { type: 'MSS', source: 'MSS' }))));
  await check('Conversation', () => store.dispatch(enterConversation(aRow())));
  await check('ChoixDestinataires', () => NavigationService.navigate('ChoixDestinataires'));
  act(() => NavigationService.back());
  await check('FinalisationExpertise', () => NavigationService.navigate('FinalisationExpertise'));
  act(() => void store.dispatch(startWorkflow({ type: NOUVELLE_CONVERSATION })));
  await check('ModuleRecherchePS', () => NavigationService.navigate('ModuleRecherchePS'));
  act(() => NavigationService.back());
  await check('ChoixPatient', () => NavigationService.navigate('ChoixPatient'));
  expect(faults).toEqual([]);
}, 120000);

test.each<[RouteName, string, string]>([
  ['PatientsList', 'GetConnectedUserRights', 'Vos droits n’ont pas pu être chargés.'],
  ['DetailPatient', 'Attachment/GetAllCategories', 'Les catégories n’ont pas pu être chargées.'],
  ['FinalisationExpertise', 'niveaux-facturation', 'Les niveaux de facturation n’ont pas pu être chargés.'],
])(
  '%s says that %s alone has failed, and asks it again',
  async (name, request, notice) => {
    const store = startConnected();
    store.dispatch(setMainTab('Patients'));
    backEnd.answers[request] = () => PAGE;
    renderNavigator(store);
    await wait();
    act(() => {
      if (name === 'DetailPatient') store.dispatch(openPatientRecord(PATIENT));
      if (name === 'FinalisationExpertise') void store.dispatch(enterConversation(aRow()));
      if (name !== 'DetailPatient') NavigationService.navigate(name as Target);
    });
    await wait();
    const find = (text: string) => screen.queryAllByText(text, { includeHiddenElements: true });
    expect(find(notice)).toHaveLength(1);
    backEnd.answers[request] = () => [];
    for (const button of find('Réessayer')) fireEvent.press(button);
    await wait();
    expect(find(notice)).toHaveLength(0);
  },
  60000,
);
