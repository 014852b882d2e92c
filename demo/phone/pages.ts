import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { EditionCode } from '@/core/config/types';
import type { BuildSettings } from '@/platform/build/types';
import type { Phone } from './Phone';

export const EDITIONS: EditionCode[] = ['VORNE', 'KESTRAL', 'MIRVO', 'DANTEL', 'ZOLVA'];

const STYLE = `
  body { font: 16px/1.5 system-ui, sans-serif; max-width: 42rem; margin: 2rem auto; padding: 0 1rem; color: #223 }
  section { margin: 1.5rem 0; padding: 1rem; border: 1px solid #ccd; border-radius: .6rem }
  h2 { margin: 0 0 .5rem; font-size: 1.1rem } form { display: inline } p { margin: .4rem 0 }
  a, button { display: inline-block; min-height: 44px; box-sizing: border-box; padding: .5rem .9rem; margin: .2rem;
  border: 1px solid #99a; border-radius: .4rem; background: #fff; color: inherit; font: inherit; text-decoration: none;
  cursor: pointer } a:hover, button:hover { background: #eef }`;

const escape = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

function button(action: string, label: string, fields: Record<string, string> = {}): string {
  const inputs = Object.entries(fields).map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escape(value)}">`,
  );
  return `<form method="post" action="${action}">${inputs.join('')}<button>${escape(label)}</button></form>`;
}

function phoneSection(number: number, port: number, phone: Phone): string {
  const name = `telephone-${number}`;
  const origin = `http://${name}.localhost:${port}`;
  const editions = EDITIONS.map((edition) => `<a href="${origin}/installer?edition=${edition}">${edition}</a>`);
  const notifications = [...phone.displayed].map(([id, { notification }]) => {
    const text = [notification?.title, notification?.body].filter(Boolean).join(' : ');
    return button(`/${name}/open`, `Ouvrir la notification « ${text} »`, { id });
  });
  const { isConnected } = phone.road;
  return `<section aria-label="Téléphone ${number}"><h2>Téléphone ${number}</h2>
<p>${editions.join('')}</p>
<p>${button(`/${name}/network`, isConnected ? 'Couper le réseau' : 'Rétablir le réseau', { isConnected: String(!isConnected) })}
${button(`/${name}/biometrics`, phone.sensor ? 'Retirer le lecteur biométrique' : 'Ajouter un lecteur biométrique', { sensor: phone.sensor ? '' : "d'empreinte" })}</p>
${notifications.map((line) => `<p>${line}</p>`).join('')}</section>`;
}

/** Names the phones; each is an origin of its own, so each tab is somebody else's phone. */
export function startPage(port: number, phones: Phone[]): string {
  return `<!doctype html><html lang="fr"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Téléphones de démonstration</title>
<style>${STYLE}</style><h1>Téléphones de démonstration</h1>
<p>Choisissez un téléphone et l’édition à y ouvrir. Chacun garde son stockage et son certificat.</p>
${phones.map((phone, index) => phoneSection(index + 1, port, phone)).join('')}
<script>new EventSource('/changes').onmessage = () => location.reload()</script></html>`;
}

/** The app's page, told which build it is. */
export function appPage(folder: string, build: Partial<BuildSettings>): string {
  const settings = JSON.stringify(build).replace(/</g, '\\u003c');
  return readFileSync(join(folder, 'index.html'), 'utf8').replace(
    '<head>',
    () => `<head><script>globalThis.__KALYRA_BUILD__=${settings}</script>`,
  );
}
