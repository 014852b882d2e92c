import { act, screen, within } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteName, Target } from '@/core/navigation/routes';
import { setMainTab } from '@/core/store/globalStatusSlice';
import { enterConversation } from '@/messagerie/conversation/enterConversation';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { backEnd, HELD, PAGE } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected } from '@/testing/startStore';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

/** Texts that are wrong without an answer: "nothing found", and the notice for a screen that can't be drawn. */
const FALSE =
  /aucun.*(à afficher|ce jour|élément|trouvé|délégué|enregistré)|rien à afficher|déjà lié|pas de statut|peut pas être affiché/i;
const WAY_OUT = 'Réessayer';

const onGoBack = () => undefined;

/** The screens that load what they show. The patient's record is open below them. */
const SCREENS: Target[] = [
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
  { name: 'PatientStatusDetail', params: { status: { Id: 3 } } },
  { name: 'AddTask', params: {} },
  {
    name: 'TaskRecipientsList',
    params: { patientId: 1, relatedPatients: [], userList: [], userListName: 'Destinataires', onGoBack },
  },
  { name: 'AgendaEvent', params: { eventId: 4 } },
  { name: 'AgendaNewEvent', params: {} },
  { name: 'AgendaEditEvent', params: { event: { Id: 4 } } },
  { name: 'AddManuallyUser', params: { habilitations: [] } },
  { name: 'PopupEditHabilitation', params: { habilitation: { Id: 6 }, listHab: [] } },
  { name: 'PatientWorkList', params: { worklistId: 8 } },
  { name: 'ProfilContactEdit', params: { userProfile: { FullName: 'Dr Brume', Login: 'brume' }, isReferent: false } },
];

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
    if (!failed.includes(WAY_OUT)) faults.push(`${name}: no way to try again`);
  };

  await check('DetailPatient', () => store.dispatch(openPatientRecord({ Id: 1, LastName: 'ROSEAU' })));
  for (const target of SCREENS) {
    await check(typeof target === 'string' ? target : target.name, () => NavigationService.navigate(target));
    act(() => NavigationService.back());
  }
  await check('BoiteReception', () => NavigationService.navigate('BoiteReception'));
  await check('Conversation', () => store.dispatch(enterConversation(aRow())));
  expect(faults).toEqual([]);
}, 120000);
