import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, posix, sep } from 'node:path';
import { root } from './project.mjs';

/** The rooms are those that `biome.json` has a rule of imports for, the innermost first. */
const ROOMS = JSON.parse(readFileSync(join(root, 'biome.json'), 'utf8'))
  .overrides.flatMap(({ includes, linter }) => {
    const group = linter?.rules?.style?.noRestrictedImports?.options.patterns[0].group;
    if (!group) return [];
    const allowed = group.filter((entry) => entry.startsWith('!')).map((entry) => entry.slice(1));
    return { folder: withoutGlob(includes[0]), allowed: allowed.map(withoutGlob) };
  })
  .sort((a, b) => b.folder.length - a.folder.length);

const IMPORT = /\b(?:from|import|(?<call>import|require)\()\s*(?:\/\*.*?\*\/\s*)?'(?<path>(?:\.|@\/)[^']*)'/g;
const TEST = /\.(test|bench)\./;

function withoutGlob(pattern) {
  return pattern.replace('/**', '');
}

const isWithin = (path, folder) => `${path}/`.startsWith(`${folder}/`);
const roomOf = (path) => ROOMS.find(({ folder }) => isWithin(path, folder));

const sourcesOf = ({ folder }) =>
  readdirSync(join(root, folder), { recursive: true })
    .filter((name) => /\.tsx?$/.test(name))
    .map((name) => `${folder}/${name.replaceAll(sep, '/')}`);

function faultOf(file, { call, path }) {
  const room = roomOf(file);
  if (path.startsWith('.')) {
    const leaves = roomOf(posix.join(posix.dirname(file), path)) !== room;
    return leaves && "lies outside this room. Import it with '@/'.";
  }
  if (path.includes('/../')) return "hides where it leads. Write it without '..'.";
  if (!call || TEST.test(file)) return false;
  const allowed = room.allowed.some((folder) => isWithin(path, folder)) && !path.includes('/parts/');
  return !allowed && 'is private, or not on a lower floor. Move what is needed down.';
}

/**
 * The linter judges an import by its text, and sees neither `require()` nor `import()` in a type. This finds what would
 * slip past it so: a path with "..", and such a call that the room's rule forbids.
 */
export function findImportsPastTheRules() {
  const files = new Set(ROOMS.filter(({ folder }) => existsSync(join(root, folder))).flatMap(sourcesOf));
  return [...files].flatMap((file) =>
    [...readFileSync(join(root, file), 'utf8').matchAll(IMPORT)].flatMap(({ groups }) => {
      const fault = faultOf(file, groups);
      return fault ? `${file}: '${groups.path}' ${fault}` : [];
    }),
  );
}
