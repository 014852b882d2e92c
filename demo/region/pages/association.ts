/*
 * Serves the page on which a signed-in professional gets a secure-mail address. GET and POST share
 * one path and one handler: GET only shows the state, while POST first fills in the address on the
 * person found through the session, then shows the same page.
 */
import type { Answer, RegionRequest, Reply } from '../answers/types';
import { toAdresseMss } from '../seed/people';
import { escape, form, page } from './html';
import { pageAnswer } from './links';
import { readSession } from './session';

export const ASSOCIATION = '/mssante/association';

const title = 'Associer une adresse MSSanté';

/** Gives a secure-mail address to a professional who is signed in. */
const associate =
  (isConfirmed: boolean) =>
  (request: RegionRequest): Reply => {
    const person = readSession(request);
    if (!person)
      return page({
        title,
        status: 403,
        body: '<p>Vous n’êtes pas connecté. Ouvrez de nouveau cette page depuis l’application.</p>',
      });
    // An address that is already there is kept, so sending the form twice changes nothing.
    if (isConfirmed) person.emailMSS ||= toAdresseMss(person);
    const body = person.emailMSS
      ? `<p>Votre adresse est ${escape(person.emailMSS)}. Vous pouvez revenir à l’application.</p>`
      : `<p>${escape(person.libelle)} n’a pas encore d’adresse.</p>${form([], 'Activer mon adresse')}`;
    return page({ title, body });
  };

export const associationPages: Answer[] = [
  pageAnswer(undefined, 'GET', ASSOCIATION, associate(false)),
  pageAnswer(undefined, 'POST', ASSOCIATION, associate(true)),
];
