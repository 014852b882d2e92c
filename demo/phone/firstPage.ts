import type { EditionCode } from '@/core/config/types';
import { escape } from '../region/pages/html';
import { TELECONSULTATION } from '../region/seed/knownDocuments';
import { credentials, page } from './html';
import { describePairing, EDITIONS, nameOf, OFFERS, type Owner, OWNERS } from './offers';
import type { Phone } from './Phone';

const STYLE = `
  main { max-width: 54rem; margin: 0 auto; padding: 2rem 1rem } h1 { margin-bottom: .25rem } h3 { font-size: 1.05rem }
  article { margin: 1.5rem 0; padding: 1.25rem; border: 1px solid #d5dce4; border-radius: .8rem; background: #fff }
  article:first-of-type { border: 2px solid #245a8d }
  mark { margin-left: .5rem; padding: .2rem .7rem; border-radius: 1rem; background: #e8eff6; color: #1d4a75;
  font-size: .85rem; vertical-align: middle; white-space: nowrap }
  .phones { display: grid; grid-template-columns: repeat(auto-fit, minmax(min(18rem, 100%), 1fr)); gap: 1.25rem 2rem;
  margin: 1rem 0 .5rem } form { display: inline }
  .open { display: block; padding: .65rem; border: 1px solid #245a8d; border-radius: .5rem; font-weight: 600;
  text-align: center; text-decoration: none } section:first-child .open { background: #245a8d; color: #fff }
  .launch { display: inline-flex; align-items: center }
  button, .launch { min-height: 44px; margin-right: 1rem; padding: 0; border: 0; background: none; color: #556; font: inherit;
  font-size: .875rem; text-align: left; text-decoration: underline; cursor: pointer }`;

export const TELECONSULTATION_PATH = `/teleconsultation/${TELECONSULTATION}?idParticipant=1`;

interface Surroundings {
  port: number;
  /** The address of the region's page. */
  region: string;
  phoneOf: (name: string) => Phone;
}

function button(action: string, label: string, field: string, value: string): string {
  const input = `<input type="hidden" name="${field}" value="${escape(value)}">`;
  return `<form method="post" action="${action}">${input}<button>${escape(label)}</button></form>`;
}

/** The switches for events from outside, such as a lost network. */
function drawSwitches(name: string, { network: { isConnected }, sensor, mayReadContacts, displayed }: Phone): string {
  const network = isConnected ? 'Couper le réseau' : 'Rétablir le réseau';
  const biometrics = sensor ? 'Retirer le lecteur biométrique' : 'Ajouter un lecteur biométrique';
  const contacts = mayReadContacts ? 'Retirer l’accès aux contacts' : 'Donner l’accès aux contacts';
  return [
    button(`/${name}/network`, network, 'isConnected', String(!isConnected)),
    button(`/${name}/biometrics`, biometrics, 'sensor', sensor ? '' : "d'empreinte"),
    mayReadContacts === undefined
      ? ''
      : button(`/${name}/allowContacts`, contacts, 'isGranted', String(!mayReadContacts)),
    button(
      `/${name}/link`,
      'Ouvrir un lien de téléconsultation',
      'url',
      `https://region.example${TELECONSULTATION_PATH}`,
    ),
    ...[...displayed].map(([id, { notification }]) => {
      const text = [notification?.title, notification?.body].filter(Boolean).join(' : ');
      return button(`/${name}/open`, `Ouvrir la notification « ${text} »`, 'id', id);
    }),
  ].join('');
}

function drawPhone({ number, edition, compte, isColleague }: Owner, { port, phoneOf }: Surroundings): string {
  const name = `telephone-${number}`;
  const address = `http://${name}.localhost:${port}/installer?edition=${edition}`;
  const role = isColleague ? 'Sa collègue, à ouvrir dans une seconde fenêtre' : 'Médecin, avec des messages non lus';
  return `<section aria-label="Téléphone ${number}"><h3>${nameOf(compte)}</h3>
<small>${role}</small>${credentials(compte)}
<a class="open" href="${address}" target="_blank">Ouvrir son téléphone</a>${drawSwitches(name, phoneOf(name))}
<a class="launch" href="${address}&amp;teleconsultation" target="_blank">Lancer l’application par un lien de téléconsultation</a></section>`;
}

function drawEdition(edition: EditionCode, surroundings: Surroundings): string {
  const phones = OWNERS.filter((owner) => owner.edition === edition).map((owner) => drawPhone(owner, surroundings));
  const advice = edition === EDITIONS[0] ? '<mark>Pour commencer</mark>' : '';
  return `<article aria-label="${edition}"><h2>${edition} ${advice}</h2><p>${OFFERS[edition]}</p>
<div class="phones">${phones.join('')}</div><small>${describePairing(edition, surroundings.region)}</small></article>`;
}

/**
 * The page that `npm start` names. Each phone is a separate origin, so that several tabs can
 * show several people's phones.
 */
export const firstPage = (surroundings: Surroundings) =>
  page(
    'Kalyra',
    STYLE,
    `<main><h1>Kalyra</h1>
<p>L’application des professionnels de santé d’une région, en cinq éditions. Ouvrez un téléphone et connectez-vous ;
ouvrez-en un second pour vous répondre. Tout ici est inventé.</p>
<p><a href="${surroundings.region}/" target="region">La page de la région</a> montre les codes envoyés, ce qu’il y a à
essayer et les autres comptes.</p>
${EDITIONS.map((edition) => drawEdition(edition, surroundings)).join('')}</main>
<script>new EventSource('/changes').onmessage = async () => {
  const page = new DOMParser().parseFromString(await (await fetch('/')).text(), 'text/html');
  document.querySelector('main').replaceWith(page.querySelector('main'));
}</script>`,
  );
