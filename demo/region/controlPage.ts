/*
 * Builds the region's page as one HTML string: a navigation bar, then one block for each entry of
 * `SECTIONS`, whose key is both the link's target and the block's id. Titles and tries are escaped
 * on the way in, while the result of a section's `draw` is inserted as finished HTML. On a message
 * from `/changements`, the script in the page fetches `/` and swaps in the new `envois` block, so
 * the rest of the page stays as the reader left it.
 */
import { escape } from './pages/html';
import type { Region } from './region';
import type { Section } from './sections/section';
import { SECTIONS } from './sections/sections';

/**
 * `overflow-anchor: none` stops the browser from moving the scroll position when the script puts
 * in a block of another height.
 */
const STYLE = `
  body { font: 16px/1.5 system-ui, sans-serif; max-width: 60rem; margin: 2rem auto; padding: 0 1rem; color: #223;
  overflow-anchor: none }
  h2 { margin: 2rem 0 .5rem; font-size: 1.25rem } h3 { margin: 1.5rem 0 0; font-size: 1rem } li { margin: .3rem 0 }
  nav a { display: inline-block; margin: 0 .4rem .4rem 0; padding: .4rem .8rem; border-radius: 1rem; background: #e8eff6;
  color: #1d4a75; text-decoration: none } .wide { overflow-x: auto } table { border-collapse: collapse; width: 100% }
  th, td { text-align: left; vertical-align: top; padding: .4rem .8rem .4rem 0; border-bottom: 1px solid #dde }
  code { font-size: 1.05em; font-weight: 600 } label { display: inline-block; margin: .3rem .8rem .3rem 0 }
  input, select, button { font: inherit; min-height: 40px; max-width: 100%; box-sizing: border-box; padding: .3rem .6rem;
  border: 1px solid #99a; border-radius: .4rem; background: #fff } button { cursor: pointer } small { color: #667 }`;

function drawSection(region: Region, anchor: string, { title, tries, draw }: Section): string {
  const list = tries ? `<ul>${tries.map((line) => `<li>${escape(line)}`).join('')}</ul>` : '';
  return `<section id="${anchor}"><h2>${escape(title)}</h2>${list}${draw?.(region) ?? ''}</section>`;
}

/** The region's page: what it has sent, what there is to try, and who its people are. */
export function controlPage(region: Region): string {
  // The links and the blocks come from the same list, so they keep the same order. One key must be
  // `envois`, because the script looks that id up in both the old and the new page.
  const sections = Object.entries(SECTIONS);
  return `<!doctype html><html lang="fr"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Région de démonstration</title><style>${STYLE}</style><h1>Région de démonstration</h1>
<nav>${sections.map(([anchor, { title }]) => `<a href="#${anchor}">${escape(title)}</a>`).join('')}</nav>
${sections.map(([anchor, section]) => drawSection(region, anchor, section)).join('\n')}
<script>new EventSource('/changements').onmessage = async () => {
  const page = new DOMParser().parseFromString(await (await fetch('/')).text(), 'text/html');
  document.getElementById('envois').replaceWith(page.getElementById('envois'));
}</script></html>`;
}
