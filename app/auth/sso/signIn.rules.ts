import type { Liens } from '@/core/config/environments/types';

/** The sign-in page opens this address to check that a person is typing. */
const WEB_SEARCH = 'https://www.recherche-web.example/';
/** The national wallet of health professionals. */
const WALLET = 'https://portefeuille-sante.example/auth';
const CAS_CALLBACK = 'https://authentification.kestral.example/connect/signin-cas';

export type SignInLinks = Pick<Liens, 'BASE_ADDRESS' | 'BASE_AUTHENT_URL' | 'MOBILE_AUTHENTICATION'>;

export interface SignInTokens {
  accessToken: string;
  /** The token as it stands in an address, not decoded. */
  idToken: string;
}

const readOrigin = (address: string | undefined) =>
  address && URL.canParse(address) ? new URL(address).origin : undefined;

/** Whether a page may give tokens to the app: any other page could pass those of somebody else's account. */
export function givesTokens(page: string, links: SignInLinks): boolean {
  const origin = readOrigin(page);
  const known = [links.MOBILE_AUTHENTICATION, links.BASE_ADDRESS, links.BASE_AUTHENT_URL];
  return origin !== undefined && known.some((address) => readOrigin(address) === origin);
}

/** The tokens at the end of an address. */
export function readAddressTokens(address: string): SignInTokens | undefined {
  if (!address.includes('#id_token=')) return undefined;
  const [, idToken] = /id_token=(.+)&access_token/.exec(address) ?? [];
  const [, accessToken] = /access_token=(.+)&token_type/.exec(address) ?? [];
  return idToken && accessToken ? { accessToken, idToken } : undefined;
}

/** The tokens in a message that a page posts; undefined for its other messages, which don't concern the app. */
export function readPostedTokens(text: string): SignInTokens | undefined {
  try {
    const { access_token, id_token } = JSON.parse(text) as Record<string, unknown>;
    if (typeof access_token !== 'string' || typeof id_token !== 'string' || !access_token || !id_token)
      return undefined;
    return { accessToken: access_token, idToken: encodeURIComponent(id_token) };
  } catch {
    return undefined;
  }
}

export const isSignInPage = (address: string, { BASE_AUTHENT_URL }: SignInLinks) =>
  address.startsWith(`${BASE_AUTHENT_URL}/authentification`);

export const isCasCallback = (address: string) => address.includes(CAS_CALLBACK);

/** Where a page of the sign-in opens: inside the app, inside with a way back to the start ("detour"), or outside. */
export function placeOf(address: string, hasSignInPage: boolean, links: SignInLinks): 'inside' | 'detour' | 'outside' {
  if (!address.startsWith('http') || !hasSignInPage || isSignInPage(address, links)) return 'inside';
  if (links.BASE_ADDRESS && address.startsWith(links.BASE_ADDRESS)) return 'inside';
  if (address.startsWith(WEB_SEARCH) || address.includes('qorbsso') || address.includes('signin-cas')) return 'inside';
  return address.includes('auth/realms/gateway') || address.includes(WALLET) ? 'detour' : 'outside';
}
