import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { BuildSettings } from '../../app/platform/build/types';

export const EDITIONS = ['VORNE', 'KESTRAL', 'MIRVO', 'DANTEL', 'ZOLVA'];

const STYLE = `
  body { font: 16px/1.5 system-ui, sans-serif; max-width: 40rem; margin: 2rem auto; padding: 0 1rem; color: #223; }
  li { margin: .5rem 0 } a { display: inline-block; padding: .4rem .8rem; margin: .2rem; border: 1px solid #99a;
  border-radius: .4rem; color: inherit; text-decoration: none } a:hover { background: #eef }`;

function installLinks(origin: string): string {
  return EDITIONS.map((edition) => `<a href="${origin}/installer?edition=${edition}">${edition}</a>`).join('');
}

/** Names the phones; each is an origin of its own, so each tab is somebody else's phone. */
export function startPage(port: number, phones = 4): string {
  const lines = Array.from({ length: phones }, (_, index) => {
    const origin = `http://telephone-${index + 1}.localhost:${port}`;
    return `<li>Téléphone ${index + 1}<br>${installLinks(origin)}</li>`;
  });
  return `<!doctype html><html lang="fr"><meta charset="utf-8"><title>Téléphones de démonstration</title>
<style>${STYLE}</style><h1>Téléphones de démonstration</h1>
<p>Choisissez un téléphone et l’édition à y ouvrir. Chacun garde son stockage et son certificat.</p>
<ul>${lines.join('')}</ul></html>`;
}

/** The app's page, told which build it is. */
export function appPage(folder: string, build: Partial<BuildSettings>): string {
  const settings = JSON.stringify(build).replace(/</g, '\\u003c');
  return readFileSync(join(folder, 'index.html'), 'utf8').replace(
    '<head>',
    () => `<head><script>globalThis.__KALYRA_BUILD__=${settings}</script>`,
  );
}
