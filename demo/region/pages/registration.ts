/*
 * Tells a signed-in professional whether a patient has a portal account, and creates it on
 * request. GET and POST share one handler, and only the flag given to register decides whether the
 * account is added.
 */
import { hasPortalAccount, readPatient } from '../answers/patients';
import type { Answer, RegionRequest, Reply } from '../answers/types';
import { escape, form, page } from './html';
import { pageAnswer } from './links';
import { readSession } from './session';

export const REGISTRATION = '/patients/inscription';

const title = 'Inscription du patient';

/** Creates a patient's account on the portal, for a professional who is signed in. */
const register =
  (isConfirmed: boolean) =>
  (request: RegionRequest): Reply => {
    const { region, parameters } = request;
    // This comes before the patient is read, so a visitor without a session gets no patient's
    // name.
    if (!readSession(request))
      return page({
        title,
        status: 403,
        body: '<p>Vous n’êtes pas connecté. Ouvrez de nouveau cette page depuis l’application.</p>',
      });
    const patient = readPatient(request, parameters.idPatient);
    // Added before the check below, so the answer to the POST already reports the new account.
    if (isConfirmed) region.state.comptesPortail.add(patient.ippr);
    const body = hasPortalAccount(region, patient)
      ? `<p>${escape(patient.libelle)} a un compte sur le portail.</p>`
      : `<p>${escape(patient.libelle)} n’a pas encore de compte.</p>${form([], 'Créer le compte')}`;
    return page({ title, body });
  };

export const registrationPages: Answer[] = [
  pageAnswer(undefined, 'GET', REGISTRATION, register(false)),
  pageAnswer(undefined, 'POST', REGISTRATION, register(true)),
];
