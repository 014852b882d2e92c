import type { IncomingHttpHeaders, OutgoingHttpHeaders } from 'node:http';

/** Headers about a single connection: they aren't passed on. */
const CONNECTION = ['connection', 'keep-alive', 'transfer-encoding', 'upgrade'];
/** Headers in which a browser describes the page that asks: a phone's network layer sends none of them. */
const BROWSER = ['cookie', 'origin', 'referer'];
/** Headers with which a server instructs its own page: they must not apply to the app's page. */
const PAGE = ['set-cookie', 'clear-site-data', 'service-worker-allowed', 'refresh'];

function without(headers: IncomingHttpHeaders, names: string[]): OutgoingHttpHeaders {
  const kept = Object.entries(headers).filter(([name]) => !names.includes(name) && !name.startsWith('sec-fetch-'));
  return Object.fromEntries(kept);
}

/** How headers are changed on the way to a back end and back. */
export interface Translation {
  request(headers: IncomingHttpHeaders): OutgoingHttpHeaders;
  answer(headers: IncomingHttpHeaders, address: URL): OutgoingHttpHeaders;
}

const toCall = ({ protocol, host, pathname, search }: URL) => `/~/${protocol.slice(0, -1)}/${host}${pathname}${search}`;

/** The changes for a request of the app itself. */
export const CALL: Translation = {
  request: (headers) => without(headers, [...CONNECTION, ...BROWSER]),
  answer: ({ location, ...headers }, address) => ({
    ...without(headers, [...CONNECTION, ...PAGE]),
    ...(location === undefined ? {} : { location: toCall(new URL(location, address)) }),
    // The answer is data for the app. If it is opened as a page, it must not act in the app's name.
    'content-security-policy': 'sandbox',
    'x-content-type-options': 'nosniff',
  }),
};

/** Removes cookies set before the last clearing: the browser keeps them under an older mark. */
const readCookies = (cookies: string, mark: string) =>
  cookies.split('; ').flatMap((cookie) => (cookie.startsWith(mark) ? [cookie.slice(mark.length)] : []));

interface PagePlace {
  toServer: (address: string) => string;
  toFrame: (address: string) => string;
  /** Begins the names of the cookies in the browser. */
  cookieMark: string;
}

/** The changes for a back end's page in a frame or a window: the page works as if it were at its real address. */
export function pageTranslation({ toServer, toFrame, cookieMark }: PagePlace) {
  const translation: Translation = {
    request(headers) {
      const kept = without(headers, [...CONNECTION, 'cookie', 'accept-encoding']);
      const cookies = readCookies(headers.cookie ?? '', cookieMark);
      if (cookies.length > 0) kept.cookie = cookies.join('; ');
      for (const name of ['origin', 'referer']) if (kept[name]) kept[name] = toServer(String(kept[name]));
      return kept;
    },
    answer(headers) {
      // This header forbids frames. It is removed, because on a phone the page would fill a view of the app.
      const kept = without(headers, [...CONNECTION, 'x-frame-options', 'strict-transport-security']);
      if (headers.location) kept.location = toFrame(headers.location);
      const policy = String(headers['content-security-policy'] ?? '').replace(/frame-ancestors[^;]*;?/i, '');
      if (policy.trim()) kept['content-security-policy'] = policy;
      else delete kept['content-security-policy'];
      const cookies = headers['set-cookie']?.map((cookie) => cookieMark + cookie.replace(/;\s*domain=[^;]*/i, ''));
      if (cookies) kept['set-cookie'] = cookies;
      return kept;
    },
  };
  return translation;
}
