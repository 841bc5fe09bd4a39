/*
 * Writes a TypeScript module with the path data of the listed glyphs, so that they can be drawn
 * without reading the icon set at run time. For each table entry `outline` is asked twice, for the
 * lines and for the ground beneath them, and each answer is joined into one string.
 */
import { write } from './canvas';
import { outline } from './glyphs';

/** Glyphs that the app also draws as vectors, in code: their names there, and in the icon set. Bold, unless "fill". */
const drawings = {
  email: 'envelope-simple',
  password: 'lock-key',
  eyeMasked: 'eye-slash',
  eyeShown: 'eye',
  error: 'warning-circle',
  check: 'check',
  plus: 'plus',
  friends: 'users',
  web: 'globe-simple',
  device: 'device-mobile',
  bank: 'bank',
  bath: 'bathtub',
  chart: 'chart-line-up',
  compass: 'compass-tool',
  computer: 'laptop',
  handshake: 'handshake',
  house: 'house-line',
  floorPlan: 'layout',
  lens: 'magnifying-glass',
  map: 'map-trifold',
  phone: 'device-mobile',
  pot: 'cooking-pot',
  ring: 'diamond',
  feather: 'feather',
  signpost: 'signpost',
  syringe: 'syringe',
  television: 'television-simple',
  umbrella: 'umbrella',
  photo: 'image',
  document: 'file-text',
  link: 'link',
  note: 'note-pencil',
  receipt: 'receipt',
  video: 'play-circle',
  offTimeline: 'calendar-x',
  typePlate: 'identification-badge',
  brand: 'trademark-registered',
  event: 'calendar-dots',
  tasks: 'check-square',
  inbox: 'tray',
  retake: 'camera-rotate',
  colors: 'palette',
  rotate: 'arrow-clockwise',
  trash: 'trash',
  record: 'video-camera',
  videoSite: 'monitor-play',
  bold: 'text-b',
  italic: 'text-italic',
  underline: 'text-underline',
  strike: 'text-strikethrough',
  list: 'list-bullets',
  marker: 'highlighter',
  markerFull: 'highlighter fill',
  camera: 'camera',
  grip: 'dots-six',
  disc: 'circle fill',
  boxEmpty: 'square',
  boxTicked: 'check-square fill',
  readText: 'scan',
  fields: 'textbox',
};

export const drawOutlines = (header: string) => {
  const rows = Object.entries(drawings).map(([name, source]) => {
    // `highlighter fill` splits into glyph and weight; `camera` alone leaves the weight undefined,
    // and that, like any word other than `fill`, means bold.
    const [glyph = '', weight] = source.split(' ');
    // The ground comes from the two-tone drawing even for a solid entry such as `disc`, so each
    // row has both fields.
    const [line, ground] = [outline(glyph, weight === 'fill' ? 'fill' : 'bold'), outline(glyph, 'tone')].map(
      (paths) => paths.join(''),
    );
    // The name is written as a bare key and has to be a valid identifier: `floorPlan` works, but a
    // name with a hyphen would not parse.
    return `  ${name}: {\n    line: '${line}',\n    ground: '${ground}',\n  },\n`;
  });
  write(
    'ui/icons/drawings/outlines.ts',
    `${header}\n/** Outlines on a grid of 256: the lines, and the ground they enclose. */\nexport const outlines = {\n${rows.join('')}};\n`,
  );
};
