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

/** In VORNE: the artefact from a one-time code is exchanged for a certificate, once. */
function fromArtefact(request: RegionRequest) {
  const { artefactId } = requireTexts(request, 'senderId', 'artefactId', 'password', 'prefix');
  const person = request.region.state.artefacts.take(artefactId);
  if (!person) throw new Refusal(403, { Message: 'InvalidArtefact' });
  return { CertificateData: issueCertificate(request, person), TechnicalId: person.idTechPs };
}

/** In the other editions: the person for whom the access token was signed. */
function fromToken(request: RegionRequest) {
  const { artefactId } = requireTexts(request, 'senderId', 'artefactId', 'password', 'prefix');
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  const person = token === artefactId && request.region.people.get(readToken(token, 'access'));
  if (!person || person.edition !== request.edition) throw new Refusal(401, { Message: 'InvalidToken' });
  // This service gives a person's number, where the other one gives his name.
  return { certificateData: issueCertificate(request, person), technicalId: Number(person.idTechPs) };
}

export const certificateAnswers: Answer[] = [
  legacyAnswer('publicServices', 'POST', '/CreateProtectedCertificateFromArtefact', fromArtefact),
  legacyAnswer('ssoServices', 'POST', '/Certificate', fromToken),
];
