import { act, fireEvent, screen } from '@testing-library/react-native';

import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { setConfigurationFrontFromServeur } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { alert } from '@/platform/alert';
import { links } from '@/platform/links';
import { vibration } from '@/platform/vibration';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import type { OpenConversation } from '../boites/conversation.types';
import { setConversationDetails } from '../boites/messagerieSlice';
import { openThreadLink } from '../thread/bubbles/openThreadLink';
import { getMeetingAddress } from './meeting.rules';
import { ReceivedCallScreen } from './ReceivedCallScreen';
import { startTeleconsultation } from './startTeleconsultation';
import { startVisioAction } from './visioActions';

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));
jest.unmock('@/platform/alert/glance');

const infos = { jwtToken: 'T', server: 'S', keepAliveRate: 30 };

test.each([
  ['pandalab', 'Dr A', 'join/R1?token=T&name=Dr%20A'],
  ['region', 'Dr A', '?roomName=R1&libelleUser=Dr%20A&tokenVisio=T&server=S&keepAliveRate=30'],
  ['pandalab', 'Lit #2 & Cé, 5%/j', 'join/R1?token=T&name=Lit%20%232%20%26%20C%C3%A9,%205%25/j'],
])('the address of a room of kind %s for %s', (kind, libelle, expected) => {
  expect(getMeetingAddress('https://v/', kind, { ...infos, roomName: 'R1', libelle })).toBe(`https://v/${expected}`);
});

let store: ReturnType<typeof startConnected>;
beforeEach(() => {
  jest.restoreAllMocks();
  store = startConnected();
  store.dispatch(setConfigurationFrontFromServeur({ common: { visio: { type: 'region' } } }));
  backEnd.answers = { 'start-visio': () => 'R1', GetInfosVisio: () => infos };
  jest.spyOn(TokenService, 'openLinkInAppBrowser').mockResolvedValue(true);
  jest.spyOn(NavigationService, 'back');
  jest.spyOn(NavigationService, 'navigate');
  jest.spyOn(vibration, 'start').mockReturnValue();
  jest.spyOn(vibration, 'cancel').mockReturnValue();
});

test('two presses start one call, and a window that is refused is offered on a button', async () => {
  jest.mocked(TokenService.openLinkInAppBrowser).mockResolvedValueOnce(false);
  await Promise.all([store.dispatch(startVisioAction(5)), store.dispatch(startVisioAction(5))]);
  await settle();
  expect(backEnd.names()).toEqual(['start-visio', 'GetInfosVisio']);
  jest
    .mocked(alert)
    .mock.lastCall?.[2]?.find(({ text }) => text === 'Rejoindre')
    ?.onPress?.();
  const [first, second] = jest.mocked(TokenService.openLinkInAppBrowser).mock.calls;
  expect(first[0]).toContain('tokenVisio=T');
  expect(second).toEqual(first);
});

test.each([
  ['that rang here', 5, { idTechPs: '7', emailMSS: 'brume@mss.example' }],
  ['of the open conversation', null, { idTechPs: 8, emailMSS: 'tisane@mss.example' }],
])(
  'a call %s, while one acts for a colleague, is joined in the right name',
  async (_, idConversation, infoPsIdentifie) => {
    store.dispatch(setUserConnectionInfos({ emailMssPsConnecte: 'brume@mss.example' }));
    store.dispatch(setUserAgirAuNomDe(8));
    store.dispatch(setConversationDetails({ idConversation: 6 } as OpenConversation));
    await store.dispatch(startVisioAction(idConversation));
    expect(backEnd.received[0]).toMatchObject({ name: 'start-visio', body: { infoPsIdentifie } });
    expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
  },
);

test.each([
  [getAppConfig().liens.URL_VISIO_WEB, true],
  ['https://portail.example/kelpra/visio.aspx', true],
  ['https://visio.hopital.example/rcp', false],
  ['https://hopital.example/visio/rcp', false],
])('a press on %s in a message calls its members: %s', async (url, isCall) => {
  jest.spyOn(links, 'open').mockResolvedValue();
  store.dispatch(setConversationDetails({ idConversation: 6 } as OpenConversation));
  store.dispatch(openThreadLink(url));
  await settle();
  expect(backEnd.names().includes('start-visio')).toBe(isCall);
  expect(jest.mocked(links.open).mock.calls).toEqual(isCall ? [] : [[url]]);
});

test.each([
  ['Conversation', 0],
  ['ReceivedCall', 1],
] as const)('a call that fails on %s goes back %i times', async (route, steps) => {
  jest.spyOn(NavigationService, 'getCurrentRoute').mockReturnValue(route);
  backEnd.answers.GetInfosVisio = () => new Refusal();
  await store.dispatch(startVisioAction(5));
  expect(NavigationService.back).toHaveBeenCalledTimes(steps);
  expect([store.getState().visio.isLoadingVisio, store.getState().globalStatus.isFetching]).toEqual([false, false]);
});

test.each([
  ['the red button', async () => fireEvent.press(screen.getByLabelText('Refuser')), [['Home']]],
  ['the time-out', () => act(() => settle(30000)), [['Home']]],
  ['the back button', async () => screen.unmount(), []],
])('%s ends the ringing, and nobody is told', async (_name, leave, navigations) => {
  const props = { route: { params: { message: 'Dr Tisane', idConversation: 5 } } } as ScreenProps<'ReceivedCall'>;
  renderWithStore(<ReceivedCallScreen {...props} />, store);
  expect(vibration.start).toHaveBeenCalledWith([1000, 1000], true);
  jest.mocked(vibration.cancel).mockClear();
  // A touch that was meant for the covered screen changes nothing.
  fireEvent.press(screen.getByLabelText('Refuser'), { nativeEvent: { pageX: 20, pageY: 600, timestamp: 1000 } });
  expect(vibration.cancel).not.toHaveBeenCalled();
  await act(() => settle(500));
  await leave();
  expect(vibration.cancel).toHaveBeenCalled();
  expect(jest.mocked(NavigationService.navigate).mock.calls).toEqual(navigations);
  expect(backEnd.names()).toEqual([]);
});

test('a teleconsultation for which the server names no room says so, in place of ringing', async () => {
  await store.dispatch(startTeleconsultation('tc-42', 'p7'));
  expect(NavigationService.navigate).not.toHaveBeenCalled();
  expect(store.getState().event.toastErrorMessage).toMatch(/téléconsultation/);
});

test('a call that is over rings neither here nor at others until the user calls back', async () => {
  const params = { message: 'Dr Tisane', idConversation: 5, isOver: true };
  renderWithStore(<ReceivedCallScreen {...({ route: { params } } as ScreenProps<'ReceivedCall'>)} />, store);
  await act(() => settle(500));
  expect([jest.mocked(vibration.start).mock.calls, backEnd.names()]).toEqual([[], []]);
  fireEvent.press(screen.getByLabelText('Rappeler'));
  await act(() => settle());
  expect(backEnd.names()).toContain('start-visio');
});
