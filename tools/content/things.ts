/*
 * Builds SVG markup for two-tone pictures. A drawing found in `household` is used first; otherwise
 * the duotone file of the Phosphor package is read from disk and recoloured. `thingAt` then moves
 * and scales the result: size 64 about the point 100, 100 gives a shift of 68 and a scale of 0.25.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { ROOT } from '../icons/canvas';
import { household } from './household';

export type Tint = { background: string; ink: string };

const GRID = 256;

/** A thing in two tones on a grid of 256: soft white under lines of the ink. */
export function thing(name: string, ink: string): string {
  const own = household[name];
  if (own)
    return `<g fill="#fff" opacity=".7">${own.soft}</g><g fill="none" stroke="${ink}" stroke-width="16" stroke-linecap="round" stroke-linejoin="round">${own.line}</g>`;
  const file = readFileSync(
    require.resolve(`@phosphor-icons/core/assets/duotone/${name}-duotone.svg`),
    'utf8',
  );
  // The outer svg tag goes, so that the shapes can stand in a group of another drawing.
  const shapes = file.replace(/^<svg[^>]*>|<\/svg>\s*$/g, '');
  return `<g fill="${ink}">${shapes.replaceAll('opacity="0.2"', 'fill="#fff" opacity=".7"')}</g>`;
}

/** The same, centred about a point. */
export const thingAt = (name: string, ink: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x - size / 2} ${y - size / 2})scale(${size / GRID})">${thing(name, ink)}</g>`;

export const readContent = (name: string) =>
  JSON.parse(readFileSync(path.join(ROOT, 'server', 'content', `${name}.json`), 'utf8'));
