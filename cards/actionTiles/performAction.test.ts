/*
 * Checks what to-dos start by running `performAction` with a context made of recorders. The mocked
 * camera and scanner write to the same list as the navigation and the overlays, so a case compares
 * one ordered list of named calls, and an empty list means that none of them was called. The
 * browser is mocked as well, which lets a test make it fail.
 */
import { List } from 'immutable';
import { Alert } from 'react-native';
import { legacy_createStore as createStore } from 'redux';
import { openDirectCamera } from '@/capture/camera/directCamera';
import { openDirectDocumentScanner } from '@/capture/scanner/directDocumentScanner';
import { toImmutable } from '@/core/immutable';
import { type AppStore, setStore } from '@/core/store/storeRef';
import type { ImmutableCard, Pion } from '@/data/records';
import { rootReducer } from '@/data/rootReducer';
import { openOutside, openPageInApp } from '@/platform/viewers/browser';
import { type ActionContext, performAction } from './parts/performAction';

// Jest lifts these mocks above the imports, so `performAction` already gets the mocked modules
// when it loads.
jest.mock('@/platform/viewers/browser');
jest.mock('@/capture/camera/directCamera', () => ({ openDirectCamera: jest.fn() }));
jest.mock('@/capture/scanner/directDocumentScanner', () => ({ openDirectDocumentScanner: jest.fn() }));

// The `fetchManual` case needs a store, because the handler looks there for the folder's product
// before it does anything else.
beforeAll(() => setStore(createStore(rootReducer) as AppStore));

const place = { cardId: 'boiler', title: 'Boiler' };
const scan = (type: string) => [['openDirectDocumentScanner', { type, cardId: 'boiler' }]];
/**
 * `expect.anything()` accepts any card except null and undefined, so these cases check the call
 * and not the card's contents.
 */
const PHOTOS = [['openDirectCamera', { card: expect.anything(), multiple: true }]];
const plate = toImmutable({ id: 'plate', type: 'typePlate' } as Pion);

/** What a to-do with this payload starts, each call with its name. */
function perform(payload: object, pionId?: string) {
  const calls: unknown[][] = [];
  // Makes a recorder that puts its name before the arguments it gets: `note('push')` called with
  // `'Brand'` and `place` adds `['push', 'Brand', place]`.
  const note =
    (name: string) =>
    (...given: unknown[]) =>
      void calls.push([name, ...given]);
  const context = {
    card: toImmutable({ id: 'boiler', title: 'Boiler', home: 'home' }) as unknown as ImmutableCard,
    pions: List([plate]),
    navigation: { push: note('push'), navigate: note('navigate') },
    openSources: note('openSources'),
    openProductPhotos: note('openProductPhotos'),
  } as unknown as ActionContext;
  // Set again on each run, because the module mocks outlive a run while `calls` is new each time.
  jest.mocked(openDirectCamera).mockImplementation(note('openDirectCamera'));
  jest.mocked(openDirectDocumentScanner).mockImplementation(note('openDirectDocumentScanner'));
  performAction(toImmutable({ id: 'todo', type: 'action', pionId, payload } as Pion), context);
  return calls;
}

// The empty lists cover several ways to start nothing: a kind or an action without a handler, a
// screen that does not exist, a folder without a product and a `url` to-do without an address.
test.each([
  [{ actionType: 'enterBrandAndModel' }, [['openSources']]],
  [{ actionType: 'takeRoomPhotos' }, PHOTOS],
  [{ actionType: 'createPion', pionType: 'photo' }, PHOTOS],
  [{ actionType: 'createPion', pionType: 'receipt' }, scan('receipt')],
  [{ actionType: 'createPion', pionType: 'note' }, [['push', 'Note', { ...place, isNew: true }]]],
  [{ actionType: 'createPion', pionType: 'brand' }, [['push', 'Brand', place]]],
  [{ actionType: 'createPion', pionType: 'unknown' }, []],
  [
    { actionType: 'navigation', toScreen: 'Add' },
    [['push', 'Card', { id: null, title: null, tags: [], home: 'home' }]],
  ],
  [{ actionType: 'navigation', toScreen: 'Browse' }, [['navigate', 'Browse']]],
  [{ actionType: 'navigation', toScreen: 'Nowhere' }, []],
  [{ actionType: 'fetchManual' }, []],
  [{ actionType: 'url' }, []],
  [{ actionType: 'intercom' }, []],
])('%j starts %j', (payload, calls) => {
  expect(perform(payload)).toEqual(calls);
});

test('a to-do opens the item that it is about, and nothing when that is gone', () => {
  // With the defaults, a run that records nothing fails at the comparison below instead of while
  // taking the call apart.
  const [[name, screen, params] = []] = perform({ actionType: 'editPion' }, 'plate');
  expect([name, screen]).toEqual(['push', 'CaptureContentScreen']);
  expect(params).toMatchObject({ ...place, id: 'plate', pionId: 'plate' });
  expect(perform({ actionType: 'editPion' }, 'gone')).toEqual([]);
});

test('a to-do says so when its page does not open', async () => {
  // Both ways to open a page fail once, so falling back from one to the other does not help
  // either.
  for (const open of [openPageInApp, openOutside])
    jest.mocked(open).mockRejectedValueOnce(new Error('No browser'));
  // The spy has to be in place before `perform`. The page is opened without being awaited, so the
  // alert comes later, and this promise is what the test waits for.
  const told = new Promise((resolve) =>
    jest.spyOn(Alert, 'alert').mockImplementationOnce((...alert) => resolve(alert)),
  );
  perform({ actionType: 'url', url: 'example.com' });
  expect(await told).toEqual(expect.arrayContaining(['The link could not be opened', 'http://example.com']));
});
