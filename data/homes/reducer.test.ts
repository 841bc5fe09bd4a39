/*
 * Runs home actions through the whole root reducer and reads the outcome mostly through the
 * selectors, so both are checked together. `start` holds two homes with the cabin in view, and the
 * tests play further actions on it with `after`. The state is immutable, so tests can share
 * `start` without affecting one another. Where `toBe` is used, it is the identity of an object
 * that counts, not just its content.
 */
import { logError } from '@/core/errors/report';
import { DEAUTHENTICATE } from '@/core/session/actions';
import type { AppAction, RootState } from '@/core/store/types';
import { CardsActionTypes } from '../cards/actionTypes';
import type { Home } from '../records';
import { rootReducer } from '../rootReducer';
import {
  addHomeImage,
  deleteHome,
  home,
  homeImages,
  homeInvites,
  homes,
  homesCache,
  updateHome,
} from './actions';
import {
  getAllHomesIDs,
  getHome,
  getHomeById,
  getHomeByIdJs,
  getHomeImagesJS,
  getHomes,
  getHomeTitle,
} from './selectors';

// Jest hoists this call above the imports, so the reducers also get the mocked function and the
// last test can see what was reported.
jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));

const tag = (id: string, title = id) => ({ id, title });
/**
 * Ann belongs to both homes and Bo only to this one, which the test of a person's new picture
 * relies on.
 */
const cabin: Home = {
  id: 'cabin',
  title: 'Cabin',
  tags: [tag('stove'), tag('roof')],
  images: [{ id: 'lake', url: '/lake.jpg' }],
  users: [{ id: 'ann' }, { id: 'bo' }],
};
const flat: Home = { id: 'flat', title: 'Flat', tags: [tag('bath')], images: [], users: [{ id: 'ann' }] };

/**
 * Plays the actions in order. An undefined state makes the reducer begin from its initial one.
 */
const after = (state: RootState | undefined, ...actions: AppAction[]) =>
  actions.reduce<RootState | undefined>(rootReducer, state) as RootState;
const start = after(undefined, homes.success({ homes: [cabin, flat] }), home.set({ id: 'cabin' }));

const tagsOf = (state: RootState, id: string) => getHomeByIdJs(state, id)?.tags?.map(({ title }) => title);

test('a list that is fetched again leaves what it does not change, and the current home', () => {
  const again = after(start, homes.success({ homes: [flat, { ...cabin, title: 'Lake cabin' }] }));
  expect(
    getHomes(again)
      .map((one) => one.get('title'))
      .toJS(),
  ).toEqual(['Flat', 'Lake cabin']);
  expect(getHomeTitle(again)).toBe('Lake cabin');
  // The flat was sent again with equal content but in another place, and must still be the same
  // object, or whatever reads it would be worked out anew.
  expect(getHomeById(again, 'flat')).toBe(getHomeById(start, 'flat'));
  expect(after(start, homes.success({ homes: [cabin, flat] })).get('homes')).toBe(start.get('homes'));
  // An answer without a list must not empty the homes.
  expect(after(start, homes.success({ homes: null as never }))).toBe(start);
});

test('a new cover is another picture, and takes nothing over from the old one', () => {
  // The old cover has a width and the new one has none. Merging the two would give `{ id: 'town',
  // width: 4 }`, which the exact comparison refuses.
  const covers = [{ id: 'lake', width: 4 }, { id: 'town' }];
  const [old, chosen] = covers.map((image) => homesCache.updateHome({ updatedHome: { id: 'flat', image } }));
  expect(getHomeByIdJs(after(start, old as AppAction, chosen as AppAction), 'flat')?.image).toEqual({
    id: 'town',
  });
});

test('homes that came or went while the others were arranged are as they are now', () => {
  const next = after(
    start,
    homesCache.deleteHome({ id: 'flat' }),
    homesCache.addHome({ createdHome: { id: 'barn' } }),
    homes.reorderAll({ homeIds: ['flat', 'cabin'] }),
  );
  // The flat is named in the new order but was deleted, so it is skipped. The barn is not named,
  // as it came later, and goes to the end.
  expect(getAllHomesIDs(next).toArray()).toEqual(['cabin', 'barn']);
});

test('an updated home is merged with what is known of it, and the one in view stays', () => {
  const updated = after(start, updateHome.success({ updatedHome: { id: 'flat', title: 'Town flat' } }));
  expect(getHomeByIdJs(updated, 'flat')).toEqual({ ...flat, title: 'Town flat' });
  expect(getHome(updated)).toBe(getHome(start));
  // An update for a home that is not in the list does not add it.
  expect(getHomes(after(start, updateHome.success({ updatedHome: { id: 'barn' } })))).toBe(getHomes(start));
});

test('the last member, picture and shortcut that went are gone with the next fetch', () => {
  // The lists are sent empty, not left out: only then do they replace the stored ones.
  const emptied = { ...cabin, tags: [], images: [], users: [] };
  const next = after(start, home.success({ home: emptied }), homesCache.updateHome({ updatedHome: emptied }));
  expect(getHomeByIdJs(next, 'cabin')).toEqual(emptied);
});

test.each([
  ['a renamed folder', homesCache.updateHomeTag({ updatedTag: tag('bath', 'Sauna') }), ['Sauna']],
  ['new shortcuts', homesCache.updateHomeTags({ updatedTags: [tag('roof')], homeId: 'flat' }), ['roof']],
  ['a deleted folder', { type: CardsActionTypes.DELETE_CARD.FETCH, payload: { id: 'bath' } }, []],
])('%s shows among the shortcuts of its home, also when another is in view', (_, action, ofFlat) => {
  const next = after(start, action);
  // The cabin is in view while each change concerns the flat. Comparing both homes reveals an edit
  // that hits the wrong one.
  expect([tagsOf(next, 'cabin'), tagsOf(next, 'flat')]).toEqual([['stove', 'roof'], ofFlat]);
});

test('a favourite image from the device is shown at once, and only once when it is stored', () => {
  const files = [{ path: 'file:///a.jpg' }, { path: 'file:///b.jpg' }];
  const uploading = after(start, addHomeImage.upload({ home: 'cabin', files }));
  // Until the file is stored, its path on the device serves as the id.
  expect(getHomeImagesJS(uploading, 'cabin').map(({ id, upload }) => [id, upload])).toEqual([
    ['lake', undefined],
    ['file:///a.jpg', true],
    ['file:///b.jpg', true],
  ]);
  // The answer knows only `lake`. The two waiting uploads are added to it, which makes three, and
  // this holds for the list as well as for a single home.
  for (const refresh of [homes.success({ homes: [cabin] }), home.success({ home: cabin })])
    expect(getHomeImagesJS(after(uploading, refresh), 'cabin')).toHaveLength(3);
  // A lost answer is asked for again: by then the home may have been fetched with the image.
  const images = [{ id: 'lake' }, { id: 'a' }] as Home['images'];
  // The fetch leaves `lake`, `a` and both placeholders. Storing the first file drops the fetched
  // `a` and turns the placeholder into `a`. Adding `a` then changes nothing, as it is already
  // there, and removing the second file leaves `lake` and `a` before `linked` arrives.
  const stored = after(
    uploading,
    home.success({ home: { ...cabin, images } }),
    addHomeImage.updateFileId({ home: 'cabin', fileId: 'file:///a.jpg', newFile: { id: 'a' } }),
    addHomeImage.fetch({ home: 'cabin', image: { id: 'a', uploadId: 'file:///a.jpg' } }),
    addHomeImage.removeFile({ home: 'cabin', fileId: 'file:///b.jpg' }),
    addHomeImage.fetch({ home: 'cabin', image: { id: 'linked' } }),
  );
  expect(getHomeImagesJS(stored, 'cabin').map(({ id }) => id)).toEqual(['lake', 'a', 'linked']);
});

test('a favourite image that a browser cannot draw gives way to the stored one', () => {
  const newFile = { id: 'a', url: '/a.jpg', tinyUrl: '/tiny.jpg' };
  // The mime type decides here: both small addresses are replaced, so `blob:a` gives way to
  // `/a.jpg`. A picture that can be drawn keeps its address on the device.
  const next = after(
    start,
    addHomeImage.upload({ home: 'cabin', files: [{ path: 'blob:a', mime: 'image/heic' }] }),
    addHomeImage.updateFileId({ home: 'cabin', fileId: 'blob:a', newFile }),
  );
  expect(getHomeImagesJS(next, 'cabin').at(-1)).toMatchObject(newFile);
});

test('the first of the reordered images becomes the cover; what arrived meanwhile is no placeholder again', () => {
  const path = 'file:///sauna.jpg';
  // The order was arranged while the first picture still had its path as id. That path no longer
  // matches an id, but it is still the `url` of `sauna`, which is how the cover is found. `gone`
  // matches nothing and is skipped, and `late`, which the order does not name, follows at the end.
  const next = after(
    start,
    addHomeImage.upload({ home: 'cabin', files: [{ path }] }),
    addHomeImage.updateFileId({ home: 'cabin', fileId: path, newFile: { id: 'sauna' } }),
    addHomeImage.fetch({ home: 'cabin', image: { id: 'late' } }),
    homeImages.reorderAll({ homeId: 'cabin', items: [{ id: path }, { id: 'gone' }, { id: 'lake' }] }),
  );
  const { image, images } = getHomeByIdJs(next, 'cabin') as Home;
  expect([image, ...(images ?? [])]).toMatchObject([
    { id: 'sauna', upload: false },
    { id: 'lake' },
    { id: 'late' },
  ]);
});

test("a person's new picture shows in all their homes", () => {
  const image = { id: 'face' };
  const next = after(start, homesCache.updateUserImageInUsers({ id: 'ann', image }));
  for (const id of ['cabin', 'flat'])
    expect(getHomeByIdJs(next, id)?.users?.[0]).toEqual({ id: 'ann', image });
  expect(getHomeByIdJs(next, 'cabin')?.users?.[1]).toEqual({ id: 'bo' });
});

test('a deleted home is gone for good, and signing out leaves nothing', () => {
  const deleted = after(start, homesCache.deleteHome({ id: 'cabin' }), deleteHome.success());
  // The cabin was in view, and the flat does not take its place by itself.
  expect([getHomes(deleted).size, getHome(deleted)]).toEqual([1, null]);
  const invited = after(start, homeInvites.add({ homeInvite: { id: 'invite' } }));
  // An action with an empty type on an undefined state gives the initial slice to compare with.
  expect(after(invited, { type: DEAUTHENTICATE.REQUEST }).get('homes')).toEqual(
    after(undefined, { type: '' }).get('homes'),
  );
});

test('an action that makes no sense is reported and changes nothing', () => {
  // The creator is called only for its type. The empty payload makes the handler throw, and the
  // state must come back as the same object.
  expect(after(start, { type: homesCache.updateHomeTag({ updatedTag: tag('') }).type, payload: {} })).toBe(
    start,
  );
  expect(logError).toHaveBeenCalledWith('[Homes:dataReducer]', expect.any(TypeError), { report: true });
});
