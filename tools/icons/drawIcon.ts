/*
 * Turns an icon row and a variant into a finished SVG buffer. `drawIcon` either puts the tinted
 * glyph on a disc of `PAPER` or `WHITE`, or follows the recipe of the variant. Both ways draw on
 * the grid of 256 units, and the size changes only the pixel measures around it.
 */
import type { IconVariant } from '@/ui/icons/entry';
import { svg } from './canvas';
import { type Glyph, GRID, placed, toGlyph, type Weight } from './glyphs';
import type { IconRow } from './icons';
import { CHOSEN, INK, PAPER, RESTING, tints, WHITE } from './palette';

export const coloured = (colour: string, markup: string) =>
  `<g color="${colour}" fill="${colour}">${markup}</g>`;

/** How much of the ground a glyph takes. */
const ON_SQUARE = 0.7;
/**
 * The grid shrinks to about 169 units, whose half diagonal of about 119.5 stays within the disc's
 * radius of 128, so that even its corners are not cut.
 */
const ON_DISC = 0.66;

const square = (colour: string) => `<path d="M0 0H${GRID}V${GRID}H0Z" fill="${colour}"/>`;
const disc = (colour: string) => `<circle cx="128" cy="128" r="128" fill="${colour}"/>`;

/** A glyph on a round ground: buttons, badges and the round variant. */
export const onDisc = (glyph: string | Glyph, colour: string, ground: string, weight: Weight = 'bold') =>
  disc(ground) + coloured(colour, placed(toGlyph(glyph)(weight), ON_DISC));

/** One drawing recipe for each variant, the same for every icon. */
const recipes: Record<IconVariant, (glyph: Glyph, tint: string) => string> = {
  squared: (glyph, tint) => square(tint) + coloured(WHITE, placed(glyph('bold'), ON_SQUARE)),
  round: (glyph, tint) => onDisc(glyph, WHITE, tint),
  free: (glyph, tint) => coloured(tint, glyph('bold')),
  white: (glyph) => coloured(WHITE, glyph('bold')),
  grey: (glyph) => coloured(RESTING, glyph('bold')),
  off: (glyph) => coloured(RESTING, glyph('bold')),
  dark: (glyph) => coloured(INK, glyph('bold')),
  orange: (glyph) => coloured(tints.orange, glyph('bold')),
  active: (glyph) => coloured(CHOSEN, glyph('fill')),
  passive: (glyph) => coloured(RESTING, glyph('bold')),
  // The tone lies beneath at 30 percent, so the bold lines keep their full tint. A glyph with an
  // empty tone, such as one from `solid`, shows its lines alone.
  rich: (glyph, tint) =>
    `<g opacity="0.3">${coloured(tint, glyph('tone'))}</g>${coloured(tint, glyph('bold'))}`,
};

export const drawIcon = ({ glyph, tint, ...row }: IconRow, variant: IconVariant, size = 144) => {
  // `onPaper` and `onWhite` are compared with the variant itself; if both name the same one, paper
  // wins. Without a match `sheet` is false and the recipe is used.
  const sheet = (variant === row.onPaper && PAPER) || (variant === row.onWhite && WHITE);
  const body = sheet ? onDisc(glyph, tints[tint], sheet) : recipes[variant](toGlyph(glyph), tints[tint]);
  return svg(size, size, `0 0 ${GRID} ${GRID}`, body);
};
