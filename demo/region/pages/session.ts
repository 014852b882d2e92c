import type { RegionRequest } from '../answers/types';
import type { Professionnel } from '../seed/people';

const readCookie = ({ headers }: RegionRequest) => /(?:^|; )session=([\w-]+)/.exec(headers.cookie ?? '')?.[1];

/** Who is signed in on the web site of the edition. */
export function readSession(request: RegionRequest): Professionnel | undefined {
  const person = request.region.state.sessions.read(readCookie(request));
  return person?.edition === request.edition ? person : undefined;
}

/** Header that signs somebody in. */
export function openSession({ region }: RegionRequest, person: Professionnel) {
  return { 'Set-Cookie': `session=${region.state.sessions.issue(person)}; Path=/; HttpOnly; SameSite=Lax` };
}

/** Ends the session and takes its cookie away. */
export function closeSession(request: RegionRequest) {
  request.region.state.sessions.take(readCookie(request));
  return { 'Set-Cookie': 'session=; Path=/; Max-Age=0' };
}
