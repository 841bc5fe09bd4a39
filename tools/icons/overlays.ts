/*
 * Draws a square tile with a glyph and a few words for each short confirmation, once in English
 * and once in Swedish, and writes a TypeScript index of them. A row of the table goes through
 * `draw` twice, and the same row then gives the `require` lines and the plain words of the index.
 * The index is written after all the tiles, so a text that is too wide ends the run before the
 * index is replaced, though earlier tiles are already written.
 */
import sharp from 'sharp';
import { drawn, png, svg, write, writePicture } from './canvas';
import { coloured } from './drawIcon';
import { type Glyph, GRID, struck, toGlyph } from './glyphs';
import { lettering } from './lettering';
import { tints, WHITE } from './palette';

/** What the short confirmations show, in English and in Swedish; a bar breaks the line. */
const overlays: Record<string, [glyph: string | Glyph, english: string, swedish: string]> = {
  Tagsupdated: ['tag', 'Tags updated', 'Taggar|uppdaterade'],
  Flashon: ['lightning', 'Flash on', 'Blixt på'],
  Flashoff: ['lightning-slash', 'Flash off', 'Blixt av'],
  Flashauto: ['lightning-a', 'Automatic flash', 'Automatisk|blixt'],
  Gridon: ['grid-nine', 'Grid on', 'Rutnät på'],
  Gridoff: [struck('grid-nine'), 'Grid off', 'Rutnät av'],
  Cardtitleupdated: ['text-t', 'Title updated', 'Titeln|är ändrad'],
  Coverpictureupdated: ['image', 'Cover photo|updated', 'Omslagsbilden|är ändrad'],
  Textcopied: ['copy', 'Text copied', 'Texten|är kopierad'],
  Linkcopied: ['link', 'Link copied', 'Länken|är kopierad'],
  Autocrop: ['magic-wand', 'Automatic crop', 'Automatisk|beskärning'],
  Manualcrop: ['crop', 'Manual crop', 'Manuell|beskärning'],
  Scanprocessing: ['scan', 'Reading|the scan', 'Läser av|skanningen'],
  Bookmarkadded: ['bookmark-simple', 'Bookmark|added', 'Bokmärket|är tillagt'],
  Bookmarkremoved: [struck('bookmark-simple'), 'Bookmark|removed', 'Bokmärket|är borttaget'],
  Captionadded: ['closed-captioning', 'Caption added', 'Bildtexten|är tillagd'],
  Gridview: ['squares-four', 'Grid view', 'Rutnät'],
  Listview: ['list-bullets', 'List view', 'Lista'],
  Invitationsent: ['paper-plane-tilt', 'Invitation sent', 'Inbjudan|är skickad'],
  ImageSaved: ['download-simple', 'Photo saved', 'Bilden|är sparad'],
  SavedToContacts: ['address-book', 'Saved to|contacts', 'Sparad|i kontakter'],
  ImagePinned: ['push-pin', 'Photo pinned', 'Bilden|är fäst'],
  ImageUnPinned: ['push-pin-slash', 'Photo unpinned', 'Bilden är|inte längre fäst'],
  Carddeleted: ['trash', 'Folder deleted', 'Mappen|är raderad'],
  MoveCompleted: ['arrows-left-right', 'Moved', 'Flyttad'],
  Homedeleted: ['trash', 'Home deleted', 'Hemmet|är raderat'],
  Homeshared: ['users', 'Home shared', 'Hemmet|är delat'],
  Newalbum: ['images', 'Album added', 'Albumet|är tillagt'],
  Newbrandmodel: ['trademark-registered', 'Brand and|model added', 'Märke och modell|är tillagda'],
  Newcard: ['folder-plus', 'Folder added', 'Mappen|är tillagd'],
  Newlink: ['link', 'Link added', 'Länken|är tillagd'],
  Newnote: ['pencil-simple', 'Note added', 'Anteckningen|är tillagd'],
  Newpdf: ['file-text', 'Document|added', 'Dokumentet|är tillagt'],
  Newyoutube: ['play-circle', 'Video added', 'Videon|är tillagd'],
  Photodeleted: ['trash', 'Photo deleted', 'Bilden|är raderad'],
  Photosuploaded: ['images', 'Photos added', 'Bilderna|är tillagda'],
  Piondeleted: ['trash', 'Deleted', 'Raderad'],
  Statusupdated: ['check-circle', 'Status updated', 'Statusen|är ändrad'],
  LocationUpdated: ['map-pin', 'Location|updated', 'Platsen|är ändrad'],
};

/** 144 points at three pixels each. */
const SIDE = 432;
/**
 * Kept free on either side of the words, in pixels: 432 - 2 * 24 leaves them 384.
 */
const MARGIN = 24;
const DARK = '#1B2A33';

/**
 * The view box equals the pixel size, so whatever is placed on a tile is measured in pixels, not
 * points. The glyph follows the ground in the markup, or the ground would cover it.
 */
const tile = (ground: string, glyph = '') =>
  svg(
    SIDE,
    SIDE,
    `0 0 ${SIDE} ${SIDE}`,
    `<rect width="${SIDE}" height="${SIDE}" rx="60" fill="${ground}" fill-opacity="0.94"/>${glyph}`,
  );

/**
 * With its top at 72 the glyph ends at 240, which leaves the lower part of the tile to the words
 * around 318.
 */
const GLYPH = 168;
const GLYPH_TOP = 72;

const draw = async (glyph: string | Glyph, words: string) => {
  // The move stands before the scale and so counts in pixels of the tile: (432 - 168) / 2 puts the
  // glyph 132 from the left. The scale then brings its own grid to 168.
  const placed = `<g transform="translate(${(SIDE - GLYPH) / 2} ${GLYPH_TOP}) scale(${GLYPH / GRID})">${coloured(WHITE, toGlyph(glyph)('bold'))}</g>`;
  // Only the first bar becomes a line break, so a text may hold one at most.
  const text = await lettering(words.replace('|', '\n'), { size: 39, x: SIDE / 2, y: 318 });
  // Compositing neither wraps nor shrinks the words: a width of 384 still passes, 385 is refused.
  if (text.width > SIDE - 2 * MARGIN) throw new Error(`"${words}" does not fit its tile`);
  return png(sharp(tile(DARK, placed)).composite([text]));
};

const FOLDER = 'src/images/actionOverlays';

export const drawOverlays = async (header: string) => {
  const rows: string[] = [];
  for (const [name, [glyph, english, swedish]] of Object.entries(overlays)) {
    // `picture` below builds these same names for the index, so the two must change together.
    write(`${FOLDER}/${name}_en-GB.png`, await draw(glyph, english));
    write(`${FOLDER}/${name}_sv-SE.png`, await draw(glyph, swedish));
    const picture = (locale: string) =>
      `    '${locale}': require('@/${FOLDER}/${name}_${locale}.png') as AppImage,\n`;
    // In the index a bar is a space: `Cover photo|updated` becomes "Cover photo updated". The
    // words stand between single quotes unescaped, so a text must not hold an apostrophe.
    const words = `    words: { 'en-GB': '${english}', 'sv-SE': '${swedish}' },\n`.replaceAll('|', ' ');
    rows.push(`  ${name}: {\n${picture('en-GB')}${picture('sv-SE')}${words}  },\n`);
  }
  // The blank tiles bear no words, so one file serves every language in spite of its name.
  await writePicture(`${FOLDER}/Blankblack_en-GB.png`, await drawn(tile(DARK)));
  await writePicture(`${FOLDER}/Blankgreen_en-GB.png`, await drawn(tile(tints.green)));
  // The header is set right before the import and has to end its own line.
  write(
    'ui/icons/overlayPictures.ts',
    `${header}import type { AppImage } from './entry';

/** The pictures are drawn for three pixels a point; this is their side in points. */
export const OVERLAY_PICTURE_SIZE = ${SIDE / 3};

/** The picture of each short confirmation, by its base name and the language of its text, and that text. */
export const overlayPictures = {
${rows.join('')}};

export const waitingTile = require('@/${FOLDER}/Blankblack_en-GB.png') as AppImage;
export const doneTile = require('@/${FOLDER}/Blankgreen_en-GB.png') as AppImage;
`,
  );
};
