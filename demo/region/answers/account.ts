/*
 * Leads an account from its login to an artefact, in several requests tied together by the
 * region's state. A login and password yield a code, sent through the outbox, and the id of a
 * request; both together yield the artefact, which certificates.ts exchanges for a certificate. An
 * account without a password first sets one with an activation code, and no one-time code is sent
 * before the terms are accepted. The steps around the one-time code report failure inside a normal
 * answer, while activation and the terms page throw a `Refusal`.
 */
import { randomInt } from 'node:crypto';

import type { Region } from '../region';
import { siteOf } from '../region';
import type { Professionnel } from '../seed/people';
import { type Answer, legacyAnswer, Refusal, type RegionRequest, requireTexts } from './types';

// The requests that VORNE's app makes before the device has a certificate.

const OTP_STATUS = { disabled: 2, failed: 3, wrongPassword: 5, sent: 6, tooMany: 7, termsFirst: 9 };
const OTP_REQUESTS = { most: 10, minutes: 5 };
const WRONG_TRIES = 5;

function findAccount({ region, edition }: RegionRequest, login: string, password: string): Professionnel | undefined {
  const person = region.people.findLogin(edition, login);
  // An account that has no password yet gives undefined here, which equals no text, so it is
  // treated like a wrong password.
  return person && region.state.passwords.get(person.idTechPs) === password ? person : undefined;
}

function describeAccount(request: RegionRequest) {
  const { region, edition } = request;
  const person = region.people.findLogin(edition, requireTexts(request, 'login').login);
  if (!person) return null;
  return {
    HasMdpPortail: region.state.passwords.has(person.idTechPs),
    HasEmail: person.email !== null,
    HasSms: true,
    HasCodeActivation: region.state.activationCodes.has(person.idTechPs),
  };
}

/**
 * Counts over a sliding window, for mail and SMS together. With ten requests in the last five
 * minutes the eleventh is refused, and since a refused one isn't recorded, trying again doesn't
 * lengthen the wait.
 */
function isTooOften({ state }: Region, { idTechPs }: Professionnel): boolean {
  const since = Date.now() - OTP_REQUESTS.minutes * 60_000;
  const recent = (state.otpTimes.get(idTechPs) ?? []).filter((time) => time > since);
  if (recent.length < OTP_REQUESTS.most) recent.push(Date.now());
  else return true;
  state.otpTimes.set(idTechPs, recent);
  return false;
}

function sendCode(request: RegionRequest, moyen: 'email' | 'SMS') {
  const { region } = request;
  const { login, password } = requireTexts(request, 'login', 'password');
  const refuse = (Status: number) => ({ Status, OTPRequestId: null, SentTo: null });
  const person = findAccount(request, login, password);
  // The password is checked first, so the more precise statuses reach only somebody who knows it.
  if (!person) return refuse(OTP_STATUS.wrongPassword);
  if (person.traits.refuseOtp) return refuse(OTP_STATUS.disabled);
  if (!region.state.acceptedTerms.has(person.idTechPs)) return refuse(OTP_STATUS.termsFirst);
  const adresse = moyen === 'SMS' ? person.mobile : person.email;
  if (!adresse) return refuse(OTP_STATUS.failed);
  // Must stay the last check, because it also records the request: one refused for another reason
  // doesn't use up the allowance.
  if (isTooOften(region, person)) return refuse(OTP_STATUS.tooMany);

  // The draw runs from 0 to 999999, and padding keeps six digits: 42 becomes `000042`.
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  region.outbox.send(person, {
    moyen,
    adresse,
    objet: moyen === 'SMS' ? undefined : 'Votre code à usage unique',
    texte: `Votre code à usage unique est ${code}. Il est valable 10 minutes.`,
    code,
  });
  // Each code gets a request of its own, with its own count of wrong tries, so a new code starts
  // again from zero.
  return {
    Status: OTP_STATUS.sent,
    OTPRequestId: region.state.otpRequests.issue({ person, code, wrongTries: 0, isUsed: false }),
    SentTo: [{ Type: moyen === 'SMS' ? 2 : 1, Value: adresse }],
  };
}

function checkCode(request: RegionRequest) {
  const { state } = request.region;
  const { otpCode, otpRequestId } = requireTexts(request, 'otpCode', 'otpRequestId');
  const refuse = (Message: string) => ({ Status: 'AuthenticationFailed', ArtefactId: null, Message });
  const asked = state.otpRequests.read(otpRequestId);
  if (!asked) return refuse('Ce code a expiré. Veuillez en demander un nouveau.');
  if (asked.isUsed) return refuse('Ce code a déjà été utilisé. Veuillez en demander un nouveau.');
  // Comes before the comparison: after five wrong tries, even the right code is refused. The fifth
  // wrong one is itself still answered as incorrect.
  if (asked.wrongTries >= WRONG_TRIES) return refuse('Trop d’essais. Veuillez demander un nouveau code.');
  if (asked.code !== otpCode.trim()) {
    asked.wrongTries += 1;
    return refuse('Le code saisi est incorrect.');
  }
  // Marks the code as used before the artefact is issued, so that one code gives one artefact.
  asked.isUsed = true;
  return { Status: 'AuthenticationSuccess', ArtefactId: state.artefacts.issue(asked.person), Message: null };
}

function activate(request: RegionRequest) {
  const { people, state } = request.region;
  const { codeActivation, loginParametrable, password } = requireTexts(
    request,
    ...(['codeActivation', 'loginParametrable', 'password'] as const),
  );
  const person = people.findLogin(request.edition, loginParametrable);
  const code = person && state.activationCodes.get(person.idTechPs);
  // Only the typed code is normalised, so stored codes must be in capitals: ` tisane-1234` matches
  // `TISANE-1234`. An unknown login gets the same refusal as a wrong code.
  if (!code || code !== codeActivation.trim().toUpperCase()) {
    throw new Refusal(400, { Message: 'FunctionalError : InvalidChangePasswordGuid' });
  }
  // The code works once. From then on the account has a password, and `sendInstructions` sends it
  // a link instead of a code.
  state.activationCodes.delete(person.idTechPs);
  state.passwords.set(person.idTechPs, password);
  return true;
}

/** Sends the code or link with which somebody can get into his account. */
export function sendInstructions(region: Region, person: Professionnel): void {
  const { state, outbox } = region;
  const { idTechPs, edition } = person;
  const way = {
    moyen: person.email ? ('email' as const) : ('SMS' as const),
    adresse: person.email ?? person.mobile,
  };
  if (!state.passwords.has(idTechPs)) {
    // A code that is still waiting is sent again, so an earlier message stays valid. The upper
    // bound of `randomInt` is excluded, which gives four digits, 1000 to 9999.
    const code = state.activationCodes.get(idTechPs) ?? `TISANE-${randomInt(1000, 10_000)}`;
    state.activationCodes.set(idTechPs, code);
    const texte = `Votre code d’activation est ${code}. Saisissez-le dans l’application.`;
    outbox.send(person, { ...way, objet: 'Activez votre accès', texte, code });
    return;
  }
  const lien = `${siteOf(region, edition)}/identifiants/mot-de-passe?demande=${state.passwordChanges.issue(person)}`;
  const texte = 'Pour choisir un nouveau mot de passe, ouvrez ce lien dans l’heure qui vient.';
  outbox.send(person, { ...way, objet: 'Votre nouveau mot de passe', texte, lien });
}

function requestPasswordChange({ region, edition, parameters }: RegionRequest) {
  const person = region.people.findLogin(edition, parameters.login);
  // The answer is the same for an account that doesn't exist.
  if (person) sendInstructions(region, person);
  return true;
}

/**
 * Gives the address of the page for somebody whom `sendCode` answers with `termsFirst`. Nothing is
 * accepted here: the address only carries a request issued for the person.
 */
function requestTermsPage(request: RegionRequest) {
  const { region, edition } = request;
  const { login, password } = requireTexts(request, 'login', 'password');
  const person = findAccount(request, login, password);
  if (!person) throw new Refusal(403, { Message: 'AuthenticationFailed' });
  return `${siteOf(region, edition)}/identifiants/charte?demande=${region.state.termsRequests.issue(person)}`;
}

export const accountAnswers: Answer[] = [
  legacyAnswer('publicServices', 'POST', '/GetPsConnexionInfosKalyra', describeAccount),
  legacyAnswer('publicServices', 'POST', '/RequestOtpMail', (request) => sendCode(request, 'email')),
  legacyAnswer('publicServices', 'POST', '/RequestOtpSms', (request) => sendCode(request, 'SMS')),
  legacyAnswer('publicServices', 'POST', '/Authenticate', checkCode),
  legacyAnswer('publicServices', 'POST', '/ChangePassword', activate),
  legacyAnswer('publicServices', 'GET', '/RequestPasswordChange', requestPasswordChange),
  legacyAnswer('publicServices', 'POST', '/CGUValidationRequest', requestTermsPage),
];
