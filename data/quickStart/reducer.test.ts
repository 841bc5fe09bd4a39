/*
 * Runs actions through the root reducer from a fresh state and checks what the selectors then
 * return, so that reducers, payloads and the join with the store are tested together. A table row
 * gives its actions in order, each building on the state before it, and the ids expected on
 * screen. The later groups send the slice through text and `REHYDRATE`, or change who is signed in
 * between actions.
 */
import { fromJS } from 'immutable';
import {
  IN_APP_MESSAGES,
  type InAppMessage,
  QUICK_ACTIONS,
  type QuickAction,
} from '@/core/constants/guidance';
import { logError } from '@/core/errors/report';
import { toImmutable, toPlain } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { withRehydration } from '@/core/store/persistence';
import { REHYDRATE } from '@/core/store/rehydrate';
import { sliceFromText, sliceToTextAtOnce } from '@/core/store/sliceText';
import type { AppAction, RootState } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { cards, updateCardTitle } from '../cards/actions';
import { AUTHENTICATE, generalFeed } from '../general/actions';
import { home } from '../homes/actions';
import { rootReducer } from '../rootReducer';
import { updateTasks } from '../tasks/actions';
import { TASKS_LISTS } from '../tasks/perspectives';
import {
  favorites,
  gone,
  homeFavorites,
  messages,
  quickActionsOrder,
  recent,
  removeWhatsNew,
  setSectionPlatesSize,
  setSectionsOrder,
  suggestedActions,
  tapSuggestedAction,
  toggleHomeImage,
  whatsNew,
} from './actions';
import type { StartItem } from './records';
import {
  getFavoriteItems,
  getQuickActions,
  getRecentlyOpenedItems,
  getScreenMessage,
  getSectionPlatesSize,
  getSectionsOrder,
  getSuggestedActions,
  hasScreenMessage,
  isFavorite,
  showHomeImage,
  whatsNewSelector,
} from './selectors';

// Jest hoists this above the imports, so the reducers get the mock too, and a test can look at
// what was reported.
jest.mock('@/core/errors/report');

const homeId = 'h';
const note = (id: string, fields: Partial<StartItem> = {}): StartItem => ({ id, type: 'note', ...fields });
/**
 * A perspective has no id, so its `sortingType` names it in the expected rows.
 */
const idsOf = (items?: StartItem[]) => items?.map(({ id, sortingType }) => id ?? sortingType);
type Case = [name: string, actions: AppAction[], ids: string[] | undefined];

describe('Recent', () => {
  const open = (item: StartItem) => recent.add({ item, homeId });
  // Added in the order a, c, l, so Recent shows l, c, a. The note a lies in folder c, and the list
  // carries its kind as `__typename`, which gives the removal cases both forms to work on.
  const three = [
    open(note('a', { card: 'c' })),
    open({ id: 'c', type: 'card' }),
    open({ id: 'l', __typename: 'TasksList' }),
  ];
  // The default query is the one that fills Recent. The rows change `limit` or `orderBy` to show
  // that another page leaves it unset.
  const page = (query = {}) =>
    cards.success({
      cards: { items: [{ id: 'x' }, { id: 'y' }], hasNextPage: false },
      criteria: 'Cards:h',
      query: { homeId, orderBy: 'recent', limit: 10, ...query },
    });

  // biome-ignore format: one row a case
  test.each<Case>([
    ['what is opened again moves to the front', [...three, recent.add({ item: toImmutable(note('a')), homeId })], ['a', 'l', 'c']],
    ['one is removed', [...three, recent.remove({ id: 'c', homeId })], ['l', 'a']],
    ["a folder's items are removed, and not the folder", [...three, recent.removeItemsByCardId({ id: 'c', homeId })], ['l', 'c']],
    ['a kind is removed by either of its names', [...three, ...['note', 'TasksList'].map((pionType) => recent.removePionType({ pionType, homeId }))], ['c']],
    ['a perspective never shows', [open(TASKS_LISTS.all)], []],
    ['it begins with the folders used last, also after a removal', [recent.remove({ id: 'x', homeId }), page()], ['x', 'y']],
    ['but not with another page', [page({ limit: 20 }), page({ orderBy: 'created' })], undefined],
    ['and not again once it was cleared', [recent.removeAll({ homeId }), page()], []],
  ])('%s', (_, actions, ids) => {
    // `undefined` and an empty list differ here: the first means that nothing has filled Recent
    // yet, the second that it was cleared, after which a page of folders must not fill it again.
    expect(idsOf(getRecentlyOpenedItems(stateAfter(...actions), homeId))).toEqual(ids);
  });

  // Sixty notes go in, n0 to n59, newest first. Keeping 51 leaves n59 down to n9, as 59 - 51 + 1 =
  // 9.
  test('holds the newest 51', () => {
    const opened = Array.from({ length: 60 }, (_, place) => open(note(`n${place}`)));
    const ids = idsOf(getRecentlyOpenedItems(stateAfter(...opened), homeId));
    expect([ids?.length, ids?.[0], ids?.at(-1)]).toEqual([51, 'n59', 'n9']);
  });

  // The folder's `pions` are dropped when it is added. `toEqual` would also accept a key that is
  // present but undefined.
  test('keeps no second copy of what lies in a folder', () => {
    const state = stateAfter(open({ id: 'c', type: 'card', pions: [{ id: 'a', type: 'note' }] }));
    expect(getRecentlyOpenedItems(state, homeId)).toEqual([{ id: 'c', type: 'card' }]);
  });

  // The order is l, c, a, and of these a alone names a folder, so the title is expected in the
  // last place. The title arrives after the entries were made, which shows that it is joined at
  // reading and not copied at adding.
  test('items show the new title of their folder, also when it is not stored', () => {
    const updatedCard = { id: 'c', title: 'Cellar', home: homeId };
    const state = stateAfter(...three, updateCardTitle.success({ updatedCard, cardId: 'c' }));
    expect(getRecentlyOpenedItems(state, homeId)?.map(({ cardInfo }) => cardInfo)).toEqual([
      undefined,
      undefined,
      { id: 'c', title: 'Cellar' },
    ]);
  });
});

/**
 * The default list as a favourite: no id, and a home given as a record, the form that tasks use.
 */
const unsorted = { ...TASKS_LISTS.unsorted, type: 'TasksList', home: { id: homeId } };
const like = (item: StartItem) => favorites.add({ item, homeId });

describe('Favourites', () => {
  const two = [like(note('a')), like(note('b'))];
  // Stands for the server's answer. In the row on kept places, a, unsorted and LocalID-1 are
  // stored at 0, 1 and 2. The answer b, c replaces a, then unsorted goes in at 1 and LocalID-1 at
  // 2, which gives b, unsorted, LocalID-1, c.
  const fetched = (...items: StartItem[]) => homeFavorites.success({ items, homeId });

  // biome-ignore format: one row a case
  test.each<Case>([
    ['one that is added again goes to the end', [...two, like(note('a'))], ['b', 'a']],
    ['one is removed', [...two, favorites.remove({ id: 'a', homeId })], ['b']],
    ['they are put in order', [...two, favorites.reorderAll({ items: [note('b'), unsorted, note('a')], homeId })], ['b', 'unsorted', 'a']],
    ['an answer replaces them', [...two, fetched(note('c'), note('a'))], ['c', 'a']],
    ['also when none is left', [...two, fetched()], []],
    ['those that the server cannot know keep their places', [like(note('a')), like(unsorted), like(note('LocalID-1')), fetched(note('b'), note('c'))], ['b', 'unsorted', 'LocalID-1', 'c']],
    ['the default list is one favourite', [like(unsorted), ...two, like(unsorted)], ['a', 'b', 'unsorted']],
    ['and is removed by its sorting type', [like(unsorted), ...two, favorites.remove({ id: null, sortingType: 'unsorted', homeId })], ['a', 'b']],
    ['and not by a missing id', [like(unsorted), favorites.remove({ id: null, homeId })], ['unsorted']],
  ])('%s', (_, actions, ids) => {
    const items = getFavoriteItems(stateAfter(...actions), homeId);
    expect(idsOf(items)).toEqual(ids);
    // Each row also checks the numbering: whatever changes the list must leave `order` equal to
    // the position, from 0 and without gaps.
    expect(items.map(({ order }) => order)).toEqual(ids?.map((_, place) => place));
  });

  test("an update reaches only its own favourite: no other perspective, and no other home's default list", () => {
    // The first and third should land. The others differ from a stored favourite in one respect
    // each: an unknown id, another perspective, another home.
    const updates = [
      note('a', { title: 'Paint' }),
      note('stranger'),
      { ...unsorted, count: 1 },
      { ...unsorted, count: 2, sortingType: 'overdue' as const },
      { ...unsorted, count: 3, home: { id: 'other' } },
    ];
    // The updates run in this order, so a count of 2 or 3 that reached the default list would
    // overwrite the 1 and show.
    const state = stateAfter(
      like(note('a')),
      like(unsorted),
      ...updates.map((item) => favorites.update({ item, homeId })),
    );
    // `toMatchObject` ignores further fields but not further elements, so this also proves that
    // the stranger was not added.
    expect(getFavoriteItems(state, homeId)).toMatchObject([
      { title: 'Paint' },
      { sortingType: 'unsorted', count: 1 },
    ]);
  });
});

describe("What's new", () => {
  // Two tasks, so that seeing one can be told from seeing both: after t1 the list still has t2 and
  // stays, after t2 it has none and leaves.
  const list = { id: 'l', __typename: 'TasksList', tasks: [{ id: 't1' }, { id: 't2' }] };
  const fetched = whatsNew.success({ items: [note('a'), note('b'), list], homeId });
  const viewed = (id: string) =>
    updateTasks.updateViewStatus({ tasksListsIds: ['l'], tasksIds: [id], homeId });

  // biome-ignore format: one row a case
  test.each<Case>([
    ['an empty answer empties it', [whatsNew.success({ items: [], homeId })], []],
    ['what is announced comes first, once', [whatsNew.addNewItem({ item: note('b'), homeId })], ['b', 'a', 'l']],
    ['what was seen leaves', [whatsNew.remove({ id: 'a', homeId }), removeWhatsNew.success({ ids: ['b'], homeId })], ['l']],
    ['so does an article', [generalFeed.updateViewStatus({ feedArticleIds: ['b'], homeId })], ['a', 'l']],
    ['a list stays while a task of it is unseen', [viewed('t1')], ['a', 'b', 'l']],
    ['and leaves with the last one', [viewed('t1'), viewed('t2')], ['a', 'b']],
  ])('%s', (_, actions, ids) => {
    // `fetched` runs before the actions of each row, so a row starts from a, b, l. The selector
    // returns a collection of the store, hence `toPlain`.
    expect(idsOf(toPlain(whatsNewSelector(stateAfter(fetched, ...actions), homeId)))).toEqual(ids);
  });

  // `toBe` compares identity: the very same state object must come back, so that whatever selects
  // from it sees no change.
  test('the same answer again changes nothing, and neither does one that makes no sense, which is reported', () => {
    const state = stateAfter(fetched);
    expect(rootReducer(state, fetched)).toBe(state);
    // Without a payload the handler cannot do its work. The reducer has to report that and keep
    // the old state rather than throw.
    expect(rootReducer(state, { type: fetched.type })).toBe(state);
    expect(logError).toHaveBeenCalledWith('[QuickStart:DataReducerError]', expect.anything(), {
      report: true,
    });
  });
});

test('a folder that is gone leaves every list, of other homes too, with what lay in it', () => {
  // One entry lies in the folder that goes, one is that folder, and one lies in another folder and
  // must survive.
  const items = [note('in', { card: 'c' }), { id: 'c', type: 'card' }, note('out', { card: 'd' })];
  // The entries belong to home h, but the current home is changed before `gone`. A removal limited
  // to the current home would leave them standing.
  const state = stateAfter(
    ...items.flatMap((item) => [recent.add({ item, homeId }), like(item)]),
    whatsNew.success({ items: items as never, homeId }),
    home.set({ id: 'other' }),
    gone({ id: 'c' }),
  );
  // `toPlain` serves all three, because What's new is read as a collection of the store and the
  // others as plain items.
  const lists = [getRecentlyOpenedItems, getFavoriteItems, whatsNewSelector];
  // As a favourite it stood at 2 behind the two that left, so its `order` has to become 0.
  const left = { id: 'out', card: 'd' };
  expect(lists.map((select) => toPlain<unknown>(select(state, homeId)))).toMatchObject([
    [left],
    [{ ...left, order: 0 }],
    [left],
  ]);
});

test("suggested actions are the home's own, in their order, and a tapped one is found by its task", () => {
  // The third action has the lowest order but another home, so it would come first if the selector
  // did not filter by home.
  const action = (taskId: string, order: number, id = homeId) => ({
    id: taskId,
    taskId,
    order,
    home: { id },
  });
  // Same `taskId` as the first action but a different `id`: matching by `id` would leave the old
  // one unread. Its order of 2 puts it behind b, which has 1.
  const tapped = { ...action('a', 2), id: 'another', read: true };
  const state = stateAfter(
    suggestedActions.success({ actions: [action('a', 2), action('b', 1), action('c', 0, 'other')], homeId }),
    tapSuggestedAction.success({ suggestedAction: tapped }),
  );
  expect(getSuggestedActions(state, homeId)).toEqual([action('b', 1), tapped]);
});

describe('over a restart', () => {
  const [first = '', second = '', third = ''] = Object.keys(IN_APP_MESSAGES);
  // Rehydrates a fresh state with nothing but this slice, as at the start of the app.
  const restored = (quickStart: unknown) =>
    withRehydration(rootReducer)(stateAfter(), { type: REHYDRATE, payload: { quickStart } });
  // Goes through the text form and back, so whatever text cannot hold is lost here as it would be
  // in storage.
  const restarted = async (state: RootState) =>
    restored(await sliceFromText(sliceToTextAtOnce(state.get('quickStart'))));

  test('messages stay read or put away, and a screen that is new gets its own', async () => {
    const read = { ...(IN_APP_MESSAGES[first]?.[0] as InAppMessage), read: 2 };
    // Read twice, but with outdated words. After the restart the count of 2 must remain and the
    // words must be the current ones.
    const older = { ...read, pages: { en: ['What it once said'], sv: [] } };
    const before = stateAfter(
      messages.update({ screen: first, message: older }),
      messages.remove({ screen: second }),
    );
    // Deleting the third screen makes the stored slice look as if that screen did not exist when
    // it was saved. The second was put away, is stored as an empty list, and so must stay `null`.
    const state = await restarted(before.deleteIn(['quickStart', 'view', 'messages', third]));
    expect([first, second, third].map((screen) => getScreenMessage(state, screen))).toEqual([
      read,
      null,
      IN_APP_MESSAGES[third]?.[0],
    ]);
  });

  // A title may be a function, which does not survive as text. Title and icon are therefore put
  // back from the `sortingType` when the entry is joined, and `tasks` is empty because the store
  // has none.
  test('the default task list is still a favourite, with its title and icon', async () => {
    const state = await restarted(stateAfter(like(unsorted)));
    expect(getFavoriteItems(state, homeId)).toEqual([{ ...unsorted, order: 0, tasks: [] }]);
    // The default list is looked up with a null id and its sorting type, and counts for the home
    // it was added in.
    expect([homeId, 'other'].map((home) => isFavorite(state, home, null, 'unsorted'))).toEqual([true, false]);
  });

  // An empty view gets the default size of 5. A stored 0 is a real choice and must not be mistaken
  // for a value that is absent.
  test.each([
    [{}, 5],
    [{ sectionPlatesSize: { h: { recent: 0 } } }, 0],
  ])('a slice that an older version stored, with the view %j, gets what it lacks', (view, size) => {
    const state = restored(fromJS({ data: {}, view }));
    expect(state.getIn(['quickStart', 'data'])).toEqual(stateAfter().getIn(['quickStart', 'data']));
    expect([hasScreenMessage(state, first), getSectionPlatesSize(state, homeId, 'recent')]).toEqual([
      true,
      size,
    ]);
  });

  // Nobody had signed in, so there is no user id to file anything under, and the whole slice,
  // `leftBy` included, must equal a fresh one.
  test.each([DEAUTHENTICATE, DELETE_USER])('nothing is left for the next person after $REQUEST', (family) => {
    const state = stateAfter(like(note('a')), messages.remove({ screen: first }), { type: family.REQUEST });
    expect(state.get('quickStart')).toEqual(stateAfter().get('quickStart'));
  });
});

describe('people who use one device in turn', () => {
  const [screen = ''] = Object.keys(IN_APP_MESSAGES);
  const signIn = (userId: string) => ({ type: AUTHENTICATE.REQUEST, payload: { userId, token: 'secret' } });
  const signOut = { type: DEAUTHENTICATE.REQUEST };
  // The second quick action, which is not at the end by default. Moving it there makes the change
  // visible through `at(-1)`.
  const [, last] = QUICK_ACTIONS;
  // One change to each thing that a person arranges. Recent is cleared first and then given a
  // note, to tell the two apart after signing out: the clearing is kept, the note is not.
  const arrange = [
    messages.remove({ screen }),
    setSectionPlatesSize({ homeId, sectionId: 'recent', size: 9 }),
    toggleHomeImage({ homeId, show: false }),
    setSectionsOrder({ homeId, items: { favourites: 1 } }),
    quickActionsOrder.reorderAll({ homeId, items: [last as QuickAction] }),
    recent.removeAll({ homeId }),
    recent.add({ item: note('secret'), homeId }),
  ];
  const layoutOf = (state: RootState) => [
    hasScreenMessage(state, screen),
    getSectionPlatesSize(state, homeId, 'recent'),
    showHomeImage(state, homeId),
    getSectionsOrder(state, homeId),
    getQuickActions(state, homeId).at(-1)?.id,
    getRecentlyOpenedItems(state, homeId),
  ];
  // Read from a fresh state instead of written out, so the test holds when a default changes.
  const untouched = layoutOf(stateAfter());
  // In the order of `layoutOf`. The closing empty list is the cleared Recent without its note,
  // where an untouched one gives `undefined`.
  const annas = [false, 9, false, { favourites: 1 }, last?.id, []];

  test('each finds the tab as they left it, and nobody that of another', () => {
    const left = [signIn('anna'), ...arrange, signOut];
    expect(layoutOf(stateAfter(...left, signIn('anna')))).toEqual(annas);
    expect(layoutOf(stateAfter(...left, signIn('bo')))).toEqual(untouched);
    // Bo's signing out files his own part beside Anna's and must not replace hers.
    expect(layoutOf(stateAfter(...left, signIn('bo'), signOut, signIn('anna')))).toEqual(annas);
    // Signing in copies from `leftBy` and leaves the entry there. Deleting the user has to remove
    // it, or the next sign-in would bring it all back.
    expect(
      layoutOf(stateAfter(...left, signIn('anna'), { type: DELETE_USER.REQUEST }, signIn('anna'))),
    ).toEqual(untouched);
    // The token and the note's id are the same word, so one search shows that neither stays behind
    // after signing out.
    expect(JSON.stringify(stateAfter(...left))).not.toContain('secret');
  });

  // It knew nobody's messages but those of who had signed out, and not whose the rest was.
  test.each([
    ['is signed in', 'anna', { messages: { [screen]: [] } }, [signOut, signIn('anna')]],
    ['had signed out', null, { messagesOf: { anna: { [screen]: [] } } }, [signIn('anna')]],
  ])('what an older version stored goes over to somebody who %s', (_, userId, view, later) => {
    // Quick actions are stored without an owner. They are given only in the row where `general`
    // names somebody, who then becomes their owner.
    const data = { quickActions: userId ? { [homeId]: [last] } : {} };
    const payload = { general: fromJS({ userId }), quickStart: fromJS({ data, view }) };
    const older = withRehydration(rootReducer)(stateAfter(), { type: REHYDRATE, payload });
    // In the first row signing out files the restored part under anna and signing in fetches it
    // again. In the second her messages wait under `messagesOf` until she signs in.
    const state = later.reduce(rootReducer, older);
    expect(hasScreenMessage(state, screen)).toBe(false);
    // The hidden message comes through in both rows, the moved quick action only where a user id
    // was stored.
    expect(getQuickActions(state, homeId).at(-1)?.id === last?.id).toBe(Boolean(userId));
  });
});
