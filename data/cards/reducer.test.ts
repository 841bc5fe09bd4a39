/*
 * Feeds sequences of actions into a state and reads the outcome back through the selectors, so
 * that expectations need not know how the slice is stored. The order of the actions in a call is
 * the scenario: a folder is fetched or listed first, then changed. Lists are written and read
 * under a key made from the same query, and the builders share defaults, home h and folder a, so
 * that records fit together. An error inside the reducer is reported instead of thrown, which is
 * why the report is mocked.
 */
import { requestAction } from '@/core/actions/toolkit';
import { logError } from '@/core/errors/report';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction, RootState } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import type { Card, Pion } from '../records';
import { rootReducer } from '../rootReducer';
import {
  allHomeCards,
  type CardListQuery,
  cache,
  card,
  cards,
  moreCards,
  movePion,
  recentCards,
  reSortCards,
  setViewSelectors,
  sortCards,
  toggleAllFoldersTab,
  updateOrderBy,
  uploadPhoto,
  uploadVideo,
} from './actions';
import { initialState } from './reducer';
import {
  getCardById,
  getCardByIdJs,
  getCardsCacheKey,
  getCardsJs,
  getCardsWithoutSpecial,
  getHasMoreCards,
  getNextOffset,
  getRecentCards,
  getUnconfirmedCardIds,
  getViewSelectors,
  isListFetched,
  showAllFoldersTab,
} from './selectors';

jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));
// Without this, a report made in one test would still count in the next one that expects none.
afterEach(() => jest.clearAllMocks());

const tag = (title: string) => ({ id: title, title });
/**
 * The title defaults to the id because `getCardsJs` leaves out folders without a title. The fields
 * come last, so a test can override the home too.
 */
const folder = (id: string, fields: Partial<Card> = {}): Card => ({ id, title: id, home: 'h', ...fields });
const item = (id: string, fields: Partial<Pion> = {}): Pion => ({ id, type: 'note', card: 'a', ...fields });

const ALL: CardListQuery = { homeId: 'h' };
/**
 * Parts that the query lacks are written out as text: this key is
 * Cards:h:undefined:undefined:undefined:false:undefined.
 */
const criteria = getCardsCacheKey(ALL);
const firstPage = (items: Card[], query = ALL) =>
  cards.success({ cards: { items, hasNextPage: true }, criteria: getCardsCacheKey(query), query });
/**
 * The selector skips an id that has no stored folder, so these are the ids that a screen would
 * really get.
 */
const listed = (state: RootState, query = ALL) =>
  getCardsWithoutSpecial(state, query)
    .map((one) => one.get('id'))
    .toArray();
const fetched = (record: Card) => card.success({ card: record });
/**
 * Only the cards slice is handed over, to a state built afresh, so whatever is still there
 * afterwards came through the rehydration.
 */
const restarted = (state: RootState) =>
  stateAfter({ type: REHYDRATE, payload: { cards: state.get('cards') } });

describe('lists', () => {
  // The titles are in another order than the ids, and in mixed case: ignoring case gives Attic,
  // bath, Cellar, thus cab, while comparing plain character codes would put bath last and give
  // cba.
  const [a, b, c] = [
    folder('a', { title: 'bath' }),
    folder('b', { title: 'Cellar' }),
    folder('c', { title: 'Attic' }),
  ];
  // The folder in the middle is the one that moves, so a move to either end can be told from no
  // move.
  const resort = (orderBy: string, orderDirection: string) =>
    reSortCards({ criteria, cardId: 'b', viewSelector: { orderBy, orderDirection } });
  const add = (addToListEnd = false) => cache.addCard({ createdCard: folder('d'), criteria, addToListEnd });

  // Each row starts from the list abc, applies its actions and names the ids expected in order. In
  // the first row d and b arrive, so they lead, and a and c follow without a second b.
  test.each<[string, AppAction[], string]>([
    ['a first page leads, and what was known follows', [firstPage([folder('d'), b])], 'dbac'],
    [
      'a further page adds what is new',
      [moreCards.success({ cards: { items: [c, folder('d')] }, criteria })],
      'abcd',
    ],
    ['a new folder comes first', [add()], 'dabc'],
    ['or last, when it asks to', [add(true)], 'abcd'],
    ['or last, when the oldest come first', [sortCards({ orderDirection: 'ASC' }), add()], 'abcd'],
    ['the most recent comes first when ascending', [resort('recent', 'ASC')], 'bac'],
    ['and last when descending', [resort('recent', 'DESC')], 'acb'],
    ['titles are sorted as on the server, in any case', [resort('alphabetical', 'ASC')], 'cab'],
    [
      'other sortings are left to the server',
      [resort('created', 'ASC'), reSortCards({ criteria, cardId: 'b' })],
      'abc',
    ],
  ])('%s', (_, happened, expected) => {
    expect(listed(stateAfter(firstPage([a, b, c]), ...happened)).join('')).toBe(expected);
    // A failing reducer leaves the state as it was, which the last row would take for success.
    // This tells the two apart.
    expect(logError).not.toHaveBeenCalled();
  });

  test('after a restart the pages come anew, and what others made meanwhile finds its place', () => {
    const next = (...items: Card[]) => moreCards.success({ cards: { items, hasNextPage: true }, criteria });
    const later = (state: RootState, ...happened: AppAction[]) => happened.reduce(rootReducer, state);
    // In order: whether the server has sent the beginning, the visible ids, where the next page
    // begins, and the ids still waiting to be confirmed.
    const facts = (state: RootState) => [
      isListFetched(state, ALL),
      listed(state).join(''),
      getNextOffset(state, ALL),
      getUnconfirmedCardIds(state, ALL).join(''),
    ];
    const before = restarted(stateAfter(firstPage([a, b]), next(c, folder('d'))));
    // The old list can still be shown, but it counts as not fetched and paging begins at 0.
    // Nothing is marked unconfirmed until a first page has come.
    expect(facts(before)).toEqual([false, 'abcd', 0, '']);

    const begun = later(before, firstPage([a, folder('x')]));
    // The page brought a and x, so the offset is 2, while b, c and d stay behind them as
    // unconfirmed.
    expect(facts(begun)).toEqual([true, 'axbcd', 2, 'bcd']);
    // Page two confirms b and puts the new y before the unconfirmed rest. Four ids were sent, but
    // x is deleted, so the next offset is 3: an offset of 4 would skip a folder on the server.
    const goneOn = later(begun, next(b, folder('y')), cache.deleteCard({ id: 'x' }));
    expect(facts(goneOn)).toEqual([true, 'abycd', 3, 'cd']);
  });

  test('the last page says that there is no more', () => {
    // The page is empty, yet it must still be handled, since it carries the answer that nothing
    // follows.
    const last = moreCards.success({ cards: { items: [], hasNextPage: false }, criteria });
    expect(
      [stateAfter(), stateAfter(firstPage([a])), stateAfter(firstPage([a]), last)].map((state) =>
        getHasMoreCards(state, ALL),
      ),
    ).toEqual([false, true, false]);
  });

  test('new tags move a folder between the lists of its own home', () => {
    const queries = [
      { homeId: 'h', tags: ['Kitchen'] },
      { homeId: 'h', tags: ['Garage'] },
      { homeId: 'elsewhere', tags: ['Garage'] },
      ALL,
    ];
    // The index modulo 3 is 0 for the first and the last query, so the folder starts in the
    // Kitchen list and in the list of all folders.
    const state = stateAfter(
      ...queries.map((query, i) => firstPage(i % 3 ? [] : [a], query)),
      cache.updateCardTags({ updatedCard: { id: 'a', tags: [tag('Garage')] } }),
    );
    // It leaves Kitchen and joins Garage. The Garage list of the other home stays empty although
    // the tag fits, and the list without tags keeps the folder.
    expect(queries.map((query) => listed(state, query))).toEqual([[], ['a'], [], ['a']]);
  });
});

test('an answer is matched with what is stored by id, never by place', () => {
  // The second answer lacks p2, so p3 moves up to its place. Merging by place would give p3 the
  // content of p2.
  const [p1, p2, p3] = [item('p1', { read: true }), item('p2', { content: 'Secret' }), item('p3')];
  const state = stateAfter(
    allHomeCards.success({
      cards: [folder('a', { tags: [tag('Kitchen'), tag('Garage')], pions: [p1, p2, p3] }), folder('b')],
    }),
    allHomeCards.success({
      cards: [folder('c'), folder('a', { tags: [tag('Garage')], pions: [item('p1'), p3] })],
    }),
  );
  // The read mark of p1 survives because the answer does not mention it, whereas p2 and the
  // Kitchen tag are gone because their lists came without them. Folder b, absent from the answer,
  // stays, and c is added at the end.
  expect(getCardsJs(state)).toEqual([
    folder('a', { tags: [tag('Garage')], pions: [p1, p3] }),
    folder('b'),
    folder('c'),
  ]);
});

test.each<[string, (now: Card) => AppAction]>([
  ['of the home', (now) => allHomeCards.success({ cards: [now] })],
  ['of a folder with an upload', (now) => card.success({ card: now })],
])('the last tag, photo or text that has gone is gone after an answer %s', (_, answer) => {
  // The film is being uploaded both before and after, so the emptied lists have to be taken over
  // in a folder that also has a placeholder to keep.
  const photo = { id: 'old' };
  const film = item('film', { file: { id: 'f', upload: true } });
  const album = item('p', { photos: [photo], payload: { title: 'Roof', files: ['old'] } });
  const now = folder('a', { tags: [], pions: [item('p', { photos: [], payload: { files: [] } }), film] });
  // The payload title is missing from the later answer and must vanish as well: a payload is
  // replaced, not merged field by field.
  const before = folder('a', { tags: [tag('Kitchen')], pions: [album, film] });
  expect(getCardByIdJs(stateAfter(card.success({ card: before }), answer(now)), 'a')).toEqual(now);
});

test('a late change of one folder leaves the others alone', () => {
  // A rename for an id that is not stored must not create a folder. With the title Roof, such a
  // folder would show up in `getCardsJs`.
  const rename = (id: string) => cache.updateCurrentCard({ updatedCard: { id, title: 'Roof' } });
  const state = stateAfter(fetched(folder('a')), fetched(folder('b')), rename('a'), rename('unknown'));
  expect(getCardsJs(state)).toEqual([folder('a', { title: 'Roof' }), folder('b')]);
});

test('a deleted folder leaves no trace in lists, tags or references', () => {
  // Folder b is mentioned in three places: the list, a tag of a with its title, and this item that
  // refers to it. All three have to go, while tag c and item p stay.
  const reference = item('r', { type: 'card', cardReference: { id: 'b' } });
  const state = stateAfter(
    firstPage([folder('a', { tags: [tag('b'), tag('c')], pions: [reference, item('p')] }), folder('b')]),
    cache.deleteCard({ id: 'b' }),
  );
  expect(listed(state)).toEqual(['a']);
  expect(getCardsJs(state)).toEqual([folder('a', { tags: [tag('c')], pions: [item('p')] })]);
});

describe('items of a folder', () => {
  const [p1, p2] = [item('p1'), item('p2', { type: 'action' })];
  const edited = item('p1', { title: 'Boiler' });

  // The last column holds only the fields that should differ from the folder before, so an empty
  // object means no change. Adding an item whose id is known leaves the old one as it is; only an
  // update replaces it.
  test.each<[string, AppAction, Partial<Card>]>([
    ['a new one is added', cache.addCardPion({ createdPion: item('p3') }), { pions: [p1, p2, item('p3')] }],
    ['but only once', cache.addCardPion({ createdPion: edited }), {}],
    ['and only to its own folder', cache.addCardPion({ createdPion: item('p3', { card: 'b' }) }), {}],
    [
      'a changed one replaces the old',
      cache.updateCardPion({ updatedPion: edited }),
      { pions: [edited, p2] },
    ],
    [
      'a deleted tile lowers the count',
      cache.deleteCardPion({ id: 'p2', cardId: 'a', type: 'action' }),
      { pions: [p1], actionPionsCount: 2 },
    ],
    [
      'a new order shows at once',
      movePion.fetch({ cardId: 'a', pion: 'p2', order: 0, newOrderedPionsList: [p2, p1] }),
      { pions: [p2, p1] },
    ],
  ])('%s', (_, action, change) => {
    // The count is 3 although just one action item is loaded. Deleting that item must give 2, so
    // the count is lowered and not worked out anew from the items.
    const a = folder('a', { pions: [p1, p2], actionPionsCount: 3 });
    expect(getCardByIdJs(stateAfter(fetched(a), action), 'a')).toEqual({ ...a, ...change });
  });
});

test('reading and dismissing count down, but not below nothing', () => {
  // Each mention of a folder takes one off: a goes from 3 to 1, and b from 1 to 0, where its
  // second mention has no effect. Reading p marks the item and also clears it as the latest unread
  // one.
  const state = stateAfter(
    firstPage([
      folder('a', { actionPionsCount: 3, pions: [item('p')], latestUnreadPion: item('p') }),
      folder('b', { actionPionsCount: 1 }),
    ]),
    cache.updateCardActioPionStatus({ ids: [], cards: ['a', 'a', 'b', 'b'] }),
    cache.updateCardPionsViewStatus({ ids: ['p'] }),
  );
  expect(getCardsJs(state)).toMatchObject([
    { actionPionsCount: 1, pions: [{ read: true }], latestUnreadPion: null },
    { actionPionsCount: 0 },
  ]);
});

describe('placeholders of uploads', () => {
  const a = folder('a', {
    pions: [
      item('photos', { photos: [{ id: 'old' }], payload: { files: ['old'] } }),
      item('film', { file: null }),
    ],
  });
  // The name serves as request id too, so each upload can be ended on its own, and it gives the
  // local path, such as /two.jpg.
  const photo = (name: string) => ({
    cardId: 'a',
    pionId: 'photos',
    requestId: name,
    image: { path: `/${name}.jpg`, name },
  });
  const film = { cardId: 'a', pionId: 'film', requestId: 'r', video: { path: '/film.mp4' } };
  const uploading = [
    card.success({ card: a }),
    uploadPhoto.start(photo('one')),
    uploadPhoto.start(photo('two')),
    uploadVideo.start(film),
  ];
  const pionsOf = (state: RootState) => getCardByIdJs(state, 'a')?.pions;

  const stored = { id: 'new', name: 'two', url: '/server.jpg' };
  // The server's item knows nothing of photo one, which may still be on its way when this answer
  // comes.
  const arrived = uploadPhoto.success({
    ...photo('two'),
    updatedPion: item('photos', { photos: [{ id: 'old' }, stored] }),
  });

  test('an upload ends where this device has the item, also when another has moved that unheard', () => {
    const moved = { ...arrived.payload.updatedPion, card: 'b' };
    // The answer places the item in folder b, which is stored and empty, while this device still
    // has it in a. The placeholder waits in a, so that is where it must end.
    const state = stateAfter(
      ...uploading,
      card.success({ card: folder('b', { pions: [] }) }),
      uploadPhoto.success({ ...photo('two'), updatedPion: moved }),
    );
    const photos = pionsOf(state)?.find(({ id }) => id === 'photos')?.photos;
    expect(photos?.map(({ id, upload }) => [id, Boolean(upload)])).toContainEqual(['new', false]);
  });

  // Both answers repeat the folder as it was before the uploads started, so taking them over as
  // they are would wipe out the placeholders.
  test.each([
    ['a refresh', [card.success({ card: a })]],
    ['an update of their items', a.pions?.map((updatedPion) => cache.updateCardPion({ updatedPion })) ?? []],
  ])('outlast %s, and each ends with its own upload', (_, answers) => {
    const state = stateAfter(
      ...uploading,
      ...answers,
      uploadPhoto.error({ ...photo('one'), error: null }),
      arrived,
    );
    // Photo one failed and is gone. Photo two has its stored id but keeps the local picture,
    // /two.jpg and not /server.jpg, and its id joins the payload files. The film has had no answer
    // and is still uploading.
    expect(pionsOf(state)).toMatchObject([
      {
        photos: [{ id: 'old' }, { id: 'new', upload: false, url: '/two.jpg' }],
        payload: { files: ['old', 'new'] },
      },
      { file: { upload: true, url: '/film.mp4' } },
    ]);
  });

  test('a picture that a browser cannot draw gives way to the stored one', () => {
    const image = { path: 'blob:2', name: 'two', mime: 'image/heic' };
    const state = stateAfter(
      card.success({ card: a }),
      uploadPhoto.start({ ...photo('two'), image }),
      uploadPhoto.success({ ...arrived.payload, image }),
    );
    // Here the url is /server.jpg, unlike above, because the local file is of type image/heic.
    expect(pionsOf(state)?.[0]?.photos?.[1]).toMatchObject({ ...stored, upload: false });
  });

  test('a stored photo joins its item, once, also where no placeholder waits for it', () => {
    // No upload was started, so there is no placeholder to replace, and the same answer comes
    // twice. Jest compares the length of arrays here too, so a doubled photo would fail.
    const state = stateAfter(card.success({ card: a }), arrived, arrived);
    expect(pionsOf(state)?.[0]).toMatchObject({
      photos: [{ id: 'old' }, stored],
      payload: { files: ['old', 'new'] },
    });
  });

  test('a film that was sent but never joined its item stops waiting at the next refresh', () => {
    // Once the upload has succeeded, the placeholder no longer outlasts a refresh. The refreshed
    // item has no file, and that now wins.
    const state = stateAfter(
      ...uploading,
      uploadVideo.success({ ...film, file: { id: 'f' } }),
      card.success({ card: a }),
    );
    expect(pionsOf(state)?.[1]?.file).toBeNull();
  });

  test('do not outlast a restart', () => {
    // A document marks its upload with another flag than photos and films do, and has to be
    // cleared just the same. The item itself stays, with its file set to null.
    const document = item('pdf', { file: { id: '/manual.pdf', uploading: true, fileIsPDF: true } });
    const state = restarted(stateAfter(...uploading, cache.addCardPion({ createdPion: document })));
    expect(pionsOf(state)).toEqual([...(a.pions ?? []), { ...document, file: null }]);
  });
});

test('what was chosen for a home outlasts a restart, and nothing outlasts signing out', () => {
  const used = [
    firstPage([folder('a'), folder('b'), folder('moved', { home: 'elsewhere' })]),
    ...['a', 'b', 'moved', 'a'].map((id) => recentCards.add({ id, homeId: 'h' })),
    updateOrderBy({ homeId: 'h', tagTitle: 'Room', orderBy: 'viewed' }),
    setViewSelectors({ homeId: 'h', tags: [tag('Room')] }),
    toggleAllFoldersTab({ homeId: 'h', visible: true }),
  ];
  const state = restarted(stateAfter(...used));
  // Folder a was used twice but appears once, in front as the latest. The folder that belongs to
  // another home was added too, and the selector filters it out.
  expect(getRecentCards(state, 'h', 'homeAll').map(({ id }) => id)).toEqual(['a', 'b']);
  // Room was among the tags passed to `setViewSelectors`, yet it keeps just the order chosen
  // before. The defaults go to the two tabs that had none.
  expect(getViewSelectors(state)).toEqual({
    'Home:h:Tag:Room': { orderBy: 'viewed' },
    'Home:h:Tag:homeAll': { orderBy: 'alphabetical', orderDirection: 'ASC', view: 'LIST' },
    'Home:h:Tag:other': { orderBy: 'created', orderDirection: 'DESC', view: 'GRID' },
  });
  expect(showAllFoldersTab(state, 'h')).toBe(true);
  // No restart is needed for this: the request to sign out already brings the whole slice back to
  // its initial state.
  expect(stateAfter(...used, requestAction(DEAUTHENTICATE)()).get('cards')).toEqual(initialState);
});

test('an action that makes no sense is reported and changes nothing', () => {
  // The cast gets the missing folder past the type check, so that the handler fails while running.
  const state = stateAfter(firstPage([folder('a')]), cache.updateCard({ updatedCard: undefined as never }));
  expect(getCardById(state, 'a')?.toJS()).toEqual(folder('a'));
  expect(logError).toHaveBeenCalledWith('[Card:dataReducer]', expect.any(TypeError), { report: true });
});
