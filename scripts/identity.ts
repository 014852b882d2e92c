// The parts of a build that the phone's system shows: its name, identifier, links and pictures.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { Resvg } from '@resvg/resvg-js';

import { EDITIONS } from '@/core/config/editions/editions';
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { EditionCode } from '@/core/config/types';
import { EDITION_LOGOS, drawLogo } from '@/images/logos';
import type { Shape } from '@/images/shapes';
import { build } from '@/platform/build';

/** The endings of the identifier by environment. The app removes them to ask the store about the production app. */
const ENDINGS: Record<string, string> = {
  DEV: '.dev',
  INT: '.inte',
  RECETTE: '.recette',
  FORMATION: '.formation',
  QUALIF: '.qualification',
  PREPROD: '.preprod',
  PROD: '',
};

const FOLDER = join(__dirname, '../.cache/pictures');

const toPath = ({ d, fill, stroke, strokeWidth = 0, transform = { x: 0, y: 0 } }: Shape) =>
  `<path d="${d}" fill="${fill}" stroke="${stroke}" stroke-width="${strokeWidth}" transform="translate(${transform.x} ${transform.y})"/>`;

/** Draws shapes into a square PNG file, once for each drawing, and gives its path. */
function paint(shapes: Shape[], viewBox: string, background?: string): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="1024" height="1024" viewBox="${viewBox}" stroke-linecap="round" stroke-linejoin="round">${shapes.map(toPath).join('')}</svg>`;
  const file = join(FOLDER, `${createHash('sha256').update(`${svg}${background}`).digest('hex').slice(0, 16)}.png`);
  if (!existsSync(file)) {
    mkdirSync(FOLDER, { recursive: true });
    // Several builds may run at once: each writes its own file and then renames it.
    const draft = `${file}.${process.pid}`;
    writeFileSync(draft, new Resvg(svg, { background, font: { loadSystemFonts: false } }).render().asPng());
    renameSync(draft, file);
  }
  return file;
}

export function describeBuild() {
  const { environment } = build;
  const edition = build.edition as EditionCode;
  const settings = ENVIRONMENTS[edition]?.[environment]?.();
  if (!settings) throw new Error(`There is no build ${edition} ${environment}.`);

  const { appName } = EDITIONS[edition]().messages;
  const logo = EDITION_LOGOS[edition];
  const ending = ENDINGS[environment];
  const published = build.stores.playStoreId || `region.esante.${appName.toLowerCase()}`;
  return {
    appName,
    name: ending ? `${appName} ${environment}` : appName,
    androidIdentifier: published + ending,
    iosIdentifier: (process.env.IOS_IDENTIFIER || published) + ending,
    scheme: appName.toLowerCase() + ending,
    linkHost: new URL(settings.liens.BASE_ADDRESS ?? settings.baseAddress.publicServices).hostname,
    color: logo.color,
    pictures: {
      icon: paint(logo.symbol, '0 0 44 44', logo.color),
      // Android shows only the middle two thirds of a launcher icon.
      sign: paint(logo.symbol, '-11 -11 66 66'),
      badge: paint(logo.symbol, '4 4 36 36'),
      logo: paint(drawLogo(logo).path, '0 -70 200 200'),
    },
  };
}
