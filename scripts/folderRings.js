// dependency-cruiser's own check of folders also counts tests and types, and treats a subfolder as a separate one.
const { readdirSync, readFileSync } = require('node:fs');
const { posix, sep } = require('node:path');

const IMPORT = /^(?:import|export) (?!type )(?:[^;']* from )?'([^']+)'/gm;

/** For each folder of an area: the other folders from which its code imports. */
function readArrows(area) {
  const arrows = new Map();
  for (const entry of readdirSync(area, { recursive: true })) {
    const file = posix.join(area, ...entry.split(sep));
    if (!/\.tsx?$/.test(file) || /\.test\.tsx?$/.test(file)) continue;
    const from = file.split('/')[2].replace(/\..*/, '');
    for (const [, name] of readFileSync(file, 'utf8').matchAll(IMPORT)) {
      const target = name.startsWith('.') ? posix.join(posix.dirname(file), name) : name.replace(/^@\//, 'app/');
      const to = target.startsWith(`${area}/`) && target.split('/')[2].replace(/\..*/, '');
      if (to && to !== from) arrows.set(from, (arrows.get(from) ?? new Set()).add(to));
    }
  }
  return arrows;
}

function leadsTo(arrows, start, goal) {
  const reached = new Set([start]);
  for (const folder of reached) for (const next of arrows.get(folder) ?? []) reached.add(next);
  return reached.has(goal);
}

/** Makes a rule of the dependency check for each import that is part of a ring between the folders of an area. */
module.exports = function forbidFolderRings(area) {
  const arrows = readArrows(area);
  return [...arrows].flatMap(([from, targets]) =>
    [...targets]
      .filter((to) => leadsTo(arrows, to, from))
      .map((to) => ({
        name: `no-ring-of-folders-${from}-${to}`,
        severity: 'error',
        from: { path: `^${area}/${from}[/.]`, pathNot: '\\.test\\.tsx?$' },
        to: { path: `^${area}/${to}[/.]`, dependencyTypesNot: ['type-only'] },
      })),
  );
};
