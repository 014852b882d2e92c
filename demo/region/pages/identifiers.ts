/*
 * Answers GET and POST at three addresses, where a professional asks for instructions, chooses a
 * new password or accepts the terms of use. The last two find their pending request through the
 * parameter "demande": showing the form only reads it, while submitting takes it, and both fall
 * back to LATE when nothing is found.
 */
import { type Answer, readFields, type RegionRequest, type Reply } from '../answers/types';
import { sendInstructions } from '../answers/account';
import { form, page } from './html';
import { pageAnswer } from './links';

// The pages on which a professional manages his login, from any browser.

const LATE = '<p>Ce lien a expiré ou a déjà servi. Veuillez en demander un nouveau.</p>';

function ask(): Reply {
  const fields = [{ name: 'identifiant', label: 'Votre identifiant', autocomplete: 'username' }];
  return page({ title: 'Mon accès', body: form(fields, 'Recevoir mes instructions') });
}

function send(request: RegionRequest): Reply {
  const { region, edition } = request;
  const person = region.people.findLogin(edition, readFields(request).identifiant);
  // The page below is the same whether or not the login was found, so its text doesn't tell which
  // accounts exist.
  if (person) sendInstructions(region, person);
  return page({
    title: 'Mon accès',
    body: '<p>Si ce compte existe, vos instructions viennent de vous être envoyées.</p>',
  });
}

function showPassword({ region, parameters }: RegionRequest): Reply {
  const isKnown = region.state.passwordChanges.read(parameters.demande) !== undefined;
  const fields = [
    { name: 'mot-de-passe', label: 'Nouveau mot de passe', type: 'password', autocomplete: 'new-password' } as const,
  ];
  return page({ title: 'Nouveau mot de passe', body: isKnown ? form(fields, 'Enregistrer') : LATE });
}

function savePassword(request: RegionRequest): Reply {
  const { state } = request.region;
  const password = readFields(request)['mot-de-passe'];
  // The password is checked before the request is taken, so an empty one doesn't use up the link.
  const person = password ? state.passwordChanges.take(request.parameters.demande) : undefined;
  if (person) state.passwords.set(person.idTechPs, String(password));
  return page({ title: 'Nouveau mot de passe', body: person ? '<p>Votre mot de passe est enregistré.</p>' : LATE });
}

function showTerms({ region, parameters }: RegionRequest): Reply {
  const isKnown = region.state.termsRequests.read(parameters.demande) !== undefined;
  return page({
    title: 'Conditions d’utilisation',
    body: isKnown ? `<p>Les services de la région sont réservés aux soins.</p>${form([], 'J’accepte')}` : LATE,
  });
}

/**
 * The form has no fields: posting it is the acceptance, recorded under the person's idTechPs.
 */
function acceptTerms({ region, parameters }: RegionRequest): Reply {
  const person = region.state.termsRequests.take(parameters.demande);
  if (person) region.state.acceptedTerms.add(person.idTechPs);
  const body = person ? '<p>Merci. Vous pouvez revenir à l’application et demander votre code.</p>' : LATE;
  return page({ title: 'Conditions d’utilisation', body });
}

/**
 * No edition is fixed for these routes. Where it matters, as in the search for a login, the
 * handler takes it from the request.
 */
export const identifierPages: Answer[] = [
  pageAnswer(undefined, 'GET', '/identifiants', ask),
  pageAnswer(undefined, 'POST', '/identifiants', send),
  pageAnswer(undefined, 'GET', '/identifiants/mot-de-passe', showPassword),
  pageAnswer(undefined, 'POST', '/identifiants/mot-de-passe', savePassword),
  pageAnswer(undefined, 'GET', '/identifiants/charte', showTerms),
  pageAnswer(undefined, 'POST', '/identifiants/charte', acceptTerms),
];
