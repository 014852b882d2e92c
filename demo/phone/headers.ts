import type { IncomingHttpHeaders, OutgoingHttpHeaders } from 'node:http';

/** They speak of one connection, and each half of the road has its own. */
const CONNECTION = ['connection', 'keep-alive', 'transfer-encoding', 'upgrade'];
/** What a browser says of the page that asks; a phone's network layer says nothing of the kind. */
const BROWSER = ['cookie', 'origin', 'referer'];
/** What a server may tell a page about itself, and must not decide for the app's own page. */
const PAGE = ['set-cookie', 'clear-site-data', 'service-worker-allowed', 'refresh'];

function without(headers: IncomingHttpHeaders, names: string[]): OutgoingHttpHeaders {
  const kept = Object.entries(headers).filter(([name]) => !names.includes(name) && !name.startsWith('sec-fetch-'));
  return Object.fromEntries(kept);
}

/** How the headers change on the way to a back end and back. */
export interface Translation {
  request(headers: IncomingHttpHeaders): OutgoingHttpHeaders;
  answer(headers: IncomingHttpHeaders, address: URL): OutgoingHttpHeaders;
}

const toRoad = ({ protocol, host, pathname, search }: URL) => `/~/${protocol.slice(0, -1)}/${host}${pathname}${search}`;

/** A call of the app itself. */
export const CALL: Translation = {
  request: (headers) => without(headers, [...CONNECTION, ...BROWSER]),
  answer: ({ location, ...headers }, address) => ({
    ...without(headers, [...CONNECTION, ...PAGE]),
    ...(location === undefined ? {} : { location: toRoad(new URL(location, address)) }),
    // An answer is data for the app: opened as a page it must not act in the app's name.
    'content-security-policy': 'sandbox',
    'x-content-type-options': 'nosniff',
  }),
};

/** Cookies of an earlier time stay in the browser under their old mark, and go nowhere. */
const readCookies = (cookies: string, mark: string) =>
  cookies.split('; ').flatMap((cookie) => (cookie.startsWith(mark) ? [cookie.slice(mark.length)] : []));

interface PagePlace {
  toServer: (address: string) => string;
  toFrame: (address: string) => string;
  /** Begins the names of the cookies in the browser. */
  cookieMark: string;
}

/** A page of a back end, in a frame or a window of its own: it believes it stands at its real address. */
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
      // On a phone these pages fill a view of the app, which no such header forbids.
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
