import type { Professionnel } from '../seed/people';
import { readToken } from '../tokens';
import { type Answer, legacyAnswer, Refusal, type RegionRequest, requireTexts } from './types';

const HOUR = 3600 * 1000;

function issueCertificate(request: RegionRequest, { idTechPs, traits }: Professionnel): string {
  const { authority, state } = request.region;
  const { prefix, password } = requireTexts(request, 'prefix', 'password');
  const issued = state.issuedCertificates.get(idTechPs) ?? 0;
  state.issuedCertificates.set(idTechPs, issued + 1);
  const isShort = traits.premierCertificatCourt && issued === 0;
  return authority.issueClient(idTechPs, prefix + password, isShort ? new Date(Date.now() + 20 * HOUR) : undefined);
}

/** VORNE: the artefact of a one-time code buys one certificate. */
function fromArtefact(request: RegionRequest) {
  const { artefactId } = requireTexts(request, 'senderId', 'artefactId', 'password', 'prefix');
  const person = request.region.state.artefacts.take(artefactId);
  if (!person) throw new Refusal(403, { Message: 'InvalidArtefact' });
  return { CertificateData: issueCertificate(request, person), TechnicalId: person.idTechPs };
}

/** Other editions: for whom the access token was signed. */
function fromToken(request: RegionRequest) {
  const { artefactId } = requireTexts(request, 'senderId', 'artefactId', 'password', 'prefix');
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  const person = token === artefactId && request.region.people.get(readToken(token, 'access'));
  if (!person || person.edition !== request.edition) throw new Refusal(401, { Message: 'InvalidToken' });
  // This service numbers people where the other one names them.
  return { certificateData: issueCertificate(request, person), technicalId: Number(person.idTechPs) };
}

export const certificateAnswers: Answer[] = [
  legacyAnswer('publicServices', 'POST', '/CreateProtectedCertificateFromArtefact', fromArtefact),
  legacyAnswer('ssoServices', 'POST', '/Certificate', fromToken),
];
