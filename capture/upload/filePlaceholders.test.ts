/*
 * Checks the placeholders against the real root reducer, starting each test from a new store with
 * one folder that holds one empty album. The functions under test write to that global store, and
 * `photos` reads the album back from it.
 */
import { legacy_createStore as createStore } from 'redux';
import { getState, setStore } from '@/core/store/storeRef';
import { card } from '@/data/cards/actions';
import { getCardByIdJs } from '@/data/cards/selectors';
import type { Pion } from '@/data/records';
import { rootReducer } from '@/data/rootReducer';
import { stateAfter } from '@/tools/jest/state';
import { addLocalThumbnailsForImages, removeFileFromUpload, updateLoadingStatus } from './filePlaceholders';

const place = { cardId: 'shed', pionId: 'album' };
const album: Pion = { id: 'album', type: 'photo', card: 'shed' };
const photos = () => getCardByIdJs(getState(), 'shed')?.pions?.[0]?.photos;

beforeEach(() => {
  setStore(createStore(rootReducer, stateAfter(card.success({ card: { id: 'shed', pions: [album] } }))));
});

test('placeholders line up in an album, and each ends with its own photo or without one', () => {
  addLocalThumbnailsForImages({ ...place, images: [{ path: '/a.jpg' }] });
  addLocalThumbnailsForImages({ ...place, images: [{ path: '/b.jpg' }, { path: '/c.jpg' }] });
  removeFileFromUpload({ ...place, imgUri: '/a.jpg' });
  const updatedPion = { ...album, photos: [{ id: 'stored', name: 'b.jpg', smallUrl: '/server.jpg' }] };
  // The answer names only b.jpg. So '/b.jpg' takes the stored id but keeps its local picture,
  // while '/c.jpg' finds no photo of its name and goes on uploading with order 2, counted when
  // '/a.jpg' was still there.
  for (const imgUri of ['/b.jpg', '/c.jpg']) updateLoadingStatus({ imgUri, updatedPion });

  expect(photos()).toMatchObject([
    { id: 'stored', uploading: false, smallUrl: '/b.jpg' },
    { id: '/c.jpg', uploading: true, order: 2 },
  ]);
});

test.each([{ cardId: 'gone' }, { pionId: 'gone' }, { pionId: null }])(
  'nothing is written for %j',
  (other) => {
    const before = getState();
    addLocalThumbnailsForImages({ ...place, ...other, images: [{ path: '/a.jpg' }] });
    // `toBe` asks for the very same state object, so even an equal copy would fail.
    expect(getState()).toBe(before);
  },
);
