/*
 * Checks the tokens that are worked out once, while their module loads, from the screen's size,
 * the pixel ratio and the config flags. A helper fakes a device and loads a fresh copy for it; the
 * tests of shades, the veil and the fonts use the copy imported at the top.
 */
import { appFonts } from '../icons/fonts';
import type * as Tokens from './index';
import { Color, FontFamily, getHexColorWithOpacity } from './index';

/** The tokens as another device computes them at its start. */
function tokensOn({ width = 375, height = 812, ratio = 2, ...flags }) {
  let tokens = {} as typeof Tokens;
  // The mocks must stand before the require at the end, since the tokens read the device as they
  // load. The registry of its own gives the spies and the tokens the same react-native.
  jest.isolateModules(() => {
    const { Dimensions, PixelRatio } = require('react-native');
    jest.spyOn(PixelRatio, 'get').mockReturnValue(ratio);
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height });
    jest.doMock('@/core/config', () => ({
      ...jest.requireActual('@/core/config'),
      elongatedScreen: ratio >= 2.6,
      ...flags,
    }));
    tokens = require('./index');
  });
  return tokens;
}

beforeEach(() => jest.resetModules());

// At ratio 3 the step is 26 pixels, about 8.67 points; at ratio 2 it is 14 pixels, or 7 points.
// Ratio 3 also passes 2.6 and so turns elongatedScreen on.
test.each([
  [{ width: 360, ratio: 3 }, 26 / 3],
  [{ width: 360, ratio: 2 }, 7],
])('the small step follows the width, in whole pixels: %j', (device, step) => {
  expect(tokensOn(device).Padding.SMALL).toBeCloseTo(step);
});

test.each([
  [375, 812, 5],
  [414, 896, 5],
  [320, 568, 4],
  // The phone lies on its side as the app loads, and stands upright later. A tablet may stay so.
  [812, 375, 5],
  [1280, 800, 19],
])('a screen %i wide and %i high holds %i thumbnails in a row', (width, height, count) => {
  expect(tokensOn({ width, height }).THUMBNAILS_PER_ROW).toBe(count);
});

test.each([
  [{}, 400],
  [{ width: 480, height: 500, isWeb: true }, 220],
])('the header takes what the frame leaves, but never vanishes in a low window: %j', (device, height) => {
  expect(tokensOn(device).HEADER_HEIGHT).toBe(height);
});

// The narrow row fits a factor of 320 / 375: 23 gives 19.626 and -0.1 gives -0.0853, both cut
// towards zero after two decimals, and 75 gives 64.
test.each([
  [320, [19.62, -0.08, 64]],
  [414, [23, -0.1, 75]],
])('sizes shrink on narrow screens only: %i', (width, sizes) => {
  const { scaleValueToScreen, relativeSize } = tokensOn({ width });
  expect([scaleValueToScreen(23), scaleValueToScreen(-0.1), relativeSize(75)]).toEqual(sizes);
});

test('the partner edition has its own colours, faces and corners', () => {
  const partner = tokensOn({ isVorlaApp: false, isKavloApp: true });
  expect(partner.Color.IOS_BLUE).toBe('#1E37A0');
  expect(partner.TagsStyle.tagTextDefault.fontFamily).toBe('Lunar-Regular');
  expect(partner.TagsStyle.container.borderRadius).toBe(14);
  expect(partner.resolveBorderRadius(50, 10)).toBe(25);
});

test('shades keep their spelling, since colours are compared as text', () => {
  expect([
    Color.BLACK(),
    Color.BLACK(5),
    getHexColorWithOpacity('#48E1AC', 0.3),
    getHexColorWithOpacity('', 1),
  ]).toEqual(['rgba(0,0,0,1)', 'rgba(0,0,0,0.05)', 'rgba(72,225,172,0.3)', 'rgba(0,0,0,0.3)']);
});

test('white words can be read on the veil over a white picture', () => {
  // The pattern takes the veil's opacity, the number before the closing bracket. A black veil of
  // 0.6 would leave 0.4 of white, a luminance near 0.13 and a contrast of about 5.7.
  const white = 1 - Number(Color.VEIL.match(/[\d.]+(?=\))/));
  const luminance = ((white + 0.055) / 1.055) ** 2.4;
  expect(1.05 / (luminance + 0.05)).toBeGreaterThan(4.5);
});

// Faces loaded beyond those named do no harm here; one that is named but not loaded fails.
test('every face that a style can name is loaded', () => {
  expect(Object.keys(appFonts)).toEqual(expect.arrayContaining(Object.values(FontFamily)));
});
