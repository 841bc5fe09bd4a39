/*
 * Draws scenes as SVG text and turns them into JPEG photos held in memory. Small helpers return
 * strings of SVG elements, the scenes join them, and as SVG paints in document order, the order of
 * the strings decides what covers what. A drawing then passes through `framed`, which adds the
 * shared definitions, and `develop`, which lays the grain and the dark corners over it. The photo
 * of a scene is kept under its name, while receipts and data plates with given text are developed
 * at each call. Nothing here is random, so the same input gives the same drawing.
 */
import sharp from 'sharp';
import type { SampleFile } from '../../e2e/sampleFiles';

/**
 * Pictures as a household takes them: drawn with light and shadow, then given the grain of a phone's camera.
 * Every scene fills a frame of 1200 by 900.
 */

const WIDTH = 1200;
const HEIGHT = 900;
/** In pixels. */
const TAKEN = { width: 1000, height: 750 };

/**
 * The drawings refer to these by id, so a renamed id silently loses its colour or blur. `form`
 * goes from light above to dark below, `side` from light at the left to dark at the right; both
 * are clear in between and are laid over a plain colour. The filters have widened regions, because
 * a blur is otherwise cut off near the edge of its shape.
 */
const DEFINITIONS = `<defs>
  <filter id="soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="14"/></filter>
  <filter id="hazy" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="5"/></filter>
  <linearGradient id="form" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".28"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".22"/></linearGradient>
  <linearGradient id="side" x2="1" y2="0"><stop stop-color="#fff" stop-opacity=".3"/><stop offset=".45" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".3"/></linearGradient>
  <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#6fa9d8"/><stop offset="1" stop-color="#e9f1f3"/></linearGradient>
  <linearGradient id="lawn" x2="0" y2="1"><stop stop-color="#8fae5c"/><stop offset="1" stop-color="#55793a"/></linearGradient>
  <linearGradient id="steel" x2="1" y2="1"><stop stop-color="#eceeee"/><stop offset=".5" stop-color="#c3c8ca"/><stop offset="1" stop-color="#9aa1a4"/></linearGradient>
  <linearGradient id="glass" x2="1" y2="1"><stop stop-color="#bcd3de"/><stop offset=".5" stop-color="#7f9cab"/><stop offset="1" stop-color="#4f6875"/></linearGradient>
</defs>`;

/**
 * Keeps the promise and not the finished value, so callers that come while the first is still
 * working share its result. A failed promise is kept as well.
 */
function once<Value>(make: () => Promise<Value>) {
  let value: Promise<Value> | undefined;
  return () => {
    value ??= make();
    return value;
  };
}

/**
 * For text between tags, not for attributes, since quotes are left alone. `&` has to go first, or
 * the one in a fresh `&lt;` would be escaped again.
 */
const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
const fill = (color: string) => `fill="${color}"`;
const rect = (x: number, y: number, w: number, h: number, color: string, round = 0) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${round}" ${fill(color)}/>`;
/** A thing with a body: lighter above, or on the side of the light. */
const box = (x: number, y: number, w: number, h: number, color: string, round = 6, light = 'form') =>
  rect(x, y, w, h, color, round) + rect(x, y, w, h, `url(#${light})`, round);
/**
 * `more` takes further attributes, such as a stroke or a filter. With the colour `none` and a
 * stroke the circle becomes a ring.
 */
const circle = (x: number, y: number, r: number, color: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" ${fill(color)} ${more}/>`;
const line = (d: string, color: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/**
 * Has no fill of its own, which in SVG means black. It belongs before the thing that casts it, or
 * it would darken the thing itself.
 */
const shadow = (x: number, y: number, rx: number, ry: number, strength = 0.4) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" opacity="${strength}" filter="url(#soft)"/>`;
const repeat = (count: number, draw: (place: number) => string) =>
  Array.from({ length: count }, (_, place) => draw(place)).join('');
/** The same irregular numbers at every call. */
const wobble = (place: number, range: number) => ((Math.sin(place * 12.9898) * 43758.5453) % 1) * range;

/**
 * `horizon` is the height where wall meets floor. The planks fan out from the middle to suggest
 * depth: the leftmost starts at 600 - 4 * 130 = 80 on the horizon and ends at 600 - 4 * 330 =
 * -720, outside the frame. The things are painted after wall, floor and skirting board, and the
 * daylight last, so that it falls on everything.
 */
function room(wall: string, floor: string, things: string, horizon = 640) {
  const planks = repeat(9, (place) =>
    line(`M${600 + (place - 4) * 130} ${horizon}L${600 + (place - 4) * 330} ${HEIGHT}`, '#0002', 3),
  );
  const daylight = `<path d="M0 0H330L880 ${HEIGHT}H120L0 520z" fill="#fff6dc" opacity=".26" filter="url(#soft)"/>`;
  return `${rect(0, 0, WIDTH, horizon, wall)}${rect(0, 0, WIDTH, horizon, 'url(#side)')}
    ${rect(0, horizon, WIDTH, HEIGHT - horizon, floor)}${planks}
    ${rect(0, horizon - 24, WIDTH, 26, '#f4f1ea')}${rect(0, horizon + 2, WIDTH, 7, '#0003')}${things}${daylight}`;
}

/**
 * The measures are those of the glass. The frame reaches 14 further on each side, and the sill 30
 * to the left and right and 38 below, so leave that much room around it.
 */
const pane = (x: number, y: number, w: number, h: number) => `
  ${rect(x - 14, y - 14, w + 28, h + 28, '#fbfaf6', 4)}${rect(x, y, w, h, 'url(#sky)')}
  <g filter="url(#hazy)">${circle(x + w * 0.25, y + h * 0.86, w * 0.2, '#7d9c62')}${circle(x + w * 0.7, y + h * 0.9, w * 0.24, '#5f8350')}</g>
  ${rect(x + w / 2 - 6, y, 12, h, '#fbfaf6')}${rect(x, y + h * 0.4, w, 9, '#fbfaf6')}${rect(x - 30, y + h + 14, w + 60, 16, '#fff', 3)}${rect(x - 30, y + h + 30, w + 60, 8, '#0002')}`;

/**
 * `x` is the middle and `y` the foot of the leaves. The middle leaf rises 1.1 times `size` and the
 * outermost 0.62 times, so at size 100 they are 110 and 62 high. The pot comes last and starts 8
 * above the foot, which hides where the leaves meet.
 */
const plant = (x: number, y: number, size: number) =>
  `${repeat(9, (place) => {
    const [dx, dy] = [(place - 4) * size * 0.22, -size * (1.1 - Math.abs(place - 4) * 0.12)];
    return `<path d="M${x} ${y}Q${x + dx * 0.2} ${y + dy} ${x + dx} ${y + dy}Q${x + dx * 1.1} ${y + dy * 0.45} ${x} ${y}" ${fill(place % 2 ? '#3f6b43' : '#5a8a52')}/>`;
  })}${box(x - size * 0.22, y - 8, size * 0.44, size * 0.4, '#c98058', 8, 'side')}`;

/**
 * `w` is the step from door to door; the door itself is 5 narrower, which leaves the gap between
 * them.
 */
const cupboards = (x: number, y: number, count: number, w: number, h: number, color: string) =>
  repeat(
    count,
    (place) =>
      box(x + place * w, y, w - 5, h, color, 4) +
      rect(x + place * w + w - 30, y + h / 2 - 24, 7, 48, '#8a7a5c', 3),
  );

/**
 * `y` is the ground, and the trunk goes slightly below it. `wobble` can give numbers of either
 * sign, so the circles spread around the middle of the crown. The places are shifted by 1 and by
 * 30 so that no circle uses the same number across and down, and because place 0 would give no
 * wobble at all.
 */
const tree = (x: number, y: number, size: number, color: string) =>
  `${rect(x - size * 0.07, y - size * 0.6, size * 0.14, size * 0.65, '#6d5140')}<g filter="url(#hazy)">${repeat(
    14,
    (place) =>
      circle(
        x + wobble(place + 1, size * 0.5),
        y - size * 0.95 + wobble(place + 30, size * 0.42),
        size * 0.24,
        place % 3 ? color : '#a9c274',
      ),
  )}</g>`;

/**
 * The sky ends and the lawn begins at 560. The bushes are centred near that edge and painted
 * before the lawn, which covers their lower halves. Multiplying and taking the remainder scatters
 * the grass without chance: blade 10 stands at 1370 % 1200 = 170 across and 590 + 610 % 300 = 600
 * down.
 */
const outside = (things: string) => `${rect(0, 0, WIDTH, 560, 'url(#sky)')}
  <g fill="#fff" opacity=".75" filter="url(#soft)"><ellipse cx="260" cy="130" rx="170" ry="34"/><ellipse cx="860" cy="90" rx="220" ry="30"/></g>
  <g filter="url(#hazy)">${repeat(13, (place) => circle(place * 100, 540 + wobble(place, 26), 78, place % 2 ? '#5b7f52' : '#6f925d'))}</g>
  ${rect(0, 560, WIDTH, 340, 'url(#lawn)')}${repeat(90, (place) => line(`m${(place * 137) % WIDTH} ${590 + ((place * 61) % 300)}l${wobble(place, 8)} -16`, '#ffffff2c', 4))}${things}`;

/**
 * `y` is the ground. `to` must be greater than `from`, since their difference is the divisor of a
 * remainder.
 */
const flowers = (y: number, from: number, to: number) =>
  repeat(34, (place) => {
    // Between 280 and 500, flower 3 stands at 280 + 249 % 220 = 309, and its top is 24 + 87 % 60 =
    // 51 above the ground.
    const x = from + ((place * 83) % (to - from));
    const top = y - 24 - ((place * 29) % 60);
    const color = ['#d9566b', '#f2c14e', '#f6efe4', '#9a6bb0'][place % 4] as string;
    return (
      line(`M${x} ${y}L${x} ${top}`, '#44683a', 5) + circle(x, top, 13, color) + circle(x, top, 5, '#7a5526')
    );
  });

/**
 * `front` is drawn in the coordinates of the frame, not from the corner of the appliance. Moving
 * the appliance therefore means moving its front too.
 */
const appliance = (x: number, y: number, w: number, h: number, front: string, color = '#f3f3f0') =>
  shadow(x + w / 2, y + h, w * 0.56, 22) + box(x, y, w, h, color, 10, 'side') + front;

/** Printed on a slip that lies on a table. */
const slip = (lines: readonly string[]) => {
  // The first line is centred and larger. Lines are 45 apart from 120 down, so the fourteenth
  // stands at 705, and a fifteenth would run into the bars at 730.
  const texts = lines.map((text, place) => {
    // Escaping leaves the `|` alone, so the split still works after it. An empty line keeps its
    // height, and what follows a second `|` is dropped.
    const [left = '', right = ''] = escaped(text).split('|');
    const y = 120 + place * 45;
    const size = place === 0 ? 40 : 27;
    const first = place === 0 ? '<text x="240" text-anchor="middle"' : '<text x="36"';
    return `${first} y="${y}" font-size="${size}">${left}</text><text x="444" y="${y}" font-size="${size}" text-anchor="end">${right}</text>`;
  });
  // The slip is drawn from its own corner, 480 by 820, then moved and tilted as one group. `rect`
  // takes no further attributes, so `replace` puts them in before the end of its single tag; with
  // more than one tag in the string just the first would get them.
  return `${rect(0, 0, WIDTH, HEIGHT, '#a8794f')}${repeat(7, (place) => rect(0, place * 132, WIDTH, 4, '#0003'))}
    ${repeat(40, (place) => line(`M${wobble(place, 900)} ${place * 23}q500 ${wobble(place, 22)} 1100 0`, '#5a35181c', 5))}
    <g transform="translate(352 40) rotate(2.2 240 410)">${rect(12, 16, 480, 820, '#0007').replace('/>', ' filter="url(#soft)"/>')}
    ${rect(0, 0, 480, 820, '#fbfaf5')}${rect(0, 0, 480, 820, 'url(#side)').replace('/>', ' opacity=".35"/>')}
    <g font-family="DejaVu Sans Mono" fill="#2c2c30">${texts.join('')}</g>
    ${repeat(44, (place) => rect(70 + place * 8, 730, place % 3 ? 3 : 6, 54, '#2c2c30'))}</g>`;
};

/**
 * The label has a fixed size and hangs from the lower left corner, so a crate must be clearly
 * wider than 116 and higher than 70.
 */
const crate = (x: number, y: number, w: number, h: number) =>
  `${shadow(x + w / 2, y + h, w * 0.6, 16)}${box(x, y, w, h, '#c99a66', 4, 'side')}${rect(x + w / 2 - 22, y, 44, h, '#e6cfa4')}${rect(x + 26, y + h - 70, 90, 44, '#fbf7ee', 4)}${rect(x + 38, y + h - 56, 60, 6, '#7d746a')}${rect(x + 38, y + h - 44, 42, 6, '#7d746a')}`;

/** Where the water is shut off. */
const pipes = (
  more: string,
) => `${rect(0, 0, WIDTH, HEIGHT, '#d9d6cd')}${rect(0, 0, WIDTH, HEIGHT, 'url(#side)')}
  ${[0, 1].map((row) => `${shadow(600, 505 + row * 190, 640, 18, 0.3)}${rect(-10, 440 + row * 190, 1220, 46, '#b9774a')}${rect(-10, 440 + row * 190, 1220, 46, 'url(#form)')}`).join('')}
  ${box(470, 424, 180, 78, '#c9a95c', 12)}${rect(544, 340, 32, 90, '#a88a44')}
  ${circle(560, 320, 112, '#b52f26')}${circle(560, 320, 80, '#d9d6cd')}${line('M560 214v212M454 320h212', '#b52f26', 26)}${circle(560, 320, 30, '#8d211a')}
  ${[150, 1010].map((x) => box(x, 418, 40, 92, '#8d9396', 6, 'side') + box(x, 608, 40, 92, '#8d9396', 6, 'side')).join('')}${more}`;

/** A note placed in the room, with a line to the spot that it is about. */
const note = (x: number, y: number) =>
  `${line(`M${x} ${y + 60}L672 320`, '#fff', 8)}${circle(672, 320, 18, '#ff8a00', 'stroke="#fff" stroke-width="8"')}${shadow(x + 130, y + 130, 150, 20, 0.3)}${rect(x, y - 20, 270, 150, '#fff', 22)}${line(`M${x + 36} ${y + 26}h198M${x + 36} ${y + 58}h150M${x + 36} ${y + 90}h176`, '#4a565c', 11)}`;

/**
 * The first line is bold and larger. Lines are 74 apart from 290 down: the fifth stands at 586,
 * while a sixth at 660 would run into the bars, which begin at 628.
 */
const dataPlate = (lines: readonly string[]) =>
  `${rect(0, 0, WIDTH, HEIGHT, '#dfe1df')}${rect(0, 0, WIDTH, HEIGHT, 'url(#side)')}<g transform="rotate(-1.4 600 450)">${shadow(600, 750, 470, 24)}${rect(130, 170, 940, 560, 'url(#steel)', 18)}
    ${[170, 1030].map((x) => [210, 690].map((y) => circle(x, y, 13, '#7d8588') + circle(x - 3, y - 3, 6, '#dfe3e4')).join('')).join('')}
    <g font-family="DejaVu Sans" fill="#24282a">${lines.map((text, place) => `<text x="216" y="${290 + place * 74}" font-size="${place ? 42 : 62}" ${place ? '' : 'font-weight="bold"'}>${escaped(text)}</text>`).join('')}</g>
    ${repeat(60, (place) => rect(216 + place * 9, 628, place % 4 ? 3 : 6, 60, '#24282a'))}</g>`;

/**
 * Each scene is a function, so its text is built when the photo is first asked for. It returns
 * bare elements without the surrounding `svg`, in the 1200 by 900 frame.
 */
const scenes = {
  // The roof is no rectangle, so its path is drawn twice, first in its colour and then with `form`
  // on top, which is what `box` does for rectangles. The 32 boards, 20 apart, cover the wall's 640
  // exactly. The flowers stop at 500 and start again at 700 to keep the door and steps free.
  house: () =>
    outside(`${tree(1040, 600, 330, '#5f8a4b')}${shadow(600, 690, 440, 26)}
      ${rect(270, 340, 640, 350, '#a5402f')}${repeat(32, (place) => rect(270 + place * 20, 340, 3, 350, '#0002'))}${rect(270, 340, 640, 350, 'url(#side)')}
      <path d="M220 350 350 170H830L960 350z" fill="#4b4746"/><path d="M220 350 350 170H830L960 350z" fill="url(#form)"/>
      ${rect(700, 110, 56, 120, '#8c5a49')}${rect(262, 340, 20, 350, '#f7f4ec')}${rect(900, 340, 20, 350, '#f7f4ec')}
      ${pane(340, 420, 130, 130)}${pane(720, 420, 130, 130)}
      ${rect(536, 440, 124, 250, '#f7f4ec')}${box(550, 455, 96, 235, '#3e6a72')}${circle(630, 580, 7, '#d8c79a')}
      ${rect(510, 690, 176, 20, '#b9b3a8')}<path d="M520 710h156l90 190H390z" fill="#cfc6b4"/>${flowers(712, 280, 500)}${flowers(712, 700, 900)}`),
  garden: () =>
    outside(`${tree(230, 640, 380, '#6b9a4f')}${tree(1010, 610, 280, '#4f7f4a')}${shadow(240, 650, 190, 22)}
      ${repeat(12, (place) => box(430 + place * 36, 500, 28, 130, '#f3efe6', 10))}${rect(420, 540, 440, 12, '#e2dccd')}
      ${shadow(640, 790, 230, 22)}${box(450, 690, 380, 24, '#9c6d45')}${box(480, 714, 22, 84, '#7b5435')}${box(780, 714, 22, 84, '#7b5435')}
      ${box(596, 640, 62, 52, '#f0ede5', 14, 'side')}${repeat(5, (place) => circle(604 + place * 13, 630 - (place % 2) * 14, 14, '#e0637a'))}${flowers(890, 0, 420)}${flowers(894, 850, 1200)}`),
  // The horizon is 690 because the lower cupboards end there: 480 + 210. The oven is painted over
  // their doors, so it has to come after them.
  kitchen: () =>
    room(
      '#e9e4d8',
      '#b98d60',
      `${pane(90, 130, 250, 240)}${cupboards(440, 60, 5, 142, 240, '#6f8a7c')}${rect(400, 300, 760, 150, '#f5f3ee')}${repeat(9, (place) => rect(400 + place * 84, 300, 2, 150, '#0001'))}${repeat(2, (place) => rect(400, 350 + place * 50, 760, 2, '#0001'))}
      ${cupboards(40, 480, 8, 142, 210, '#6f8a7c')}${box(20, 448, 1160, 36, '#d9b98d', 4)}
      ${box(608, 482, 284, 210, '#2f3234', 6)}${box(634, 536, 232, 122, '#1b1d1f', 8)}${rect(640, 512, 220, 9, '#b8bcbe', 4)}${repeat(4, (place) => circle(660 + place * 60, 498, 7, '#c9cccd'))}
      ${shadow(740, 446, 90, 10)}${box(676, 372, 130, 74, '#c4553f', 14, 'side')}${rect(662, 366, 158, 14, '#a84431', 7)}
      ${line('M200 448V380q0-44 44-44t44 44v18', '#a9afb1', 15)}${plant(1080, 430, 120)}${box(470, 386, 42, 62, '#efe7d7', 8, 'side')}${box(524, 400, 36, 48, '#d5a24c', 8, 'side')}${rect(0, 690, WIDTH, 16, '#0003')}`,
      690,
    ),
  // The cushions turn about a point near their own middle. Without one, `rotate` would swing them
  // around the upper left corner of the frame.
  livingRoom: () =>
    room(
      '#d5dcd9',
      '#c39a6b',
      `${pane(80, 90, 230, 330)}${box(560, 110, 260, 190, '#fbfaf6', 2)}${rect(582, 132, 216, 146, '#e5c9a8')}<path d="M582 278l70-84 52 56 38-36 56 64z" fill="#6d8b8f"/>${circle(744, 172, 17, '#f5e9c9')}
      <ellipse cx="650" cy="800" rx="520" ry="80" fill="#efe6d6"/>${shadow(680, 742, 380, 24)}
      ${box(360, 440, 640, 190, '#46697a', 34)}${box(330, 540, 90, 190, '#3d5d6c', 30, 'side')}${box(940, 540, 90, 190, '#3d5d6c', 30, 'side')}${box(410, 590, 270, 110, '#527a8d', 20)}${box(684, 590, 266, 110, '#527a8d', 20)}${rect(400, 696, 560, 34, '#34505d', 8)}
      <g transform="rotate(-10 480 540)">${box(430, 490, 120, 110, '#e2a552', 20)}</g><g transform="rotate(8 880 540)">${box(820, 490, 120, 110, '#efe8da', 20)}</g>
      ${line('M1110 720V260', '#4c4a48', 8)}${circle(1110, 250, 120, '#ffe9b8', 'opacity=".6" filter="url(#soft)"')}<path d="M1050 300l28-110h64l28 110z" fill="#f7ecd2"/>${rect(1070, 716, 80, 12, '#4c4a48', 6)}${plant(220, 640, 200)}`,
    ),
  bathroom: () =>
    room(
      '#dfe9ea',
      '#8f9a9c',
      `${repeat(13, (place) => rect(place * 100, 0, 3, 616, '#fff9'))}${repeat(7, (place) => rect(0, place * 100, WIDTH, 3, '#fff9'))}
      ${box(130, 90, 300, 270, '#c4ab84', 10)}${rect(146, 106, 268, 238, 'url(#glass)', 4)}${shadow(280, 720, 170, 18)}
      ${box(110, 470, 340, 230, '#a97c52')}${rect(278, 480, 4, 210, '#0004')}${box(90, 430, 380, 50, '#fdfdfb', 18)}${line('M280 430v-44q0-20 30-20h24v14', '#9ea6a9', 14)}${box(390, 384, 34, 48, '#7fae9f', 8, 'side')}
      ${shadow(850, 780, 330, 24)}<path d="M560 520h590q0 240-110 240H670q-110 0-110-240z" fill="#fdfdfb"/><path d="M560 520h590q0 240-110 240H670q-110 0-110-240z" fill="url(#form)"/>${rect(540, 500, 630, 34, '#fff', 17)}${line('M1090 500V380q0-26-40-26h-20', '#9ea6a9', 16)}
      ${rect(620, 250, 260, 10, '#9ea6a9', 5)}${box(660, 254, 130, 190, '#e09a7c', 4, 'side')}`,
      620,
    ),
  // The bed is built from the back: headboard, mattress, cover, and the pillows last.
  bedroom: () =>
    room(
      '#e6dccf',
      '#b78c62',
      `${pane(810, 90, 260, 260)}<path d="M760 60h80q6 250-40 470h-60zM1120 60h-80q-6 250 40 470h60z" fill="#f3ede2"/>${shadow(470, 790, 400, 26)}
      ${box(130, 300, 660, 250, '#9a7350', 22)}${box(150, 470, 620, 300, '#f6f3ec', 30)}<path d="M150 600q310-60 620 0v150q0 30-30 30H180q-30 0-30-30z" fill="#7690a3"/><path d="M150 600q310-60 620 0v150q0 30-30 30H180q-30 0-30-30z" fill="url(#form)"/>
      ${box(190, 420, 240, 130, '#fff', 44)}${box(490, 420, 240, 130, '#fff', 44)}
      ${box(840, 560, 170, 160, '#9a7350')}${rect(850, 630, 150, 4, '#0004')}${circle(925, 470, 90, '#ffe9b8', 'opacity=".7" filter="url(#soft)"')}<path d="M880 500l20-80h50l20 80z" fill="#f9eed6"/>${box(912, 500, 26, 60, '#587a76', 8, 'side')}`,
    ),
  // The machine ends at 190 + 540 = 730, below the horizon of 700, so it stands on the floor and
  // not against its edge.
  washingMachine: () =>
    room(
      '#dfe5e2',
      '#a3a8a6',
      `${appliance(370, 190, 460, 540, `${rect(370, 270, 460, 3, '#0002')}${box(400, 212, 120, 42, '#e3e5e3', 6)}${circle(640, 232, 25, '#c7cccd')}${rect(700, 214, 104, 38, '#1f2a30', 6)}<text x="718" y="242" font-family="DejaVu Sans" font-size="25" fill="#8fe3c0">0:47</text>${circle(600, 505, 172, 'url(#steel)')}${circle(600, 505, 134, '#28343b')}${circle(600, 505, 134, 'url(#glass)', 'opacity=".6"')}<path d="M490 560q60-60 120-10t96-24q-16 108-110 112-80-6-106-78z" fill="#d7836b"/><path d="M520 586q70-50 170-10-36 60-94 62-50-4-76-52z" fill="#f1ead9"/>`)}
      ${box(120, 120, 190, 18, '#b48a5e')}${box(150, 30, 54, 90, '#4d8fb5', 8, 'side')}${box(220, 50, 54, 70, '#f2f0ea', 8, 'side')}${shadow(1000, 760, 140, 20)}<path d="M880 560h250l-30 200H910z" fill="#d2ad7c"/>${repeat(6, (place) => line(`M884 ${590 + place * 30}h240`, '#0002', 5))}<path d="M890 566q60-70 120-26t110 26z" fill="#8fb0c4"/>`,
      700,
    ),
  // The cupboards leave the space from 420 to 790 for the fridge, which takes 430 to 780. Changing
  // its width means moving both rows.
  fridge: () =>
    room(
      '#e7e0d2',
      '#b98d60',
      `${appliance(430, 50, 350, 700, `${rect(430, 300, 350, 6, '#0006')}${rect(460, 190, 12, 90, '#8b9396', 6)}${rect(460, 330, 12, 170, '#8b9396', 6)}${box(640, 110, 86, 106, '#fbf3c6', 2)}${repeat(4, (place) => rect(652, 132 + place * 19, 60 - place * 7, 5, '#6a6a6a'))}${circle(684, 108, 8, '#d3523f')}`, '#cfd4d5')}
      ${cupboards(0, 440, 3, 140, 290, '#f1eee6')}${box(0, 410, 424, 34, '#8a6a4c')}${cupboards(790, 440, 3, 140, 290, '#f1eee6')}${box(786, 410, 420, 34, '#8a6a4c')}${box(890, 320, 130, 90, '#2f3234', 12, 'side')}${plant(160, 390, 140)}`,
      730,
    ),
  // Paints its own wall and ground, as neither `room` nor `outside` fits. Six blades turned by 60
  // degrees fill the circle, and the widest ring of the grille, 40 + 4 * 32 = 168, stays within
  // the opening of 176.
  heatPump: () =>
    `${rect(0, 0, WIDTH, 700, '#a5402f')}${repeat(40, (place) => rect(place * 30, 0, 4, 700, '#0003'))}${rect(0, 0, WIDTH, 700, 'url(#side)')}${rect(0, 640, WIDTH, 70, '#8d8a86')}${rect(0, 700, WIDTH, 200, '#9b958b')}${repeat(160, (place) => circle((place * 97) % WIDTH, 712 + ((place * 53) % 190), 9 + (place % 9), ['#b5afa5', '#857f76', '#cbc5ba'][place % 3] as string))}
    ${shadow(600, 700, 370, 24)}${box(260, 250, 680, 420, '#eef0ee', 16, 'side')}${circle(500, 460, 176, '#3b4347')}${repeat(6, (place) => `<path d="M500 460q70-60 40-150q-70 20-40 150" fill="#667177" transform="rotate(${place * 60} 500 460)"/>`)}${repeat(5, (place) => circle(500, 460, 40 + place * 32, 'none', 'stroke="#dfe3e2" stroke-width="5"'))}${circle(500, 460, 24, '#dfe3e2')}
    ${repeat(7, (place) => rect(740, 340 + place * 26, 150, 9, '#c2c8c8', 4))}${box(300, 668, 70, 36, '#55595b')}${box(830, 668, 70, 36, '#55595b')}${line('M940 560h70V120', '#e9e6df', 26)}`,
  // Three rows of eleven switches, 66 apart across and 220 down. The fifth in the middle row is
  // the red one.
  fuseBox: () =>
    `${rect(0, 0, WIDTH, HEIGHT, '#d9d4c8')}${rect(0, 0, WIDTH, HEIGHT, 'url(#side)')}${shadow(600, 830, 430, 24)}${box(190, 80, 820, 740, '#f4f4f2', 16, 'side')}
    ${repeat(3, (row) => `${rect(230, 140 + row * 220, 740, 130, '#dcdedd', 6)}${repeat(11, (place) => `${box(240 + place * 66, 146 + row * 220, 60, 118, '#fbfbfa', 4)}${box(256 + place * 66, 178 + row * 220, 28, 44, row === 1 && place === 4 ? '#d24b3a' : '#3d4448', 4)}`)}${rect(230, 284 + row * 220, 740, 40, '#fff')}${repeat(11, (place) => rect(246 + place * 66, 298 + row * 220, 38 - (place % 3) * 7, 7, '#8b8b8b'))}`)}`,
  // The road is laid over the lawn from 640 down. Both wheels come from one drawing, 540 apart,
  // and are painted after the body so that they cover its lower edge.
  car: () =>
    outside(`${rect(0, 640, WIDTH, 260, '#8d8b88')}${rect(0, 640, WIDTH, 14, '#b9b5ae')}${shadow(600, 790, 460, 28, 0.55)}
      <path d="M150 700q-14-110 100-130l130-20q90-110 190-110h140q110 0 190 112l110 20q70 14 66 128l-20 50H180z" fill="#2f5f86"/><path d="M150 700q-14-110 100-130l130-20q90-110 190-110h140q110 0 190 112l110 20q70 14 66 128l-20 50H180z" fill="url(#form)"/>
      <path d="M430 550q60-78 140-80h50v86zM640 470h70q80 0 136 86H640z" fill="url(#glass)"/>${rect(624, 560, 3, 180, '#0003')}${rect(650, 596, 46, 9, '#cfd6da', 4)}${rect(1010, 610, 54, 26, '#c8392f', 8)}<ellipse cx="196" cy="622" rx="34" ry="17" fill="#fdf6da"/>
      ${repeat(2, (place) => `${circle(340 + place * 540, 750, 82, '#25272a')}${circle(340 + place * 540, 750, 50, 'url(#steel)')}${repeat(5, (spoke) => `<path d="M${335 + place * 540} 750v-46h10v46z" fill="#6d7478" transform="rotate(${spoke * 72} ${340 + place * 540} 750)"/>`)}`)}`),
  // Every other row of bricks is shifted by 75, half a step, and the ninth brick still reaches
  // past the right edge: 8 * 150 - 75 + 144 = 1269. The spokes are 0.524 radians apart, about 30
  // degrees, so twelve go round the wheel.
  bicycle: () =>
    `${rect(0, 0, WIDTH, 690, '#c9b79c')}${repeat(10, (row) => repeat(9, (place) => box(place * 150 - (row % 2) * 75, row * 69, 144, 63, ['#b76e50', '#c07a5a', '#ab644a'][(row + place) % 3] as string, 3)))}${rect(0, 690, WIDTH, 210, '#9d9a95')}${rect(0, 690, WIDTH, 10, '#0004')}${shadow(600, 800, 420, 22)}
    ${repeat(2, (place) => `${circle(340 + place * 520, 620, 172, 'none', 'stroke="#26282a" stroke-width="20"')}${repeat(12, (spoke) => line(`M${340 + place * 520} 620l${Math.cos(spoke * 0.524) * 162} ${Math.sin(spoke * 0.524) * 162}`, '#d9dcdd', 2))}${circle(340 + place * 520, 620, 14, '#a8aeb0')}`)}
    ${line('M340 620L460 380H760L590 630z M460 380L590 630 M760 380l100 240M745 330l15 50', '#2f7d6c', 18)}${line('M440 330l20 50', '#2f7d6c', 16)}${box(380, 310, 130, 26, '#6b452b', 13)}${line('M745 330l-8-34h80q26 4 16 34', '#3c3f41', 14)}${circle(590, 630, 44, 'none', 'stroke="#666c6f" stroke-width="12"')}${line('M590 630l34 62m-18 0h40', '#3c3f41', 12)}`,
  // The sums agree: 249 + 1190 = 1439, and with 25% VAT included the tax is a fifth of that,
  // 287.80. Change them together.
  receipt: () =>
    slip(['NORDVENT', '', 'Filter|249,00', 'Fan|1 190,00', '', 'Total|1 439,00', 'VAT 25%|287,80']),
  plate: () =>
    dataPlate(['NORDVENT', 'Model: NV-3200 W', 'Serial No: 2403 118 552', '220-240 V  50 Hz  2100 W']),
  valve: () => pipes(''),
  // The same pipes as in `valve`, with the note painted on top. The note's line ends at 672, which
  // is the right edge of the red wheel, 560 + 112, so wheel and note have to move together.
  marker: () => pipes(note(740, 170)),
  markerFound: () =>
    pipes(
      `${note(740, 170)}${line('M200 130V60H270M930 60h70v70M1000 770v70h-70M270 840h-70v-70', '#fff', 14)}`,
    ),
  // The upper crate ends at 290 + 180 = 470, where the lower one begins.
  moving: () =>
    room(
      '#e6dccf',
      '#b78c62',
      `${pane(120, 110, 260, 300)}${crate(430, 470, 330, 260)}${crate(480, 290, 240, 180)}${crate(800, 560, 280, 200)}${plant(930, 530, 170)}${rect(860, 90, 10, 330, '#fff6')}`,
      690,
    ),
  // Each step of the ladder starts 19 further left and is 38 wider than the one above, so they
  // share the middle at 332: the top one spans 302 to 362, the lowest 226 to 438.
  renovation: () =>
    room(
      '#cdd8da',
      '#a98a68',
      `<path d="M0 0H560L500 620H0z" fill="#f1efe9"/>${pane(840, 100, 230, 260)}${shadow(330, 850, 190, 20)}${line('M220 850L320 170M440 850L340 170', '#d0a668', 24)}${repeat(5, (place) => box(302 - place * 19, 270 + place * 116, 60 + place * 38, 20, '#deb97f'))}
      ${shadow(760, 820, 130, 18)}${box(660, 670, 190, 150, 'url(#steel)', 10, 'side')}<ellipse cx="755" cy="672" rx="95" ry="24" fill="#f1efe9"/>${line('M665 672q90-130 180 0', '#84898b', 6)}${rect(690, 722, 130, 60, '#5b7f95', 4)}
      ${line('M960 820L1080 620', '#c08e52', 16)}${box(1030, 570, 140, 56, '#f7f5f0', 26)}`,
      660,
    ),
};

/**
 * Taken from the keys, so a new scene needs no second list, and a misspelt name fails when types
 * are checked.
 */
export type Scene = keyof typeof scenes;

/**
 * The frame shrinks to 1000 by 750, the same proportions, so nothing is stretched and every length
 * becomes five sixths of what the scene says.
 */
const framed = (drawing: string) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${TAKEN.width}" height="${TAKEN.height}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${DEFINITIONS}${drawing}</svg>`,
  );

/** Grain, the same in every picture and at every run, and darker corners. */
const lens = once(async () => {
  const { width, height } = TAKEN;
  // One byte for each of the three colours of a pixel, so the grain differs a little in colour
  // too.
  const dots = Buffer.alloc(width * height * 3);
  // Any start from 1 up to the modulus less one will do, but not 0, which would stay 0 for ever.
  let state = 1;
  for (let place = 0; place < dots.length; place++) {
    let sum = 0;
    for (let part = 0; part < 3; part++) {
      // The product stays below 2 to the power of 53, so the remainder is exact and the sequence
      // the same on every machine.
      state = (state * 48271) % 0x7fffffff;
      sum += state / 0x7fffffff - 0.5;
    }
    // Adding three numbers makes middling values more common than extreme ones. The sum lies
    // within 1.5 of 0, so the byte stays between 86 and 170 and cannot overflow.
    dots[place] = 128 + sum * 28;
  }
  const grain = sharp(dots, { raw: { width, height, channels: 3 } });
  // White leaves a picture as it is under `multiply`, so it darkens only beyond 55% of the radius.
  const corners = `<radialGradient id="dark" r=".78"><stop offset=".55" stop-color="#fff"/><stop offset="1" stop-color="#a59b92"/></radialGradient>${rect(0, 0, WIDTH, HEIGHT, 'url(#dark)')}`;
  // Both layers have the pixel size of the framed drawing they are laid on. They are applied in
  // this order, the grain before the corners.
  return [
    { input: await grain.png({ compressionLevel: 1 }).toBuffer(), blend: 'soft-light' as const },
    {
      input: await sharp(framed(corners)).png({ compressionLevel: 1 }).toBuffer(),
      blend: 'multiply' as const,
    },
  ];
});

async function develop(name: string, drawing: string): Promise<SampleFile> {
  // `flatten` removes the transparency, which a JPEG cannot hold.
  const picture = sharp(framed(drawing))
    .composite(await lens())
    .flatten();
  return {
    name: `${name}.jpg`,
    mimeType: 'image/jpeg',
    buffer: await picture.jpeg({ quality: 78 }).toBuffer(),
  };
}

/**
 * Holds promises, so a scene asked for again, as for the second language, is neither drawn nor
 * developed twice.
 */
const taken = new Map<Scene, Promise<SampleFile>>();

export function takePhoto(scene: Scene) {
  // Nothing is awaited between looking up and storing, so two calls at the same time cannot both
  // start the work. They get the very same file object, so its buffer must not be changed.
  const photo = taken.get(scene) ?? develop(scene, scenes[scene]());
  taken.set(scene, photo);
  return photo;
}

/** The first line is the shop; a line may have a right half, after a "|". */
export const takeReceipt = (lines: readonly string[]) => develop('receipt', slip(lines));

/**
 * Not kept, as the text may differ from call to call; the costly lens is shared all the same.
 * Lines beyond the fifth do not fit.
 */
export const takeDataPlate = (lines: readonly string[]) => develop('plate', dataPlate(lines));
