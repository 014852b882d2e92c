/*
 * Serves the portal's nearly empty pages, the logos of the applications and the link that signs a
 * user in. That link exchanges a web token for a session cookie and a redirect, and the page it
 * leads to reads the session to say who is connected. The routes are built once per edition, from
 * the edition's own links and a fixed list of paths.
 */
import type { Liens } from '@/core/config/environments/types';
import type { EditionCode } from '@/core/config/types';
import { type Answer, Refusal, type RegionRequest, type Reply } from '../answers/types';
import { createPng } from '../files/png';
import { APPLICATIONS } from '../seed/applications';
import { EDITIONS } from '../seed/seed';
import { escape, page, redirect } from './html';
import { pageAnswer, pathOf } from './links';
import { openSession, readSession } from './session';

const ERROR = '/AutoConnectSSO/Error.aspx';

/** Opens a page with the user signed in. The artefact tells who he is and which page he asked for. */
function openWithArtefact(request: RegionRequest): Reply {
  // The token is taken and not just read, so a second visit goes to the error page. The target was
  // stored with the token, so nothing in this request can change it.
  const token = request.region.state.webTokens.take(request.parameters.id);
  return token ? redirect(token.target, openSession(request, token.person)) : redirect(ERROR);
}

function listApplications(): string {
  const links = APPLICATIONS.flatMap(({ nom, liens }) =>
    liens.map(({ libelle, adresse }) => `<li><a href="${escape(adresse)}">${escape(`${nom} : ${libelle}`)}</a></li>`),
  );
  return `<ul>${links.join('')}</ul>`;
}

function show(title: string, body = '') {
  // Title and body are fixed when the routes are built, but the session is read anew for each
  // request.
  return (request: RegionRequest): Reply => {
    const person = readSession(request);
    const who = person ? `Connecté : ${person.libelle}` : 'Vous n’êtes pas connecté.';
    return page({ title, body: `<p>${escape(who)}</p>${body}` });
  };
}

function drawLogo({ parameters }: RegionRequest): Reply {
  // An index such as "abc" becomes NaN and one past the end finds nothing; both give 404.
  const application = APPLICATIONS[Number(parameters.index)];
  if (!application) throw new Refusal(404);
  // Pixels run from 0 to 95, so 47.5 is the centre. On the middle row, x = 4 is 43.5 away and
  // coloured, while x = 3 is 44.5 away and white.
  const isInside = (x: number, y: number) => Math.hypot(x - 47.5, y - 47.5) < 44;
  const body = createPng(96, (x, y) => (isInside(x, y) ? application.couleur : [255, 255, 255]));
  return { headers: { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=3600' }, body };
}

/** Pages that the app only links to. In reality they belong to other applications, so they are nearly empty here. */
const TITLES: Partial<Record<keyof Liens, string>> = {
  BASE_ADDRESS: 'Portail de la région',
  MON_PORTAIL: 'Mon portail',
  MON_PROFIL_VORNE: 'Mon profil',
  PORTAIL_WIDGETS: 'Mes applications',
  CREATION_DOSSIER_PATIENT: 'Nouveau dossier',
  DOSSIER_PATIENT: 'Dossier du patient',
  TULVO_INSCRIPTIONPATIENT_IPPR: 'Inscription du patient',
};
/**
 * Matched by title, so a title changed in TITLES must change here too.
 */
const WITH_APPLICATIONS = ['Portail de la région', 'Mes applications', 'Mon portail'];

const OTHERS: Record<string, string> = {
  '/dossier/rechercher': 'Rechercher un patient',
  '/dossier/creer': 'Nouveau dossier',
  '/imagerie': 'Imagerie',
  '/teleexpertise': 'Téléexpertise',
  '/rcp': 'Réunions de concertation',
  '/aide/facturation': 'Facturation de la téléexpertise',
};

function pagesOf(edition: EditionCode): Answer[] {
  const byPath = new Map(Object.entries(OTHERS));
  for (const [link, title] of Object.entries(TITLES)) {
    const path = pathOf(edition, link as keyof Liens)?.replace('{0}', '{id}');
    // Keyed by path, so a link that shares a path with OTHERS replaces its title and doesn't add a
    // second route.
    if (path) byPath.set(path, title);
  }
  return [...byPath].map(([path, title]) =>
    pageAnswer(edition, 'GET', path, show(title, WITH_APPLICATIONS.includes(title) ? listApplications() : '')),
  );
}

export const portalPages: Answer[] = [
  ...EDITIONS.flatMap(pagesOf),
  pageAnswer(undefined, 'GET', '/AutoConnectSSO/Artefact', openWithArtefact),
  pageAnswer(undefined, 'GET', ERROR, () =>
    page({
      title: 'Erreur',
      status: 403,
      body: '<p>Ce lien a déjà servi. Ouvrez-le de nouveau depuis l’application.</p>',
    }),
  ),
  pageAnswer(undefined, 'GET', '/applications/{index}/logo.png', drawLogo),
];
