/**
 * Draws every picture that the server hands out: the drawings of folders and what lies in the bucket.
 * Run it after a change to `server/content/` and commit what it made.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { household } from './household.mjs';

const root = new URL('../../', import.meta.url);
const content = new URL('server/content/', root);
const read = (name) => JSON.parse(readFileSync(new URL(`${name}.json`, content), 'utf8'));

/** One thing in two tones on the grid of 256: a soft white shape under lines of the ink. */
function thing(name, ink) {
  const own = household[name];
  if (own)
    return `<g fill="#fff" opacity=".7">${own.soft}</g><g fill="none" stroke="${ink}" stroke-width="16" stroke-linecap="round" stroke-linejoin="round">${own.line}</g>`;
  const file = new URL(`node_modules/@phosphor-icons/core/assets/duotone/${name}-duotone.svg`, root);
  const [, shapes] = readFileSync(file, 'utf8').match(/^<svg[^>]*>(.*)<\/svg>\s*$/s);
  return `<g fill="${ink}">${shapes.replaceAll('opacity="0.2"', 'fill="#fff" opacity=".7"')}</g>`;
}

const tints = Object.values(read('drawings'));

const folder = new URL('drawings/', content);
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (const { ink, drawings } of tints)
  for (const name of drawings)
    writeFileSync(
      new URL(`${name}.svg`, folder),
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" aria-hidden="true"><g transform="translate(51 51)scale(.6)">${thing(name, ink)}</g></svg>\n`,
    );
