/** The app's own street, by day and at dusk, drawn flat and round like its icons. */

type House = {
  /**
   * Left edge of the wall; the eaves reach out beyond it on both sides.
   */
  x: number;
  /** The ground it stands on. */
  y: number;
  width: number;
  /**
   * From the ground to the top of the wall. The gable comes on top and depends on the width alone.
   */
  height: number;
  wall: string;
  roof: string;
  window: string;
  door: string;
};

const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

const circle = (x: number, y: number, radius: number, fill: string, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" fill-opacity="${opacity.toFixed(3)}"/>`;

/**
 * All parts are shares of the width or height, so a house keeps its look at any size. The order
 * matters: the chimney comes first so that wall and roof hide its foot, and windows and door go on
 * last.
 */
const house = ({ x, y, width, height, wall, roof, window, door }: House) => {
  const top = y - height;
  // SVG counts downwards, so higher means less: the house by day stands at 474, its wall ends at
  // 324 and its peak lies near 225.
  const peak = top - width * 0.42;
  const eaves = width * 0.09;
  const pane = width * 0.2;
  // Windows from 0.16 to 0.36 and from 0.64 to 0.84 of the width mirror each other and leave the
  // middle to the door, 0.4 to 0.6.
  const [left, right] = [x + width * 0.16, x + width * 0.64];
  const paneTop = top + height * 0.16;
  return (
    rect(x + width * 0.72, peak + width * 0.04, width * 0.12, width * 0.3, roof, 4) +
    `<path d="M${x} ${y}V${top}L${x + width / 2} ${peak}L${x + width} ${top}V${y}Z" fill="${wall}"/>` +
    `<path d="M${x - eaves} ${top + eaves * 0.4}L${x + width / 2} ${peak}L${x + width + eaves} ${top + eaves * 0.4}" fill="none" stroke="${roof}" stroke-width="${width * 0.1}" stroke-linecap="round" stroke-linejoin="round"/>` +
    rect(left, paneTop, pane, pane * 1.15, window, 6) +
    rect(right, paneTop, pane, pane * 1.15, window, 6) +
    `<path d="M${x + width * 0.4} ${y}v${-height * 0.38}a${width * 0.1} ${width * 0.1} 0 0 1 ${width * 0.2} 0v${height * 0.38}Z" fill="${door}"/>`
  );
};

/**
 * The crown reaches down to 0.44 of the size above the ground and the trunk up to 0.7, so the
 * crown hides the trunk's end. The whole tree is 1.56 times its size.
 */
const tree = (x: number, y: number, size: number, leaves: string, trunk: string) =>
  rect(x - size * 0.06, y - size * 0.7, size * 0.12, size * 0.7, trunk, 3) +
  `<ellipse cx="${x}" cy="${y - size}" rx="${size * 0.42}" ry="${size * 0.56}" fill="${leaves}"/>`;

/** A home without a picture of its own; 600 by 600. */
export const dayScene =
  rect(0, 0, 600, 600, '#DFEBF1') +
  circle(452, 150, 62, '#FBE3B4') +
  '<path d="M0 372Q150 286 310 350Q450 394 600 340V600H0Z" fill="#BFD8CB"/>' +
  tree(96, 470, 120, '#7FB095', '#8A7F73') +
  tree(520, 474, 150, '#7FB095', '#8A7F73') +
  '<path d="M0 456Q300 414 600 456V600H0Z" fill="#9CC3AC"/>' +
  house({
    x: 182,
    y: 474,
    width: 236,
    height: 150,
    wall: '#FBFAF6',
    roof: '#246989',
    window: '#A9D0DF',
    door: '#2D7B7E',
  }) +
  '<path d="M270 474h60l46 126H224Z" fill="#EDECE8"/>' +
  tree(446, 486, 64, '#6BA184', '#8A7F73');

const DUSK = { width: 720, height: 1280 };
export const duskSize = DUSK;

/**
 * Swings smoothly from 0 to 1 and back: 0 at a sum of 0, 0.5 at a quarter, 1 at a half. A whole
 * step in time changes nothing, which is what closes the loops.
 */
const pulse = (time: number, phase: number) => 0.5 - 0.5 * Math.cos(2 * Math.PI * (time + phase));

/** Evenly strewn without chance, so that each run draws the same sky. */
const strewn = (index: number, step: number) => (index * step) % 1;

const stars = (time: number) =>
  Array.from({ length: 34 }, (_, index) => {
    // Star 1 stands at 0.7549 * 720, about 544, and at 40 + 0.5698 * 520, about 336. Different
    // steps for x and y keep the stars from lining up on one diagonal.
    const [x, y] = [strewn(index, 0.7549) * DUSK.width, 40 + strewn(index, 0.5698) * 520];
    // The opacity breathes between 0.15 and 0.7, so no star goes out entirely.
    return circle(
      x,
      y,
      1.6 + strewn(index, 0.271) * 1.8,
      '#FFFFFF',
      0.15 + 0.55 * pulse(time, strewn(index, 0.733)),
    );
  }).join('');

/**
 * The phases set the lamps apart, so that the homes don't light up together.
 */
const homes = [
  { x: 40, y: 1016, width: 150, height: 96, phase: 0.1 },
  { x: 262, y: 996, width: 188, height: 122, phase: 0.45 },
  { x: 530, y: 1020, width: 146, height: 94, phase: 0.75 },
];

/** Between the colours of a dark and a lit window. */
const lamp = (light: number) => {
  // Light must lie between 0 and 1, or the channels leave their range. Halfway gives
  // rgb(157,149,117).
  const mix = (dark: number, lit: number) => Math.round(dark + (lit - dark) * light);
  return `rgb(${mix(58, 255)},${mix(92, 205)},${mix(112, 122)})`;
};

/**
 * Up to 26 units to either side, and back at the start after one whole step in time.
 */
const drift = (time: number, phase: number) => Math.sin(2 * Math.PI * (time + phase)) * 26;

/**
 * The opacity applies to each bar by itself, so the cloud is denser where the two overlap.
 */
const cloud = (x: number, y: number, size: number) =>
  `<g fill="#FFFFFF" fill-opacity="0.07"><rect x="${x}" y="${y}" width="${size}" height="${size * 0.2}" rx="${size * 0.1}"/><rect x="${x + size * 0.2}" y="${y - size * 0.13}" width="${size * 0.5}" height="${size * 0.24}" rx="${size * 0.12}"/></g>`;

/**
 * Painted from back to front: three faint rings that add up to a glow, the disc, two hills, homes
 * and trees, and last the nearest ground, which covers the feet of the trees.
 */
const street = (time: number) =>
  [250, 190, 130].map((radius) => circle(520, 880, radius + 14 * pulse(time, 0.2), '#F5C98A', 0.1)).join('') +
  circle(520, 880, 70, '#F8D9A6', 0.9) +
  '<path d="M0 930Q170 830 370 896Q560 958 720 890V1280H0Z" fill="#2B6B73"/>' +
  '<path d="M0 1000Q240 930 460 980Q600 1010 720 970V1280H0Z" fill="#1E5560"/>' +
  homes
    .map(({ phase, ...measures }) => {
      // The factor with its cap holds a lamp fully lit for a little under half of the time,
      // instead of for one instant. At time 0, which the still pictures use, the middle home is
      // fully lit and the first nearly dark.
      const window = lamp(Math.min(1, pulse(time, phase) * 1.8));
      return house({ ...measures, wall: '#16404F', roof: '#0D2C3A', window, door: '#0D2C3A' });
    })
    .join('') +
  tree(224, 1024, 92, '#14424C', '#0D2C3A') +
  tree(492, 1026, 110, '#14424C', '#0D2C3A') +
  '<path d="M0 1016Q360 976 720 1016V1280H0Z" fill="#103644"/>';

/** The street at dusk: lamps go on and off, stars breathe. `time` runs from 0 to 1 and ends as it began. */
export const duskScene = (time: number) =>
  `<defs><linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="#0A2A3F"/><stop offset="0.5" stop-color="#18506B"/><stop offset="0.78" stop-color="#3F8087"/></linearGradient></defs>` +
  rect(0, 0, DUSK.width, DUSK.height, 'url(#sky)') +
  stars(time) +
  cloud(90 + drift(time, 0), 620, 220) +
  cloud(430 + drift(time, 0.4), 520, 190) +
  street(time);

/** Where the water begins, and where that is in the street's own drawing. */
const SHORE = 330;
/**
 * This height of the street is moved onto the shore: 330 - 1030 shifts the drawing up by 700. The
 * reflection turns over at the same line and is pressed to 0.6, so a point 100 above it appears 60
 * below. The inner `svg` cuts off whatever falls outside its 160.
 */
const STREET_FOOT = 1030;

/** Streaks of light on the water, shorter and fainter the nearer they come. */
const glitter = (time: number) =>
  Array.from({ length: 7 }, (_, index) => {
    // From 132 down to 42 units at full length. Twice the time makes two flickers a loop, and
    // being a whole number it still ends as it began.
    const width = (132 - index * 15) * (0.7 + 0.3 * pulse(2 * time, strewn(index, 0.618)));
    // Half the width is taken off so that a streak grows and shrinks about its middle.
    const x = 528 - width / 2 + 0.5 * drift(time, strewn(index, 0.37));
    // The tops run from 344 to 452, all within the height of the reflection.
    const streak = rect(x, SHORE + 14 + index * 18, width, 6, '#F8D9A6', 3);
    // Falls from 0.5 to 0.08; more than eight streaks would bring it below zero.
    return `<g opacity="${0.5 - index * 0.07}">${streak}</g>`;
  }).join('');

/** The same street from across the water. It keeps to the top, since the intro writes in white on all the rest. */
export const shoreScene = (time: number) =>
  '<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#0E3650"/><stop offset="0.8" stop-color="#377880"/></linearGradient>' +
  '<linearGradient id="water" x2="0" y2="1"><stop stop-color="#1E5F74" stop-opacity="0.72"/><stop offset="0.16" stop-color="#19536C"/><stop offset="1" stop-color="#0A2A3F"/></linearGradient></defs>' +
  rect(0, 0, DUSK.width, SHORE, 'url(#sky)') +
  `<g transform="translate(0 -350)">${stars(time)}</g>` +
  cloud(90 + drift(time, 0), 104, 170) +
  `<g transform="translate(0 ${SHORE - STREET_FOOT})">${street(time)}</g>` +
  `<svg y="${SHORE}" width="${DUSK.width}" height="160"><g transform="scale(1 -0.6) translate(0 ${-STREET_FOOT})">${street(time)}</g></svg>` +
  rect(0, SHORE, DUSK.width, DUSK.height - SHORE, 'url(#water)') +
  glitter(time);

const LIGHTS = ['#F5C98A', '#7FC4C9', '#4C8FD0', '#F0A58F', '#FFFFFF'];

/** Lights of a town out of focus, rising slowly; ends as it began, like the street. */
export const bokehScene = (time: number) => {
  const lights = Array.from({ length: 26 }, (_, index) => {
    const radius = 26 + strewn(index, 0.618) * 88;
    // The way is longer than the picture by a whole circle, so that a light starts and ends out of
    // sight.
    const span = DUSK.height + 2 * radius;
    // Each light begins elsewhere on its way and makes one full rise a loop. The jump from 1 back
    // to 0 falls where it can't be seen.
    const rise = (strewn(index, 0.7549) + time) % 1;
    const x = strewn(index, 0.5698) * DUSK.width + drift(time, strewn(index, 0.37));
    const light = 0.05 + 0.13 * pulse(time, strewn(index, 0.271));
    // A rise of 0 puts the centre one radius below the lower edge, a rise near 1 one radius above
    // the upper. With a radius of 26, half the way is 1332 - 666 - 26 = 640, the middle.
    return circle(x, span - rise * span - radius, radius, LIGHTS[index % LIGHTS.length] ?? '', light);
  });
  return (
    '<defs><linearGradient id="night" x2="0" y2="1"><stop stop-color="#0A2A3F"/><stop offset="1" stop-color="#1E5F74"/></linearGradient></defs>' +
    rect(0, 0, DUSK.width, DUSK.height, 'url(#night)') +
    lights.join('')
  );
};
