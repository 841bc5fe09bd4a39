/*
 * Builds the SVG fragments for picture buttons, selector bars and badges as finished strings while
 * the module loads. `onDisc` and `toGlyph` read the icon set from disk, so an unknown glyph name
 * fails the import itself. The fragments have no outer svg element: whoever writes them must wrap
 * them in a view box of 256 by 256. Rows of the list carry a place and a file name, while the
 * round pictures are found by their path.
 */
import { onDisc } from './drawIcon';
import { type Glyph, mark, toGlyph } from './glyphs';
import { CHOSEN, INK, PAPER, RESTING, tints, WHITE } from './palette';

/** The picture buttons: their place in `AppButtons`, their file, and what is drawn on the common grid. */
export type ButtonRow = { place: string; file: string; drawing: string };

/**
 * All three arguments are strings, so the compiler does not notice when two are swapped.
 */
const button = (place: string, file: string, drawing: string): ButtonRow => ({ place, file, drawing });

/**
 * One call gives two rows, to be spread into the list: `FOLDER` yields `FOLDER.active` in
 * `Folder_Active`, solid in the chosen colour, and `FOLDER.passive` in `Folder_Passive`, bold in
 * the resting one. The paths of the icon set inherit the fill of the group.
 */
const tab = (place: string, file: string, glyph: string | Glyph) => [
  button(`${place}.active`, `${file}_Active`, `<g fill="${CHOSEN}">${toGlyph(glyph)('fill')}</g>`),
  button(`${place}.passive`, `${file}_Passive`, `<g fill="${RESTING}">${toGlyph(glyph)('bold')}</g>`),
];

/**
 * After the glyph, `onDisc` takes its colour first and the ground second, so `CLOSE.medium.white`
 * is an x in `INK` on a `WHITE` disc. `VORLA_LOGO` has no disc and sets both color and fill, since
 * `mark` strokes its house in currentColor as well as filling it.
 */
export const buttons: ButtonRow[] = [
  button('ADD.big.blue', 'add_big', onDisc('plus', WHITE, tints.blue)),
  button('ADD.medium.blue', 'add_medium', onDisc('plus', WHITE, tints.blue)),
  button('CAMERA', 'camera', onDisc('camera', WHITE, tints.blue)),
  button('CLOSE.medium.black', 'close_medium_black', onDisc('x', WHITE, INK)),
  button('CLOSE.medium.blue', 'close_medium_blue', onDisc('x', WHITE, tints.blue)),
  button('CLOSE.medium.white', 'close_medium_white', onDisc('x', INK, WHITE)),
  button('DONE.medium.blue', 'done_medium_blue', onDisc('check', WHITE, tints.blue)),
  button('DONE.medium.green', 'done_medium_green', onDisc('check', WHITE, tints.green)),
  ...tab('FOLDER', 'Folder', 'folder'),
  button('VORLA', 'vorla', onDisc(mark, WHITE, tints.navy)),
  button('VORLA_LOGO', 'vorlaLogo', `<g color="${tints.navy}" fill="${tints.navy}">${mark('bold')}</g>`),
  ...tab('INFO', 'Info', 'info'),
  ...tab('START', 'Start', 'house'),
  ...tab('TASKS', 'Tasks', 'check-square'),
  ...tab('TIMELINE', 'Timeline', 'calendar-dots'),
  button('TODO', 'todo', onDisc('list-checks', WHITE, tints.green)),
];

/** Round buttons of the selector bars and the badges, by path. */
export const roundPictures: Record<string, string> = {
  'selectorBar/active/receipt_button': onDisc('receipt', WHITE, tints.sky),
  'selectorBar/active/typeplate_button': onDisc('identification-card', WHITE, tints.teal),
  'selectorBar/active/brandmodel_button': onDisc('pencil-simple', WHITE, tints.amber),
  'selectorBar/active/camera_button': onDisc('camera', WHITE, tints.blue),
  'selectorBar/active/images_button': onDisc('images', WHITE, tints.green),
  'selectorBar/active/files_button': onDisc('files', WHITE, tints.rust),
  'selectorBar/active/link_button': onDisc('link', WHITE, tints.navy),
  'selectorBar/active/guides_button': onDisc('list-checks', WHITE, tints.green),
  'elements/icon_buttons/tips': onDisc('lightbulb', WHITE, tints.amber),
  'elements/icon_buttons/question': onDisc('question-mark', '#5890FF', WHITE),
  'elements/icon_buttons/dismiss_badge': onDisc('x', RESTING, WHITE),
  // Initials are printed over this one.
  'various/VorlaBadge': onDisc(mark, WHITE, '#043043'),
  'vorla/badges/new': '<circle cx="128" cy="128" r="128" fill="#388FE9"/>',
  'kavlo/badge': '<circle cx="128" cy="128" r="128" fill="#1E37A0"/>',
  'kavlo/fab/FAB_Main': onDisc('plus', WHITE, '#1E37A0'),
  'kavlo/fab/FAB_Close': onDisc('x', '#1E37A0', PAPER),
  'kavlo/fab/FAB_Chat': onDisc('chat-circle-dots', '#1E37A0', PAPER),
  'kavlo/fab/FAB_QR': onDisc('qr-code', '#1E37A0', PAPER),
};
