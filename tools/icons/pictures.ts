/*
 * Draws the single pictures of the app, from launcher icons and logos to shadows, scenes and
 * camera signs, and writes them below `src/images`. Most are SVG strings laid out in points and
 * rendered at three pixels each; lettering is composited on afterwards, and the scenes come in
 * their own measures. The table maps each path to a function, so nothing in it is rendered until
 * `drawPictures` walks through it. The round pictures and buttons, whose bodies come from
 * elsewhere, follow in the same run on the glyph grid.
 */
import sharp, { type OverlayOptions } from 'sharp';
import { buttons, roundPictures } from './buttons';
import { type Drawn, drawn, png, svg, writePicture } from './canvas';
import { coloured } from './drawIcon';
import { type Glyph, GRID, mark, placed, solid, toGlyph, type Weight } from './glyphs';
import { lettering } from './lettering';
import { INK, PAPER, SAND, tints, WHITE } from './palette';
import { dayScene, duskScene, duskSize, shoreScene } from './scenes';

/** Pixels a point. */
const DENSITY = 3;

/** Measured in points. */
const canvas = (width: number, height: number, body: string) =>
  svg(width * DENSITY, height * DENSITY, `0 0 ${width} ${height}`, body);

/**
 * For pictures that are shapes alone; those with words go through `lettered`.
 */
const drawing = (width: number, height: number, body: string) => drawn(canvas(width, height, body));

/**
 * The canvas stays empty and clear, and the letters are laid on as pixels. The view box doesn't
 * scale them, so callers multiply sizes and places by DENSITY themselves.
 */
const lettered = (width: number, height: number, letters: OverlayOptions) =>
  png(sharp(canvas(width, height, '')).composite([letters]));

/**
 * Puts a glyph with its top left corner at x and y, in the units of the surrounding drawing.
 * Because the move is written before the scale, the position isn't scaled along with the glyph.
 */
const at = (
  x: number,
  y: number,
  size: number,
  colour: string,
  glyph: string | Glyph,
  weight: Weight = 'bold',
) =>
  `<g transform="translate(${x} ${y}) scale(${size / GRID})">${coloured(colour, toGlyph(glyph)(weight))}</g>`;

/**
 * The `tone` weight lies beneath at 30 percent and the bold outline on top in the same tint, so
 * one colour gives two shades. Both need the same place and size to coincide.
 */
const twoTone = (x: number, y: number, size: number, tint: string, glyph: string) =>
  `<g opacity="0.3">${at(x, y, size, tint, glyph, 'tone')}</g>${at(x, y, size, tint, glyph)}`;

/** The soft edge of a shadow; in full colour, since few colours would show as bands. */
const shadow = (height: number, [x2, y2]: [number, number], from: number, to: number) => {
  // The gradient starts at the top left and runs to x2, y2: [0, 1] fades downwards, [1, 0] to the
  // right. The stops name no colour and are therefore black. `top_section` goes from 0.12 at its
  // upper edge to nothing 8 points below.
  const fade = canvas(
    8,
    height,
    `<defs><linearGradient id="fade" x2="${x2}" y2="${y2}"><stop stop-opacity="${from}"/><stop offset="1" stop-opacity="${to}"/></linearGradient></defs><rect width="8" height="${height}" fill="url(#fade)"/>`,
  );
  // Plain `png()` keeps full colour, unlike the palette that `still` asks for.
  return drawn(fade, sharp(fade).png().toBuffer());
};

/** The letters of the word mark, one line each; the same stand in the drawings of the app. */
export const WORD_MARK =
  'M1.5 5.5 7 15.5 12.5 5.5M18.5 10.5a5 5 0 1 0 10 0 5 5 0 1 0-10 0M35 15.5v-10M35 10.5a5 5 0 0 1 5-5h1M48 1.5v14M55.5 10.5a5 5 0 1 0 10 0 5 5 0 1 0-10 0M65.5 5.5v10';

/**
 * The emblem takes the upper 50 points and the word mark the lowest 17, so a height under 67 would
 * make them overlap.
 */
const fullLogo = (width: number, height: number, colour: string) => {
  // The letters reach down to 15.5 and half their stroke adds 1.5, which makes 17. At a height of
  // 72 the word begins at 55 and just touches the lower edge. The 67 in the path's move is their
  // width, found the same way: 65.5 + 1.5.
  const wordTop = height - 17;
  return (
    at((width - 50) / 2, 0, 50, colour, mark) +
    `<path transform="translate(${(width - 67) / 2} ${wordTop})" d="${WORD_MARK}" fill="none" stroke="${colour}" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>`
  );
};

/**
 * The words bring their own line breaks; nothing here wraps them.
 */
const title = async (words: string) => {
  const [width, height] = [227, 112];
  // In pixels: letters of 120, centred on 340.5 and 168.
  const text = await lettering(words, {
    size: 40 * DENSITY,
    x: (width * DENSITY) / 2,
    y: (height * DENSITY) / 2,
    face: 'bold',
  });
  // Both sides are pixels, so the limit is 227 * 3 = 681, with no margin taken off.
  if (text.width > width * DENSITY) throw new Error(`"${words}" does not fit its picture`);
  return lettered(width, height, text);
};

/** The maps service asks to be named where its addresses are listed. */
const attribution = async (colour: string) => {
  const [width, height] = [128, 18];
  // The middle of the canvas in pixels: 192 and 27.
  const place = { x: (width * DENSITY) / 2, y: (height * DENSITY) / 2 };
  return lettered(
    width,
    height,
    await lettering('powered by Google', { size: 13 * DENSITY, colour, ...place }),
  );
};

/**
 * Half the stroke lies outside the ring's radius, so it ends at 35.5 and stays just inside the 36
 * there are. Between ring and disc 4.5 points remain clear.
 */
const shutter = (colour: string) =>
  drawing(
    72,
    72,
    `<circle cx="36" cy="36" r="33.5" fill="none" stroke="${colour}" stroke-width="4"/><circle cx="36" cy="36" r="27" fill="${colour}"/>`,
  );

/** A plate as it sits on a machine: rivets, a name, rows of figures. */
const plate = (x: number, y: number, scale: number, line: string, ground: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><rect width="80" height="52" rx="6" fill="${ground}" stroke="${line}" stroke-width="3.5"/>` +
  `<g fill="${line}"><circle cx="8" cy="8" r="2"/><circle cx="72" cy="8" r="2"/><circle cx="8" cy="44" r="2"/><circle cx="72" cy="44" r="2"/></g>` +
  `<path d="M18 16h30M18 27h44M18 37h18M46 37h16" stroke="${line}" stroke-width="4" stroke-linecap="round"/></g>`;

/**
 * The keys are strokes of nearly no length whose round caps make dots 4 across; the one long
 * stroke, `h32`, is the space bar. It is made for a canvas of 80 by 40.
 */
const keyboard =
  `<rect x="2" y="2" width="76" height="36" rx="6" fill="${PAPER}" stroke="${INK}" stroke-width="3"/>` +
  `<path d="M12 13h.01M21 13h.01M30 13h.01M39 13h.01M48 13h.01M57 13h.01M67 13h.01M14 21h.01M24 21h.01M34 21h.01M44 21h.01M54 21h.01M65 21h.01M24 30h32" stroke="${INK}" stroke-width="4" stroke-linecap="round"/>`;

const scannedPage =
  `<rect width="96" height="128" fill="#E9D9BE"/><rect x="12" y="14" width="72" height="104" rx="4" fill="#FFFDF6"/>` +
  at(20, 20, 30, '#C8553D', solid('house')) +
  `<path d="M56 30h20M56 40h12M22 62h52M22 73h52M22 84h34" stroke="#2E4057" stroke-width="4" stroke-linecap="round"/>` +
  `<circle cx="67" cy="101" r="9" fill="#3E8E7E"/>`;

/** A piece of film, to stand behind the sign that plays it. */
const film = () => {
  // Ten holes at steps of 15.4: the last starts at 143.6 and ends at 152.6, so the strip of 158
  // has about 5 free at either end.
  const holes = (y: number) =>
    Array.from(
      { length: 10 },
      (_, hole) => `<rect x="${5 + hole * 15.4}" y="${y}" width="9" height="7" rx="2"/>`,
    );
  // The rows at 5 and 76 leave the same 5 points above and below, as a hole is 7 high and the film
  // 88.
  return `<rect width="158" height="88" fill="${tints.mole}"/><g fill="${PAPER}" opacity="0.5">${[...holes(5), ...holes(76)].join('')}</g>`;
};

/**
 * The keys become file names below `colorTypes`. Each entry has to stay a function: `sample` is
 * declared further down and can't be called while this table is being built.
 */
const samples = {
  natural: () => sharp(sample()),
  // `linear` multiplies and then adds: 100 becomes 90 and 200 becomes 220, so dark parts sink and
  // light ones rise.
  graphics: () => sharp(sample()).modulate({ saturation: 1.5 }).linear(1.3, -40),
  greyscale: () => sharp(sample()).greyscale(),
  // A much steeper line: greys up to 86 end at black and those from 203 at white, with few steps
  // left between. The colour has to go first, or each channel would be cut by itself.
  bw: () => sharp(sample()).greyscale().linear(2.2, -190),
};
const sample = () => svg(96 * DENSITY, 128 * DENSITY, '0 0 96 128', scannedPage);

/** How the app works: a photo, a folder, and the home that keeps them. */
const howItWorks = () => {
  // A glyph of 48 set in by 18 is centred on the 84 of the card; the two strokes below stand for
  // text.
  const card = (x: number, glyph: string, tint: string) =>
    `<rect x="${x}" y="62" width="84" height="106" rx="16" fill="${WHITE}"/>${twoTone(x + 18, 76, 48, tint, glyph)}` +
    `<path d="M${x + 20} 138h44M${x + 20} 150h26" stroke="${SAND}" stroke-width="5" stroke-linecap="round"/>`;
  const arrow = (x: number) => at(x, 105, 20, tints.mole, 'arrow-right');
  // Three pixels a point again: 343 * 3 and 230 * 3. The cards at 18, 129.5 and 241 leave gaps of
  // 27.5 for the arrows of 20, and 18 free at both ends.
  return svg(
    1029,
    690,
    '0 0 343 230',
    `<rect width="343" height="230" fill="#E3ECEB"/>${card(18, 'camera', tints.blue)}${arrow(105.5)}${card(129.5, 'folder', tints.amber)}${arrow(217)}${card(241, 'house-line', tints.teal)}`,
  );
};

/**
 * The plate has no fill, so whatever is behind the picture shows through. At 2.2 it spans 70 to
 * 246, which leaves 24 on either side within the frame.
 */
const phoneOverPlate =
  plate(70, 42, 2.2, WHITE, 'none') +
  `<rect x="46" y="6" width="226" height="186" rx="22" fill="none" stroke="${WHITE}" stroke-width="6"/><path d="M286 84v30" stroke="${WHITE}" stroke-width="6" stroke-linecap="round"/>`;

/**
 * Takes a moving scene at time 0, the same picture it ends on. The size is in pixels already and
 * isn't multiplied by DENSITY. Dithering softens the steps that a palette would leave in the sky's
 * gradient.
 */
const still = (scene: (time: number) => string) =>
  sharp(svg(duskSize.width, duskSize.height, `0 0 ${duskSize.width} ${duskSize.height}`, scene(0)))
    .png({ palette: true, quality: 100, effort: 10, dither: 0.6 })
    .toBuffer();

/**
 * The view box stays at 600 by 600, the measure of `dayScene`, so a size of 1200 draws it sharply
 * at double scale.
 */
const day = (size: number) => drawn(svg(size, size, '0 0 600 600', dayScene));

const APP_ICON = 1024;
/**
 * Without a ground in the body the icon stays transparent around the sign.
 */
const appIcon = (body: string) => png(svg(APP_ICON, APP_ICON, `0 0 ${GRID} ${GRID}`, body));
const sign = (colour: string, scale: number) => coloured(colour, placed(mark('bold'), scale));
/**
 * Navy is dark enough to pass the contrast test in the palette unchanged.
 */
const BRAND = tints.navy;

/** Every single picture, by its path below `src/images`. */
const pictures: Record<string, () => Promise<Buffer | Drawn>> = {
  'app/icon.png': () => appIcon(`<rect width="256" height="256" fill="${BRAND}"/>${sign(WHITE, 0.68)}`),
  // Launchers cut their own shape: only the middle two thirds are sure to be seen.
  'app/adaptiveIcon.png': () => appIcon(sign(WHITE, 0.5)),
  'app/splash.png': () => appIcon(sign(BRAND, 0.6)),
  'app/favicon.png': () => png(svg(48, 48, `14 14 228 228`, coloured(BRAND, mark('bold')))),
  'app/notification.png': () => png(svg(96, 96, `14 14 228 228`, coloured(WHITE, mark('bold')))),

  'VorlaVideoLogo.png': () => drawing(97, 71, fullLogo(97, 71, WHITE)),
  'VorlaLogoFullWidth.png': () => drawing(83, 72, fullLogo(83, 72, BRAND)),
  'AboutHomeENG.png': () => title('Your home,\nwell kept'),
  'AboutHomeSWE.png': () => title('Ordning\npå hemmet'),
  'BackHollow.png': () => drawing(27, 27, at(0, 0, 27, INK, 'backspace')),
  'replaySlider.png': () => drawing(28, 28, at(0, 0, 28, WHITE, 'arrow-counter-clockwise')),

  'vorla/defaultHome.png': () => day(600),
  'various/defaultHome.png': () => day(600),
  'various/defaultHomeBig.png': () => day(1200),
  'terms_background.png': () => still(duskScene),
  'vorla/IntroStill.png': () => still(shoreScene),
  'vorla/how_it_works.webp': () => sharp(howItWorks()).webp({ quality: 90, effort: 6 }).toBuffer(),

  // The ground of a field that only shows its text, stretched to any size.
  'input_iphone8Plus.png': () =>
    drawing(8, 8, `<rect width="8" height="8" fill="${WHITE}" fill-opacity="0.16"/>`),
  'various/videoPlaceholder.png': () => drawing(158, 88, film()),
  'elements/shadows/top_section.png': () => shadow(8, [0, 1], 0.12, 0),
  'elements/inner_shadow_left.png': () => shadow(32, [1, 0], 0.12, 0),
  'elements/inner_shadow_right.png': () => shadow(32, [1, 0], 0, 0.12),

  'powered_by_google_on_white.png': () => attribution(INK),
  'powered_by_google_on_non_white.png': () => attribution(WHITE),

  'arSymbol.png': () => drawing(29, 33, at(0, 2, 29, WHITE, 'cube-focus')),
  'camera/snap.png': () => shutter(WHITE),
  'camera/snap_blue.png': () => shutter(tints.blue),
  'camera/frame.png': () =>
    drawing(
      80,
      80,
      `<path d="M3 77V19A16 16 0 0 1 19 3H77" fill="none" stroke="${WHITE}" stroke-width="6" stroke-linecap="round"/>`,
    ),
  'camera/camera_roll.png': () => drawing(30, 30, at(0, 0, 30, WHITE, 'images')),
  'camera/file.png': () => drawing(32, 24, at(4, 0, 24, WHITE, 'folder')),
  'overlays/dataPlate.png': () => drawing(318, 198, phoneOverPlate),

  'brandPionSources/manual.png': () => drawing(80, 40, keyboard),
  'brandPionSources/dataPlate.png': () => drawing(80, 65, plate(4, 9, 0.9, INK, PAPER)),
  'brandPionSources/receipt.png': () => drawing(80, 80, twoTone(4, 4, 72, tints.sky, 'receipt')),
  ...Object.fromEntries(
    Object.entries(samples).map(([name, draw]) => [`colorTypes/${name}.png`, () => png(draw())]),
  ),

  'kavlo/assetIcons/chevron.png': () =>
    drawing(
      7,
      12,
      `<path d="M1.5 1.5 5.5 6l-4 4.5" fill="none" stroke="${INK}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
  'kavlo/assetIcons/qrIcon.png': () => drawing(28, 28, at(0, 0, 28, INK, 'qr-code')),
  'kavlo/shadows/CollapsibleShadowTop.png': () => shadow(8, [0, 1], 0.1, 0),
  'kavlo/shadows/CollapsibleShadowBottom.png': () => shadow(8, [0, 1], 0, 0.1),
};

/**
 * Bodies must be drawn in grid units; the file is 192 pixels a side whatever the grid.
 */
const onGrid = (body: string) => drawn(svg(192, 192, `0 0 ${GRID} ${GRID}`, body));

/**
 * Pictures are drawn and written one after another. The first failure ends the run and leaves
 * those already written in place.
 */
export const drawPictures = async () => {
  for (const [file, draw] of Object.entries(pictures)) await writePicture(`src/images/${file}`, await draw());
  // These keys carry no ending, unlike those above, where one picture is a webp.
  for (const [file, body] of Object.entries(roundPictures)) {
    await writePicture(`src/images/${file}.png`, await onGrid(body));
  }
  // `drawing` is renamed, as it would otherwise hide the helper of that name.
  for (const { file, drawing: body } of buttons) {
    await writePicture(`src/images/buttonsApp/${file}.png`, await onGrid(body));
  }
};
