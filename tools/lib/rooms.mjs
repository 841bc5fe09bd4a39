import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { root } from './project.mjs';

/** The rooms are those that `biome.json` has a rule of imports for, the innermost first. */
const ROOMS = JSON.parse(readFileSync(join(root, 'biome.json'), 'utf8'))
  .overrides.map(({ includes }) => includes[0].replace('/**', ''))
  .sort((a, b) => b.length - a.length);

const RELATIVE_IMPORT = /(?:from|import|import\(|require\()\s*'(\.\.\/[^']+)'/g;

const nameOf = (path) => relative(root, path).replaceAll(sep, '/');
const roomOf = (path) => ROOMS.find((room) => nameOf(path).startsWith(`${room}/`));

const sourcesOf = (room) =>
  readdirSync(join(root, room), { recursive: true })
    .filter((name) => /\.tsx?$/.test(name))
    .map((name) => join(root, room, name));

/** The linter judges an import by its text, so "../" could slip past its rules. Here such a path may not reach another room. */
export function findImportsPastTheRules() {
  const files = new Set(ROOMS.filter((room) => existsSync(join(root, room))).flatMap(sourcesOf));
  return [...files].flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(RELATIVE_IMPORT)]
      .filter(([, path]) => ![undefined, roomOf(file)].includes(roomOf(join(dirname(file), path))))
      .map(([, path]) => `${nameOf(file)}: '${path}' lies in another room. Import it with '@/'.`),
  );
}
