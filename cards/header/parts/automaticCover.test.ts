/*
 * Checks the choice of an automatic cover with a table of situations. Each row gives a name, the
 * pictures before, the pictures now and the expected id, where `undefined` means that the cover is
 * left as it is.
 */
import { automaticCover } from './automaticCover';

/**
 * The id differs from the address, which is what makes a picture count as stored.
 */
const photo = (id: string) => ({ id, mediumUrl: `https://home.test/${id}.jpg` });
/**
 * Id and address are equal here, so `isStored` refuses it and it can't become a cover yet.
 */
const uploading = { id: '/phone/1.jpg', mediumUrl: '/phone/1.jpg' };
/**
 * A page without an id counts as no page.
 */
const NOTHING = { photos: [], page: {} };

// For example, when photos a and b shrink to b and the cover was a, the old cover is in the first
// list but not in the second, so b follows.
test.each([
  ['takes the first photo', NOTHING, { photos: [photo('a')], page: {} }, 'a'],
  [
    'keeps a cover when its first photo comes',
    NOTHING,
    { cover: 'x', photos: [photo('a')], page: {} },
    undefined,
  ],
  ['waits for a photo on its way', NOTHING, { photos: [uploading], page: {} }, undefined],
  ['takes the first page', NOTHING, { photos: [], page: photo('p') }, 'p'],
  ['keeps a cover when its document comes', NOTHING, { cover: 'x', photos: [], page: photo('p') }, undefined],
  [
    'replaces the page that goes',
    { cover: 'p', photos: [], page: photo('p') },
    { cover: 'p', photos: [], page: photo('q') },
    'q',
  ],
  ['waits for a document on its way', NOTHING, { photos: [], page: uploading }, undefined],
  ['does not set again what is set', NOTHING, { cover: 'p', photos: [], page: photo('p') }, undefined],
  [
    'keeps the chosen cover when another photo goes',
    { cover: 'b', photos: [photo('a'), photo('b')], page: {} },
    { cover: 'b', photos: [photo('b')], page: {} },
    undefined,
  ],
  [
    'replaces the cover that goes, also when the folder lacks it already',
    { cover: 'a', photos: [photo('a'), photo('b')], page: {} },
    { cover: null, photos: [photo('b')], page: {} },
    'b',
  ],
  [
    'keeps what somebody else has chosen before the old cover went',
    { cover: 'a', photos: [photo('a'), photo('b'), photo('c')], page: {} },
    { cover: 'c', photos: [photo('b'), photo('c')], page: {} },
    undefined,
  ],
  [
    'falls back on the first page',
    { cover: 'a', photos: [photo('a')], page: photo('p') },
    { cover: 'a', photos: [], page: photo('p') },
    'p',
  ],
])('a folder %s', (_, before, now, cover) => {
  expect(automaticCover(before, now)).toBe(cover);
});
