/*
 * Signs a professional in on the web site and hands an identity token and an access token to the
 * app. The start page leads to the form; a correct password, or a session that is still open,
 * leads to handOver. That sets the session cookie and delivers the tokens, either in the fragment
 * of the start address or in a message. Signing out needs the identity token back and ends the
 * session.
 */
import type { EditionCode } from '@/core/config/types';
import { type Answer, readFields, type RegionRequest, type Reply } from '../answers/types';
import type { Professionnel } from '../seed/people';
import { EDITIONS } from '../seed/seed';
import { issueToken, readToken } from '../tokens';
import { form, page, redirect, toScript } from './html';
import { pageAnswer, pathOf } from './links';
import { closeSession, openSession, readSession } from './session';

// The identity provider of the editions with a coordination area.

const SIGN_IN = '/authentification';

/** These editions pass the tokens in a message of the page, the others in its address. */
const POSTING: EditionCode[] = ['DANTEL', 'ZOLVA'];

const startPath = (edition: EditionCode) => pathOf(edition, 'MOBILE_AUTHENTICATION') ?? '/';

/** The first page that the app opens: it leads to the sign-in form, and receives the tokens. */
function start(): Reply {
  // A browser doesn't send the fragment to the server, so a script has to look for the tokens.
  // Using replace keeps this page out of the history, so going back from the form doesn't bounce
  // forward again.
  return page({
    title: 'Connexion',
    body: '<p id="etat">Un instant…</p>',
    script: `if (location.hash.includes('id_token=')) document.getElementById('etat').textContent = 'Vous êtes connecté.';
else location.replace(${toScript(SIGN_IN)})`,
  });
}

function handOver(request: RegionRequest, person: Professionnel): Reply {
  const headers = openSession(request, person);
  const tokens = { id_token: issueToken(person, 'identity'), access_token: issueToken(person, 'access') };
  if (!POSTING.includes(request.edition)) {
    // Gives "id_token=…&access_token=…&token_type=Bearer&expires_in=900", the lifetime being in
    // seconds.
    const fragment = new URLSearchParams({ ...tokens, token_type: 'Bearer', expires_in: '900' });
    return redirect(`${startPath(request.edition)}#${fragment}`, headers);
  }
  // The web view's postMessage takes a string, hence JSON.stringify in the script itself; toScript
  // only writes the object literal.
  return page({
    title: 'Connexion',
    body: '<p>Vous êtes connecté.</p>',
    headers,
    script: `(window.ReactNativeWebView || window.parent).postMessage(JSON.stringify(${toScript(tokens)}), '*')`,
  });
}

function showForm(login = '', problem?: string): Reply {
  const fields = [
    { name: 'identifiant', label: 'Identifiant', autocomplete: 'username', value: login },
    { name: 'mot-de-passe', label: 'Mot de passe', type: 'password', autocomplete: 'current-password' } as const,
  ];
  return page({
    title: 'Connexion',
    status: problem ? 401 : 200,
    body: `${form(fields, 'Se connecter', problem)}
<p><a href="/identifiants">Mot de passe oublié ?</a></p><p><a href="https://aide.region.example/">Aide</a></p>`,
  });
}

function signIn(request: RegionRequest): Reply {
  const { region, edition } = request;
  const { identifiant, 'mot-de-passe': password } = readFields(request);
  const person = region.people.findLogin(edition, identifiant);
  // An unknown login and a wrong password get the same message. The typed login returns to the
  // form, the password doesn't.
  if (!person || region.state.passwords.get(person.idTechPs) !== password) {
    return showForm(String(identifiant ?? ''), 'Identifiant ou mot de passe incorrect.');
  }
  return handOver(request, person);
}

function openForm(request: RegionRequest): Reply {
  // An open session of this edition yields new tokens without asking for the password.
  const person = readSession(request);
  return person ? handOver(request, person) : showForm();
}

function end(request: RegionRequest): Reply {
  const isKnown = readToken(request.parameters.id_token_hint, 'identity') !== undefined;
  if (!isKnown)
    return page({ title: 'Déconnexion', status: 400, body: '<p>Cette demande de déconnexion est inconnue.</p>' });
  return page({ title: 'Déconnexion', body: '<p>Vous êtes déconnecté.</p>', headers: closeSession(request) });
}

/**
 * Editions without a MOBILE_AUTHENTICATION link get none of these routes.
 */
export const signInPages: Answer[] = EDITIONS.filter((edition) => pathOf(edition, 'MOBILE_AUTHENTICATION')).flatMap(
  (edition) => [
    pageAnswer(edition, 'GET', startPath(edition), start),
    pageAnswer(edition, 'GET', SIGN_IN, openForm),
    pageAnswer(edition, 'POST', SIGN_IN, signIn),
    pageAnswer(edition, 'GET', pathOf(edition, 'DISCONNECT_QORB') ?? '', end),
  ],
);
