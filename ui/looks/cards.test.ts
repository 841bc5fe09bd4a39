/*
 * Checks the pure helpers that size, colour and title a card, and the two that sort action tiles.
 * Most cases are tables of small plain records, turned into Immutable ones by `stored` where a
 * helper reads from the store. The kind of a card is asked of the stored and the plain helper side
 * by side, so that the two cannot drift apart.
 */
import { fromJS } from 'immutable';
import { Color, Padding } from '@/ui/tokens';
import { isDefaultActionTile, isRoomActionTile } from './actionTiles';
import {
  getCardHeight,
  getCardImageSize,
  getPdfImageSize,
  IMAGE_SIZES,
  MICRO_CARDS_IMAGE_VERTICAL_DISTANCE,
  MICRO_IMAGE_SIZES,
} from './cardLayout';
import {
  getCardBackgroundColor,
  getCardTitleOrPlaceholder,
  isCardTitleEmpty,
  isDocumentCard,
  isDocumentCardJS,
  isLightColor,
} from './cardLook';

/**
 * Converts at every depth, since the helpers test for `List` and `Map` and would see no pions in a
 * plain array. The cast lets one record pass for whatever type a helper asks for.
 */
const stored = (record: object) => fromJS(record) as never;
const pions = (...types: string[]) => types.map((type) => ({ type }));
const photoCard = (averageColor: string) => ({ image: { averageColor }, pions: pions('photo') });
const FRAME = 2 * Padding.SMALL;

// The first two rows sit on either side of the limit for a wide box: 399 / 300 is 1.33, 398 / 300
// is just under 1.327. A height of 0 has no usable ratio and must fall back to the square.
test.each([
  [399, 300, 'LANDSCAPE'],
  [398, 300, 'SQUARE'],
  [300, 400, 'PORTRAIT'],
  [300, 0, 'SQUARE'],
] as const)('an image of %i by %i gets the box %s', (width, height, box) => {
  expect(getCardImageSize({ image: { width, height } })).toBe(IMAGE_SIZES[box]);
});

test('an image may keep its proportions, and a page always does, inside a frame', () => {
  const image = { width: 100, height: 200 };
  const { width, height } = IMAGE_SIZES.PORTRAIT;
  // Half the box's width at a ratio of 1 to 2 gives a height of twice that half, which is the full
  // `width` again.
  expect(getCardImageSize({ image, allHeight: true, scaleOption: 0.5 })).toEqual({
    width: width / 2,
    height: width,
  });
  // No `allHeight` is passed here. The page fills the box's height, is half as wide, and then
  // loses `FRAME`, a margin on both sides, from each measure.
  expect(getPdfImageSize({ image })).toEqual({
    width: expect.closeTo(height / 2 - FRAME),
    height: expect.closeTo(height - FRAME),
  });
});

test('a micro card has less room below its image than the others', () => {
  expect(getCardHeight({})).toBe(IMAGE_SIZES.SQUARE.height + 8 * Padding.SMALL);
  // The sizes are passed as a copy, so a micro card has to be told by something other than the
  // identity of the object.
  expect(getCardHeight({}, { ...MICRO_IMAGE_SIZES })).toBe(
    MICRO_IMAGE_SIZES.SQUARE.height + MICRO_CARDS_IMAGE_VERTICAL_DISTANCE,
  );
});

// The weights add up to 1000, so a grey has the brightness of its channel: 9B is 155, which does
// not exceed the limit, and 9C is 156. The black of the last row is ignored, because without a
// photo a card counts as light.
test.each([
  [photoCard('#9B9B9B'), false],
  [photoCard('#9C9C9C'), true],
  [{ ...photoCard('#000000'), pions: pions('pdf') }, true],
])('%j is light: %s', (card, light) => expect(isLightColor(stored(card))).toBe(light));

test.each([
  ['that of its photo', { card: stored(photoCard('#111111')) }, '#111111'],
  ['else that of the image shown', { card: stored({}) }, '#222222'],
  [
    'plain in bright mode',
    { card: stored(photoCard('#111111')), brightMode: true },
    Color.NEW_CARD_BACKGROUND,
  ],
  ['plain while new and empty', { card: stored({ id: '1' }), isNew: true }, Color.NEW_CARD_BACKGROUND],
  ['coloured once saved with a title', { card: stored({ id: '1', title: 'Hall' }), isNew: true }, '#222222'],
])('the ground of a card: %s', (_, state, color) => {
  // `state` is spread last and has no `cardImage` of its own, so each row has #222222 to fall back
  // on.
  expect(getCardBackgroundColor({ cardImage: { averageColor: '#222222' }, ...state })).toBe(color);
});

// A null among the pions spoils the whole list, and an empty list passes the `every` check but
// holds no PDF.
test.each([
  [pions('pdf', 'note'), true],
  [pions('pdf', 'photo'), false],
  [pions('pdf', 'brand'), false],
  [[...pions('pdf'), null], false],
  [[], false],
  [undefined, false],
])('%j make a document card: %s', (list, expected) => {
  expect([isDocumentCard(stored({ pions: list })), isDocumentCardJS({ pions: list })]).toEqual([
    expected,
    expected,
  ]);
});

test('a title is missed only on a card with content, and its date stands in for it', () => {
  const cards = [
    { pions: pions('note') },
    { headerImage: {} },
    { pions: [] },
    { title: 'Hall', headerImage: {} },
  ];
  // The second card counts as having content although its `headerImage` is empty, because an empty
  // map is still truthy.
  expect(cards.map(stored).map(isCardTitleEmpty)).toEqual([true, true, false, false]);
  expect(getCardTitleOrPlaceholder('', '2021-03-03T12:00:00')).toBe('Created 3 Mar 2021');
});

test.each([
  ['takeRoomPhotos', [true, true]],
  ['enterBrandAndModel', [false, true]],
  [undefined, [false, false]],
])('the action %s is a room tile and a default tile: %j', (actionType, expected) => {
  const pion = stored({ payload: { actionType } });
  expect([isRoomActionTile(pion), isDefaultActionTile(pion)]).toEqual(expected);
});
