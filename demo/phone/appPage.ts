import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { BuildSettings } from '@/platform/build/types';
import { toScript } from '../region/pages/html';
import { credentials, page } from './html';
import { describePairing, nameOf, type Owner } from './offers';

export const FRAME_PATH = '/~cadre';

// The app measures its window. To have a phone's size on a wide screen, it is shown in an inner frame.
const LEAVE_WIDE_WINDOW = `if (top === window && innerWidth >= 600 && matchMedia('(pointer: fine)').matches) {
  stop();
  location.replace('${FRAME_PATH}#' + location.pathname + location.search + location.hash);
}`;

const STYLE = `
  body { display: flex; justify-content: center; align-items: center; gap: 2.5rem; height: 100vh; padding: 1rem }
  iframe { box-sizing: content-box; flex: none; width: 390px; height: min(780px, 100vh - 3rem); border: 10px solid #223;
  border-radius: 22px; background: #fff; box-shadow: 0 .5rem 2rem #2234 }
  aside { width: 17rem } aside p { margin-top: .75rem } h1 { font-size: 1.25rem }
  @media (max-width: 760px) { aside { display: none } }`;

/** The app's page, with the settings of its build. */
export function appPage(folder: string, build: Partial<BuildSettings>): string {
  return readFileSync(join(folder, 'index.html'), 'utf8').replace(
    '<head>',
    () => `<head><script>globalThis.__KALYRA_BUILD__=${toScript(build)};${LEAVE_WIDE_WINDOW}</script>`,
  );
}

function drawOwner({ edition, compte }: Owner, region: string): string {
  return `<h1>${nameOf(compte)}</h1><small>${compte.profession}, édition ${edition}</small>
${credentials(compte)}<p>${describePairing(edition, region)}</p>`;
}

/** A page for wide windows: the app at a phone's size, beside the login and password that open it. */
export const framePage = (owner: Owner | undefined, home: string, region: string) =>
  page(
    owner ? `${nameOf(owner.compte)} · ${owner.edition}` : 'Kalyra',
    STYLE,
    `<iframe title="Téléphone"></iframe><aside>${owner ? drawOwner(owner, region) : ''}
<p><a href="${region}/#messagerie" target="region">Que peut-on essayer ?</a></p>
<p><a href="${home}" target="_blank">Les autres téléphones</a></p></aside>
<script>
  const phone = document.querySelector('iframe');
  phone.src = location.origin + '/' + location.hash.slice(2);
  phone.onload = () => phone.focus();
  // A link launches the app once, and not again at each reload.
  history.replaceState(null, '', location.pathname);
</script>`,
  );
