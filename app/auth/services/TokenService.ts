import { Api } from '@/api/legacy/Api';
import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { type AccountId, isSameId } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { links } from '@/platform/links';
import { logError, logWarning } from '@/platform/log';
import { isOnServerOf, isUnderAddress } from './isUnderAddress';

export interface WebTokenResult {
  /** "AuthenticationSuccess" when the token was granted. */
  Status: string;
  ArtefactId?: string;
  /** This address signs the user in and leads to the page that was asked for. */
  AuthenticationUrl?: string;
  /** Why the token was refused. */
  Description?: string;
}

const { baseAddress, liens, envAPPS_TO_ARTEFACT = [] } = getAppConfig();

const TOOLBAR_COLOR = '#6200EE';

const isGranted = (result: WebTokenResult | undefined) => result?.Status === 'AuthenticationSuccess';
const refusal = (result: WebTokenResult | undefined) =>
  new Error(`Echec lors de l'authentification portail : ${result?.Description}`);

async function openInApp(url: string): Promise<boolean> {
  if (!(await links.isInAppBrowserAvailable())) return false;
  try {
    await links.openInAppBrowser(url, TOOLBAR_COLOR);
    return true;
  } catch (error) {
    logError('openInAppBrowser', error);
    return false;
  }
}

type Open = (address: string) => Promise<unknown>;

/**
 * Whether the browser may still show this page to another account for which the user acts. Only the region's own pages
 * know these accounts.
 */
function mayBeSignedInOtherwise(url: string): boolean {
  const { idTechPs: own, listeDelegants } = store.getState().userConnectionInfos;
  const isOfRegion = isOnServerOf(url, [...envAPPS_TO_ARTEFACT, ...Object.values(liens)]);
  return isOfRegion && listeDelegants.some(({ idTechPs }) => !isSameId(idTechPs, own));
}

/**
 * Opens a page, with a web token if it needs one. If the token is refused, the promise is rejected, and the page opens
 * without it only if it can't be signed in for somebody else.
 */
async function openWithTokenIfNeeded(
  url: string,
  needsToken: boolean | undefined,
  open: Open,
  account?: AccountId | null,
): Promise<unknown> {
  const isTokenNeeded = needsToken ?? envAPPS_TO_ARTEFACT.some((app) => isUnderAddress(url, app));
  if (!isVorne || !isTokenNeeded) return open(url);

  const connection = visitConnection();
  const result = await TokenService.generateToken(url, account);
  // After a logout the page would open in the name of somebody who has left.
  if (!connection.isCurrent()) return undefined;
  if (result && isGranted(result) && result.AuthenticationUrl) return open(result.AuthenticationUrl);
  if (!mayBeSignedInOtherwise(url)) await open(url);
  logWarning('web token refused', { status: result?.Status });
  throw refusal(result);
}

/**
 * Opens the region's web pages. In VORNE each opens signed in, with a web token of its own, for the given account or
 * the one acted for.
 */
export const TokenService = {
  async generateToken(targetApplicationUrl: string, account?: AccountId | null): Promise<WebTokenResult | undefined> {
    if (!isVorne) return undefined;
    const service = baseAddress.tokenAccessService ?? '';
    return Api.post<WebTokenResult>(service, 'GenerateWebToken', { targetApplicationUrl }, account);
  },

  async generatePortailToken(): Promise<string | undefined> {
    if (!isVorne) return undefined;
    const result = await TokenService.generateToken(liens.MON_PORTAIL ?? '');
    if (!isGranted(result) || !result?.ArtefactId) throw refusal(result);
    return result.ArtefactId;
  },

  openLinkWithTokenIfNeeded: (url: string, needsToken?: boolean, account?: AccountId | null) =>
    openWithTokenIfNeeded(url, needsToken, links.open, account),

  openLinkInAppWithTokenIfNeeded: (url: string, needsToken?: boolean) =>
    openWithTokenIfNeeded(url, needsToken, TokenService.openLinkInAppBrowser),

  async getLinkWithToken(url = '', account?: AccountId | null): Promise<string> {
    if (!isVorne) return url;
    const result = await TokenService.generateToken(url, account);
    return (isGranted(result) && result?.AuthenticationUrl) || url;
  },

  /** Never fails: false when the page didn't open. On a phone it may settle only once the page is closed. */
  async openLinkInAppBrowser(url: string): Promise<boolean> {
    try {
      if (!(await openInApp(url))) await links.open(url);
      return true;
    } catch (error) {
      logError('openLinkInAppBrowser', error);
      return false;
    }
  },
};
