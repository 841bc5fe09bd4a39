/*
 * Checks what the selectors derive from stored folders: sections, tabs, items, photos and titles.
 * Most cases build one home with a single tab, Room, and read it directly. Some apply a further
 * action and compare by identity, because a selector that returns an equal but new object would
 * make screens draw again.
 */
import { stateAfter } from '@/tools/jest/state';
import { home, homes } from '../homes/actions';
import type { Card, Pion } from '../records';
import { rootReducer } from '../rootReducer';
import { allHomeCards, cache, cards } from './actions';
import {
  getCardsPhotosJS,
  getCurrentHomeCardsTitlesJS,
  getHasBMActionPion,
  getHasManualActionPion,
  getIncrementedTitle,
  getInfoPionByCardId,
  getInfoPionsByCardJS,
  getUploadedCardsPhotosJS,
} from './pionSelectors';
import {
  getCardById,
  getCardsCacheKey,
  getCardsWithoutSpecial,
  getOtherCards,
  getUntaggedCards,
  getUntitledCards,
} from './selectors';

const tags = (...titles: string[]) => titles.map((title) => ({ id: title, title }));
/**
 * The folders' own fields come last, so a test can place one in another home or take away its
 * title.
 */
const inHome = (...folders: Card[]) =>
  stateAfter(
    homes.success({ homes: [{ id: 'h', tags: tags('Room') }] }),
    home.set({ id: 'h' }),
    allHomeCards.success({ cards: folders.map((folder) => ({ home: 'h', title: folder.id, ...folder })) }),
  );
const titled = (titles: string[]) => inHome(...titles.map((id) => ({ id })));
/**
 * The id defaults to the type, so a second item of the same type in a folder needs an id of its
 * own.
 */
const item = (type: Pion['type'], fields: Partial<Pion> = {}): Pion => ({
  id: type,
  type,
  card: 'a',
  confirmed: true,
  ...fields,
});
const ids = (records: { id?: string }[]) => records.map(({ id }) => id);

test('the key of a list is the same for all its pages, and never changes, since it is stored', () => {
  const query = {
    homeId: 'h1',
    orderBy: 'created',
    orderDirection: 'DESC',
    tags: ['Kitchen', 'Room'],
    offset: 20,
  };
  // The offset of 20 is left out, or each page would get a list of its own. The missing `untagged`
  // becomes false, and the missing filter the word undefined.
  expect(getCardsCacheKey(query)).toBe('Cards:h1:created:DESC:Kitchen,Room:false:undefined');
});

test('folders that no tab shows are found in a section, the newest first', () => {
  // Room is left out although it has a note and no tag, since its title is that of a tab. The tip
  // is not an item that counts as information, so its folder is in no section.
  const state = inHome(
    { id: 'Room', pions: [item('note')] },
    { id: 'in a tab', tags: tags('Garden', 'Room') },
    { id: 'older', tags: tags('Garden'), createdAt: '2024-01-01' },
    { id: 'newer', tags: tags('Garden'), createdAt: '2025-01-01' },
    { id: 'elsewhere', tags: tags('Garden'), home: 'flat' },
    { id: 'with a note', pions: [item('note')] },
    { id: 'with a tip', pions: [item('tip')] },
    { id: 'nameless', title: '' },
  );
  expect(
    [getOtherCards, getUntaggedCards, getUntitledCards].map((select) => ids(select(state, 'h'))),
  ).toEqual([['newer', 'older'], ['with a note'], ['nameless']]);
});

test('a tab shows its own tag first and not the folder that it is; tabs side by side do not disturb each other', () => {
  const [rooms, all] = [{ homeId: 'h', tags: ['Room'], tabId: 'Room' }, { homeId: 'h' }];
  const items = [{ id: 'Room' }, { id: 'a' }];
  // Folder b is stored but belongs to neither list, which matters for the change below.
  const state = [rooms, all].reduce(
    (before, query) =>
      rootReducer(before, cards.success({ cards: { items }, criteria: getCardsCacheKey(query), query })),
    inHome({ id: 'Room' }, { id: 'a', tags: tags('Garden', 'Room') }, { id: 'b' }),
  );
  const [inRooms, inAll] = [rooms, all].map((query) => getCardsWithoutSpecial(state, query));
  expect(inRooms?.toJS()).toMatchObject([{ id: 'a', tags: tags('Room', 'Garden') }]);

  // The change makes a new collection of folders, so both lists are worked out again, yet each
  // must give back the very same object. A single memory shared by both tabs would hold only the
  // last one asked for.
  const later = rootReducer(state, cache.updateCard({ updatedCard: { id: 'b', title: 'Roof' } }));
  expect(getCardsWithoutSpecial(later, rooms)).toBe(inRooms);
  expect(getCardsWithoutSpecial(later, all)).toBe(inAll);
});

test('a changed item is the only one that a folder draws again', () => {
  const state = inHome({
    id: 'a',
    pions: [item('url', { order: 2 }), item('note', { order: 1 }), item('pdf', { confirmed: false })],
  });
  const list = getInfoPionsByCardJS(state, getCardById(state, 'a'));
  // The note is asked for after the link, so the check at the end also shows that one item does
  // not push the other out of memory.
  const [link] = ['url', 'note'].map((id) => getInfoPionByCardId(state, id, 'a'));
  expect(ids(list)).toEqual(['note', 'url']);
  expect(link?.get('cardInfo')?.toJS()).toEqual({ id: 'a', title: 'a' });

  const later = rootReducer(
    state,
    cache.updateCardPion({ updatedPion: item('note', { order: 1, title: 'Boiler' }) }),
  );
  expect(getInfoPionsByCardJS(later, getCardById(later, 'a'))[1]).toBe(list[1]);
  expect(getInfoPionByCardId(later, 'url', 'a')).toBe(link);
});

test('the strip shows product photos first, then the photos that somebody has confirmed', () => {
  // The brand comes last here, yet its product photo leads. The empty entry and the unconfirmed
  // item are skipped, and the photo still being sent is missing from the uploaded ones only.
  const pions = [
    item('photo', { photos: [{ id: 'stored' }, null as never, { id: 'sending', upload: true }] }),
    item('photo', { id: 'suggested', confirmed: false, photos: [{ id: 'found' }] }),
    item('brand', { productPhoto: { id: 'product' } }),
  ];
  const state = inHome({ id: 'a', pions });
  expect(ids(getCardsPhotosJS(state, 'a'))).toEqual(['product', 'stored', 'sending']);
  expect(ids(getUploadedCardsPhotosJS(state, 'a'))).toEqual(['product', 'stored']);
});

// The two flags say whether the brand and the manual are lacking. A manual is not asked for before
// there is a brand, a document of one's own does not count as one, and a running search does.
test.each([
  ['nothing', [], true, false],
  ['a brand and a document of its own', [item('brand'), item('pdf')], false, true],
  ['a manual that was found', [item('brand'), item('pdf', { autoCreated: true })], false, false],
  ['a manual that is being looked for', [item('brand'), item('pending')], false, false],
])('what a thing with %s lacks', (_, pions, brand, manual) => {
  const state = inHome({ id: 'a', tags: tags('Item'), pions });
  expect([getHasBMActionPion(state, 'a'), getHasManualActionPion(state, 'a')]).toEqual([brand, manual]);
});

// Case matters: room does not take the name Room. Room0 has no space and is not counted, while 07
// after two spaces reads as 7. The next number follows the highest, so it is 8 and not the free 3.
test.each([
  [['Room 2', 'room'], 'Room'],
  [['Room', 'Room0', 'room 4'], 'Room 2'],
  [['Room', 'Room 2', 'Room  07'], 'Room 8'],
])('beside %j the next room is "%s"', (titles, expected) => {
  expect(getIncrementedTitle(titled(titles), { initialTitle: 'Room', homeId: 'h' })).toBe(expected);
});

// One letter is too little to search by. In "new sm" the word being typed is enough to find Small
// kitchen, but Prism does not fit, as it has those letters at its end.
test.each([
  ['k', []],
  ['kitchen ', []],
  ['new sm', ['Small kitchen']],
  ['KITCHEN', ['Kitchen', 'Kitchenette', 'Small kitchen']],
])('folders that fit "%s"', (text, expected) => {
  const state = titled(['Small kitchen', 'Kitchenette', 'Kitchen', 'Prism']);
  expect(ids(getCurrentHomeCardsTitlesJS(state, 'h', text))).toEqual(expected);
});
