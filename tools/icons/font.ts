/*
 * Builds the icon font from the table and returns the character code given to each name. `letter`
 * turns one table entry into an outline in font units; `drawFont` numbers the names, packs the
 * outlines into an SVG font and has svg2ttf convert it. The returned codes fit that very font
 * file, so whatever maps names to characters has to be written from the same run.
 */
import svg2ttf from 'svg2ttf';
import SvgPath from 'svgpath';
import { write } from './canvas';
import { GRID, outline, type Weight } from './glyphs';

/**
 * The icon font: glyph name to glyph of the icon set, drawn bold unless another weight follows. `flat` presses it
 * down, `turned` stands it on its head.
 */
const glyphs: Record<string, string> = {
  action: 'lightning',
  'actions-active': 'check-square fill',
  'actions-passive': 'check-square',
  add: 'plus-circle',
  'add-shortcut': 'bookmark-simple',
  addHome: 'house-line',
  appliances: 'washing-machine',
  'arrow-down': 'arrow-down',
  'arrow-left': 'arrow-left',
  'arrow-right': 'arrow-right regular',
  'arrow-right-bold': 'arrow-right',
  'arrow-up': 'arrow-up',
  'back-fab': 'arrow-u-up-left',
  backarrow: 'caret-left',
  bars: 'list',
  basics: 'info',
  bell: 'bell',
  bookmark: 'bookmark-simple',
  'bookmark-passive': 'bookmark-simple regular',
  bookmark_active: 'bookmark-simple fill',
  bookmark_passive: 'bookmark-simple regular',
  brandmodel: 'trademark-registered',
  'brandmodel-alt1': 'certificate',
  'brandmodel-alt2': 'seal-check',
  camera: 'camera fill',
  'camera-hide': 'camera-slash',
  'camera-outlined': 'camera',
  card: 'folder-simple',
  'caret-down': 'caret-down fill',
  'caret-up': 'caret-up fill',
  check: 'check regular',
  'check-bold': 'check',
  'chevron-down': 'caret-down',
  'chevron-down-flat': 'caret-down flat',
  'chevron-left': 'caret-left',
  'chevron-right': 'caret-right',
  'chevron-up': 'caret-up',
  'chevron-up-flat': 'caret-up flat',
  'clear-text': 'x-circle fill',
  clone: 'copy',
  close: 'x regular',
  'close-bold': 'x',
  'close-camera': 'x',
  cog: 'gear-six fill',
  complex: 'circles-three-plus',
  'cover-image': 'image',
  coverimage: 'image-square',
  crop: 'crop',
  done: 'check',
  dropbox: 'package',
  duplicate: 'copy-simple',
  'edit-title': 'pencil-simple',
  'ellipsis-bold': 'dots-three-outline fill',
  'ellipsis-h': 'dots-three',
  exchange: 'arrows-left-right',
  'expand-photo': 'arrows-out-simple',
  'feed-active': 'newspaper fill',
  'feed-passive': 'newspaper',
  files: 'files',
  fire: 'fire',
  flag: 'flag',
  flash: 'lightning fill',
  grid: 'grid-nine',
  'grid-off': 'square',
  'grid-on': 'grid-nine fill',
  gridViewIcon: 'squares-four',
  hamburger: 'list',
  hide: 'eye-slash',
  home: 'house',
  'home-active': 'house fill',
  'home-fab': 'house-simple fill',
  'home-passive': 'house',
  house: 'house-line',
  image: 'image',
  intercom: 'chat-circle-dots',
  invite: 'user-plus',
  item: 'package',
  'keyboard-o': 'keyboard',
  'keyboard-s': 'keyboard fill',
  largeViewIcon: 'square',
  lightbulb: 'lightbulb',
  link: 'link',
  list: 'list-bullets',
  'list-ul': 'list-dashes',
  listViewIcon: 'rows',
  location: 'map-pin',
  'location-arrow': 'navigation-arrow',
  lock: 'lock-simple',
  lowhanging: 'orange',
  measurement: 'ruler',
  microcardsViewIcon: 'dots-nine',
  'more-active': 'dots-three-circle fill',
  'more-passive': 'dots-three-circle',
  'move-to': 'arrow-elbow-down-right',
  news: 'newspaper',
  paste: 'clipboard',
  pdf: 'file-pdf',
  pencil: 'pencil-simple',
  'pencil-squiggly': 'pencil-simple-line',
  person: 'user',
  pin: 'push-pin',
  pinned: 'push-pin fill',
  pintrest: 'push-pin-simple',
  play: 'play fill',
  'play-round': 'play-circle fill',
  plus: 'plus regular',
  'plus-bold': 'plus',
  'plus-placeholder': 'plus',
  property: 'buildings',
  receipt: 'receipt',
  refresh: 'arrows-clockwise',
  'remove-shortcut': 'x-square',
  retake: 'camera-rotate',
  room: 'door',
  rotate: 'arrow-clockwise',
  save: 'download-simple',
  scan: 'scan',
  search: 'magnifying-glass',
  settingsCog: 'gear-six',
  share: 'export',
  show: 'eye',
  sliders: 'sliders-horizontal',
  snap: 'record',
  'sorting-down': 'sort-ascending',
  'sorting-stack': 'stack',
  'sorting-up': 'sort-descending',
  star: 'star',
  stop: 'stop fill',
  'tab-add': 'plus-square',
  'tab-home': 'house-simple',
  tableViewIcon: 'table',
  tags: 'tag',
  timeline: 'calendar-dots',
  'timeline-bar': 'git-commit',
  timelinePlus: 'calendar-plus',
  times: 'x',
  'times-circle': 'x-circle',
  title: 'text-t',
  tour: 'signpost',
  trash: 'trash',
  triangleBottom: 'triangle fill turned',
  'type-plate': 'identification-card',
  unlock: 'lock-simple-open',
  unpinned: 'push-pin-slash',
  user: 'user',
  video: 'video-camera',
  webview: 'browser',
  'youtube-square': 'monitor-play',
};

const FAMILY = 'Rarivoduz';
/**
 * Lies in Unicode's private use area, so no ordinary character is displaced.
 */
const FIRST_CODE = 0xf100;
/** Height above and below the base line: together one em, so that a glyph is as high and wide as its font size. */
const EM = 1000;
/**
 * The descent follows from it as 850 - 1000 = -150, so moving the base line keeps the em whole.
 */
const ASCENT = 850;

/**
 * An entry is a glyph name followed by words in any order: `triangle fill turned` gives the name
 * `triangle`, the weight `fill` and a half turn, while `caret-down flat` stays bold. A word that
 * is not known has no effect, but an unknown glyph name throws in `outline`.
 */
const letter = (source: string) => {
  const [name = '', ...how] = source.split(' ');
  const weight = (how.find((word) => word === 'regular' || word === 'fill') ?? 'bold') as Weight;
  const scale = EM / GRID;
  // A glyph may consist of several paths, but a font letter has a single `d`, so they are joined.
  const path = new SvgPath(outline(name, weight).join(''));
  // Moving the middle line to zero first makes the squeeze work evenly from above and below:
  // heights 0 and 256 become 51.2 and 204.8, still centred on 128.
  if (how.includes('flat'))
    path
      .translate(0, -GRID / 2)
      .scale(1, 0.6)
      .translate(0, GRID / 2);
  if (how.includes('turned')) path.rotate(180, GRID / 2, GRID / 2);
  // Font heights grow upwards and SVG heights downwards, hence the negative scale. With 1000 / 256
  // = 3.90625, the top of the grid at 0 lands on 850, the middle at 128 on 350 and the bottom at
  // 256 on -150, which are the ascent and the descent. This comes after pressing and turning,
  // which count in grid units.
  return path.scale(scale, -scale).translate(0, ASCENT).abs().round(0).toString();
};

export const drawFont = () => {
  // By character code: the same order on every machine, whatever its language.
  const names = Object.keys(glyphs).sort((a, b) => (a < b ? -1 : 1));
  // Codes follow the sorted position: `action` gets 0xf100 and `actions-active` 0xf101. A new name
  // therefore shifts the codes of all names behind it.
  const codes = names.map((name, index) => [name, FIRST_CODE + index] as const);
  const letters = codes.map(
    ([name, code]) => `<glyph glyph-name="${name}" unicode="&#${code};" d="${letter(glyphs[name] ?? '')}"/>`,
  );
  // The timestamp is fixed at 0 so that an unchanged table gives the same bytes, and `write` then
  // leaves the file alone.
  const font = svg2ttf(
    `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="${FAMILY}" horiz-adv-x="${EM}">` +
      `<font-face font-family="${FAMILY}" units-per-em="${EM}" ascent="${ASCENT}" descent="${ASCENT - EM}"/>` +
      `<missing-glyph/>${letters.join('')}</font></defs></svg>`,
    { ts: 0, version: '1.0', description: 'Icons of the app' },
  );
  write(`src/fonts/${FAMILY}.ttf`, Buffer.from(font.buffer));
  return codes;
};
