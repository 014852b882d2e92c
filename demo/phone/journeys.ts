import { CALL, pageTranslation } from './headers';
import type { Journey } from './networkLayer';
import { viewScript } from './viewScript';

/** Reads a request of the app: "/~/https/server:port/path" on the phone's own origin. */
export function readCall(path: string): Journey | undefined {
  const [, scheme, rest] = /^\/~\/(https?)\/(.*)$/.exec(path) ?? [];
  if (!scheme || !URL.canParse(`${scheme}://${rest}`)) return undefined;
  return { address: new URL(`${scheme}://${rest}`), translation: CALL, hasCertificate: true };
}

export interface PageRequest {
  /** "server.8443" for "https://server:8443". */
  server: string;
  phoneHost: string;
  path: string;
  cookieMark: string;
  isFramed: boolean;
}

/**
 * Reads a request for a back end's page: "http://server.8443.telephone-1.localhost:port/path" stands for
 * "https://server:8443/path".
 */
export function readPage({ server, phoneHost, path, cookieMark, isFramed }: PageRequest): Journey | undefined {
  const toServer = (address: string) => {
    const [, host, rest] = /^http:\/\/([^/]+)(.*)$/s.exec(address) ?? [];
    if (!host?.endsWith(`.${phoneHost}`)) return address;
    return `https://${host.slice(0, -phoneHost.length - 1).replace(/\.(\d+)$/, ':$1')}${rest}`;
  };
  const toFrame = (address: string) => {
    const [, name, port = '443', rest] = /^https:\/\/([^/:]+\.localhost)(?::(\d+))?(.*)$/s.exec(address) ?? [];
    return name ? `http://${name}.${port}.${phoneHost}${rest}` : address;
  };
  const address = toServer(`http://${server}.${phoneHost}${path}`);
  if (!URL.canParse(address)) return undefined;
  return {
    address: new URL(address),
    translation: pageTranslation({ toServer, toFrame, cookieMark }),
    hasCertificate: false,
    insertion: isFramed ? viewScript(`http://${phoneHost}`) : undefined,
  };
}
