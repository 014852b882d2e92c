import type { RegionRequest } from '../answers/types';
import type { Professionnel } from '../seed/people';

const readCookie = ({ headers }: RegionRequest) => /(?:^|; )session=([\w-]+)/.exec(headers.cookie ?? '')?.[1];

/** The professional who is signed in on the edition's web site. */
export function readSession(request: RegionRequest): Professionnel | undefined {
  const person = request.region.state.sessions.read(readCookie(request));
  return person?.edition === request.edition ? person : undefined;
}

/** The header that signs somebody in. */
export function openSession({ region }: RegionRequest, person: Professionnel) {
  return { 'Set-Cookie': `session=${region.state.sessions.issue(person)}; Path=/; HttpOnly; SameSite=Lax` };
}

/** Signs the user out and removes his cookie. */
export function closeSession(request: RegionRequest) {
  request.region.state.sessions.take(readCookie(request));
  return { 'Set-Cookie': 'session=; Path=/; Max-Age=0' };
}
