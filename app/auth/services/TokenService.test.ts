/** @jest-environment node */
import { getAppConfig } from '@/core/config/appConfig';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { links } from '@/platform/links';
import { backEnd, HELD } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { isUnderAddress } from './isUnderAddress';
import { TokenService } from './TokenService';

jest.mock('@/platform/links', () => ({
  links: { open: jest.fn(), openInAppBrowser: jest.fn(), isInAppBrowserAvailable: jest.fn() },
}));

const [app] = getAppConfig().envAPPS_TO_ARTEFACT ?? [];

let store: ReturnType<typeof startConnected>;

beforeEach(() => {
  jest.clearAllMocks();
  store = startConnected();
  backEnd.answers.GenerateWebToken = () => ({
    Status: 'AuthenticationSuccess',
    ArtefactId: 'a-1',
    AuthenticationUrl: 'https://entree.example/?a=a-1',
  });
});

test.each([
  ['https://partner.example/', 'https://partner.example', true],
  ['https://partner.example/RCPirc?x=1', 'https://partner.example/rcp', true],
  ['HTTPS://Partner.example/rcp', 'https://partner.example/rcp', true],
  ['https://partner.example/autre', 'https://partner.example/rcp', false],
  ['https://partner.example.evil.test/', 'https://partner.example', false],
  ['https://partner.example@evil.test/', 'https://partner.example', false],
  ['https://moi@partner.example/', 'https://partner.example', false],
  ['https://partner.example:8443/', 'https://partner.example', false],
  ['http://partner.example/', 'https://partner.example', false],
  ['partner.example/', 'https://partner.example', false],
])('%s is under %s: %s', (address, root, expected) => {
  expect(isUnderAddress(address, root)).toBe(expected);
});

test('a page of a partner opens signed in, any other one as it is', async () => {
  await TokenService.openLinkWithTokenIfNeeded(`${app.toUpperCase()}/page`);
  expect(links.open).toHaveBeenLastCalledWith('https://entree.example/?a=a-1');
  expect(backEnd.received[0].body).toMatchObject({ targetApplicationUrl: `${app.toUpperCase()}/page` });

  await TokenService.openLinkWithTokenIfNeeded('https://ailleurs.example/');
  await TokenService.openLinkWithTokenIfNeeded(app, false);
  expect(links.open).toHaveBeenLastCalledWith(app);
  expect(backEnd.received).toHaveLength(1);
});

const ELSEWHERE = 'https://ailleurs.example/';

test.each([
  ['opens the bare page for a user with one account', 1, app, [[app]]],
  ['opens nothing where the browser may have the session of another account', 2, app, []],
  ['opens the page of another site for everybody', 2, ELSEWHERE, [[ELSEWHERE]]],
])('a refused token %s, and the caller hears of it', async (_, accounts, page, opened) => {
  const { listeDelegants } = store.getState().userConnectionInfos;
  store.dispatch(setUserConnectionInfos({ listeDelegants: listeDelegants.slice(0, accounts) }));
  backEnd.answers.GenerateWebToken = () => ({ Status: 'Refused', Description: 'compte suspendu' });
  const refusal = "Echec lors de l'authentification portail : compte suspendu";
  await expect(TokenService.openLinkWithTokenIfNeeded(page, true)).rejects.toThrow(refusal);
  expect(jest.mocked(links.open).mock.calls).toEqual(opened);
  await expect(TokenService.generatePortailToken()).rejects.toThrow(refusal);
  expect(await TokenService.getLinkWithToken(app)).toBe(app);
});

test('the system opens what the browser of the app can not', async () => {
  jest.mocked(links.isInAppBrowserAvailable).mockResolvedValue(true);
  jest.mocked(links.openInAppBrowser).mockRejectedValueOnce(new Error('closed'));
  await TokenService.openLinkInAppBrowser('https://ailleurs.example/');
  expect(links.open).toHaveBeenCalledWith('https://ailleurs.example/');
});

test('a token that comes after the logout opens nothing', async () => {
  const { GenerateWebToken } = backEnd.answers;
  backEnd.answers.GenerateWebToken = () => HELD;
  const opening = TokenService.openLinkWithTokenIfNeeded(app);
  await settle();
  store.dispatch({ type: 'USER_LOGOUT' });
  const question = backEnd.take('GenerateWebToken');
  question.answer(GenerateWebToken(question));
  await opening;
  expect(links.open).not.toHaveBeenCalled();
});
