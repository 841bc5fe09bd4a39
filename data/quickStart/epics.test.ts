/*
 * Runs the Start tab's epics together with the store on canned answers and checks what ends up in
 * Recent, What's new, Favourites and the suggested actions. `started` builds an app with one home,
 * one folder, one item and one task list, then a test dispatches its trigger. The results are read
 * through the selectors, or from the requests and actions that the app has recorded. Answers are
 * given by the name of the document they belong to.
 */
import { Subject } from 'rxjs';
import { line } from '@/core/request/line';
import type { AppAction } from '@/core/store/types';
import { startEpics } from '@/tools/jest/epics';
import { allHomeCards, cache, card, createCard, updateCardTitle, uploadVideo } from '../cards/actions';
import { generalCache } from '../general/actions';
import { home, homes } from '../homes/actions';
import { cardlessPions, cardlessPionsCache, shortcuts } from '../information/actions';
import { getPionTypesCounters } from '../pionHelpers';
import { deletePion, updatePion } from '../pions/actions';
import type { Pion, Task } from '../records';
import * as tasks from '../tasks/actions';
import { TASKS_LISTS } from '../tasks/perspectives';
import {
  addHomeFavorite,
  favorites,
  homeFavorites,
  recent,
  removeHomeFavorite,
  removeWhatsNew,
  reorderFavorites,
  suggestedActions,
  tapSuggestedAction,
  whatsNew,
} from './actions';
import { quickStartEpic } from './epics';
import type { StartItem } from './records';
import { getFavoriteItems, getRecentlyOpenedItems, getSuggestedActions, getWhatsNewItems } from './selectors';

const homeId = 'h';
/**
 * Lists, tasks and suggested actions hold their home as a record, while the pions made by `note`
 * hold only its id. Both shapes have to lead to the same home.
 */
const inHome = { home: { id: homeId, title: 'Villa' } };
/**
 * Confirmed and read by default, since Recent refuses an item that is not. A row that tests such a
 * refusal overrides just the one field.
 */
const note = (id: string, fields: Partial<Pion> = {}): Pion => ({
  id,
  title: id,
  type: 'note',
  home: homeId,
  confirmed: true,
  read: true,
  ...fields,
});
/**
 * This item is stored inside its folder `cellar` too, so deleting the folder has to take it along.
 */
const paint = note('paint', { card: 'cellar' });
const cellar = { id: 'cellar', title: 'cellar', home: homeId, pions: [paint] };
const chores = { id: 'chores', title: 'chores', ...inHome, tasks: [] };
/**
 * The default list has no id. It is known by its `sortingType` and its home.
 */
const unsorted = { ...TASKS_LISTS.unsorted, type: 'TasksList', ...inHome };
/**
 * With null the task belongs to the default list, with an id to the list of that id.
 */
const task = (tasksList: string | null): Task => ({ id: 't', title: 'Sweep', tasksList, ...inHome });

/**
 * The home must be stored and current before folders and lists come in. What is passed in `before`
 * only fills the state: it causes no request and does not show in `app.actions`, so a test sees
 * just what its own dispatches bring about.
 */
const started = (answers = {}, ...before: AppAction[]) =>
  startEpics(quickStartEpic, answers, [
    homes.success({ homes: [{ id: homeId }] }),
    home.set({ id: homeId }),
    allHomeCards.success({ cards: [cellar] }),
    tasks.tasksLists.success({ tasksLists: [chores] }),
    ...before,
  ]);
const like = (item: StartItem) => favorites.add({ item, homeId });
/**
 * A home that has no such list yet counts as one with an empty list.
 */
const ids = (items: StartItem[] = []) => items.map(({ id }) => id);

// biome-ignore format: one row a case
test.each<[string, AppAction, string[]]>([
  ['a new item', cache.addCardPion({ createdPion: note('new', { card: 'cellar' }) }), ['new']],
  ['not one that the server made', cache.addCardPion({ createdPion: note('new', { autoCreated: true }) }), []],
  ['not an unread one', cache.addCardPion({ createdPion: note('new', { read: false }) }), []],
  ['not a tip', cache.addCardPion({ createdPion: note('new', { type: 'tip' }) }), []],
  ['a changed item, whoever made it', cache.updateCardPion({ updatedPion: { ...paint, autoCreated: true } }), ['paint']],
  ['not an unconfirmed one', updatePion.success({ updatedPion: { ...paint, confirmed: false } }), []],
  ['an item that got a file', uploadVideo.success({ cardId: 'cellar', pionId: 'paint', video: { path: 'leak.mp4' }, file: { id: 'f' } }), ['paint']],
  ['a new folder', createCard.success({ createdCard: { id: 'attic', home: homeId } }), ['attic']],
  ['an opened folder', card.success({ card: cellar, addToRecent: true }), ['cellar']],
  ['not one that was only fetched', card.success({ card: cellar }), []],
  ['a changed folder', cache.updateCurrentCard({ updatedCard: { id: 'cellar', title: 'Basement' } }), ['cellar']],
  ['a folder with a new title', updateCardTitle.fetch({ cardId: 'cellar', title: 'Basement' }), ['cellar']],
  ['not one that is not stored', cache.updateCurrentCard({ updatedCard: { id: 'attic' } }), []],
  ['a changed list', tasks.updateTasksList.success({ tasksList: chores }), ['chores']],
  ['the list of a changed task', tasks.updateTask.success({ task: task('chores') }), ['chores']],
  ['a list that was cleared', tasks.removeCompletedTasks.success({ tasks: [], tasksListId: 'chores', homeId }), ['chores']],
  ['not a list that is not stored', tasks.updateTask.success({ task: task('gone') }), []],
])('Recent takes %s', (_, trigger, expected) => {
  // Recent starts empty here, so the expected ids are exactly what the trigger has put there.
  const app = started();
  app.dispatch(trigger);
  expect(ids(getRecentlyOpenedItems(app.state(), homeId))).toEqual(expected);
});

test('favourites follow their item, read or not, their folder, their list and the default list', () => {
  // The folder and the list are liked without a title or a `type`. Both must therefore come from
  // elsewhere in the result: the title from the stored original, the `type` from the stamp that
  // entries get.
  const liked = [note('loose'), { id: 'cellar', __typename: 'Card' }, { id: 'chores' }, unsorted];
  const app = started(
    {},
    ...liked.map(like),
    tasks.fetchTasksActions.success({ tasks: [task(null)], homeId, crowListId: null }),
  );
  // Recent would refuse this item for being unread, but a favourite is there already and must
  // still show its new title.
  app.dispatch(updatePion.success({ updatedPion: note('loose', { title: 'Bill', read: false }) }));
  app.dispatch(cache.updateCurrentCard({ updatedCard: { id: 'cellar', title: 'Basement' } }));
  app.dispatch(tasks.updateTask.success({ task: task('chores') }));
  app.dispatch(tasks.updateTask.success({ task: task(null) }));
  expect(getFavoriteItems(app.state(), homeId)).toMatchObject([
    { title: 'Bill' },
    { title: 'Basement', type: 'card' },
    { title: 'chores', type: 'TasksList' },
    { sortingType: 'unsorted', tasks: [{ title: 'Sweep' }] },
  ]);
  // The favourites changed on the device alone. Following an item must not tell the server that it
  // was liked again.
  expect(app.requests).toEqual([]);
});

test('the items that Recent shows are asked for once a start, and again after a gap', () => {
  const loose = note('loose');
  // The answer may be empty, because it is the arrival of favourites that sets off the refresh,
  // while the entries looked at come from Recent here.
  const app = started(
    { Favorites: { favorites: { items: [] } } },
    cardlessPions.success({ pions: [loose], homeId }),
    ...[paint, loose].map((item) => recent.add({ item, homeId })),
  );
  const visit = () => app.dispatch(homeFavorites.fetch({ homeId }));
  // `paint` lies in `cellar`, so that folder is asked for. `loose` lies in none, so the home's
  // unsorted items are. No entry is a task list, so no lists are expected.
  const questions = [card.fetch({ id: 'cellar' }), cardlessPions.fetch({ homeId })];
  // Only these two types are kept, since each visit also records the fetch of the favourites and
  // its success.
  const asked = () => app.actions.filter(({ type }) => questions.some((question) => question.type === type));
  visit();
  visit();
  expect(asked()).toEqual(questions);
  // This forgets which homes were refreshed. The second visit added nothing to the first two
  // questions, but the third asks both again, which makes four.
  app.dispatch(line.outdated());
  visit();
  expect(asked()).toEqual([...questions, ...questions]);
});

describe('what is gone', () => {
  // One of each kind: an item in a folder, an item in none, the folder itself and a task list.
  const all = [paint, note('loose'), { id: 'cellar', type: 'card' }, { id: 'chores', type: 'TasksList' }];
  // Every item is put in all three lists, so a row can tell for each list on its own what goes and
  // what stays.
  const everywhere = [
    ...all.flatMap((item) => [recent.add({ item, homeId }), like(item)]),
    whatsNew.success({ items: all, homeId }),
  ];
  // The ids come in the order of `all`, whatever the list's own order. That is why a row expects
  // `paint` before `cellar`.
  const missingFrom = (items?: StartItem[]) => ids(all).filter((id) => !ids(items).includes(id));

  // biome-ignore format: one row a case
  test.each<[string, AppAction, recent: string[], whatsNew: string[], favourites: string[]]>([
    ['an item, before the server answers', deletePion.fetch({ id: 'paint', cardId: 'cellar', type: 'note' }), ['paint'], ['paint'], ['paint']],
    ['a to-do, before the server answers', deletePion.fetch({ id: 'paint', cardId: 'cellar', type: 'action' }), ['paint'], [], ['paint']],
    ['a to-do that another request has deleted', deletePion.success({ id: 'paint' }), ['paint'], ['paint'], ['paint']],
    ['items that were all seen', cache.updateCardPionsViewStatus({ type: 'new', ids: ['paint', 'loose'] }), [], ['paint', 'loose'], []],
    ['an unsorted item', cardlessPionsCache.deletePion({ id: 'loose', homeId }), ['loose'], ['loose'], ['loose']],
    ['an item that was put into a folder stays a favourite', cardlessPionsCache.deletePion({ id: 'paint', homeId }), ['paint'], ['paint'], []],
    ['a list', tasks.deleteTasksList.success({ id: 'chores' }), ['chores'], ['chores'], ['chores']],
    ['a folder', cache.deleteCard({ id: 'cellar' }), ['paint', 'cellar'], [], ['cellar']],
    ['a folder that the server has deleted', generalCache.deleteCard({ id: 'cellar' }), [], ['paint', 'cellar'], []],
    ['an item that was seen', cache.updateCardPionViewStatus({ cardId: 'cellar', pionId: 'paint' }), [], ['paint'], []],
    ['what is in no list', deletePion.fetch({ id: 'stranger', type: 'note' }), [], [], []],
  ])('%s', (_, trigger, ...gone) => {
    const app = started({}, ...everywhere);
    app.dispatch(trigger);
    // The selectors stand in the order of the row's last three columns: Recent, What's new,
    // Favourites.
    const lists = [getRecentlyOpenedItems, getWhatsNewItems, getFavoriteItems].map((select) => select(app.state(), homeId));
    expect(lists.map(missingFrom)).toEqual(gone);
    // A folder may have been moved to another home, where it is still a favourite. A deleted item is none any more.
    const told = gone[2].filter((id) => !['cellar', 'paint'].includes(id));
    // Deleting `chores` leaves `told` with that one id and so expects one request. Deleting
    // `cellar` leaves it empty, and as `toMatchObject` compares the lengths of arrays, that means
    // no request at all.
    expect(app.requests).toMatchObject(told.map((objectId) => ({ name: 'DeleteFromFavorites', variables: { objectId } })));
  });
});

test('the server hears of no favourite without an id of its own, until a list has got one', () => {
  // A list made on the device has a local id until the server answers with a real one.
  const draft = { ...chores, id: 'LocalID-1', type: 'TasksList' };
  const app = started({}, tasks.taskListPlaceholder.add({ tasksList: draft }));
  app.dispatch(like(unsorted));
  app.dispatch(like(draft));
  // Two of these four have no id that the server knows, so only `cellar` and `paint` may be sent,
  // in the order they have here.
  app.dispatch(
    favorites.reorderAll({ items: [draft, { id: 'cellar', __typename: 'Card' }, unsorted, paint], homeId }),
  );
  app.dispatch(favorites.remove({ id: null, sortingType: 'unsorted', homeId }));
  // `localId` ties the saved list to its draft. Only now can the like from before be sent, under
  // the id `saved`.
  app.dispatch(tasks.createTasksList.success({ tasksList: { ...chores, id: 'saved' }, localId: draft.id }));

  // Two requests in all: none for either like at the time it was made, and none for the removal of
  // the default list.
  expect(app.requests.map(({ variables }) => variables)).toEqual([
    {
      homeId,
      reorderData: [
        { id: 'cellar', type: 'card' },
        { id: 'paint', type: 'pion' },
      ],
    },
    { objectId: 'saved', objectType: 'crowList' },
  ]);
  // The draft stood first, but the saved list comes last, as a favourite that is added goes to the
  // end.
  expect(ids(getFavoriteItems(app.state(), homeId))).toEqual(['cellar', 'paint', 'saved']);
});

describe('answers', () => {
  const error = new Error('offline');
  // The payload of a failure where the server did answer, but without the record that was needed.
  // What's new has a message of its own for that.
  const lacking = (message = 'Null response') => ({ error: new Error(message) });
  const seen = { ids: ['paint'], homeId };

  // biome-ignore format: one row a case
  test.each<[AppAction, object, AppAction[]]>([
    [whatsNew.fetch({ homeId }), { NewContentByHome: { newContentByHome: { items: [] } } },
      [whatsNew.success({ items: [], homeId }), shortcuts.set({ shortcutTags: getPionTypesCounters([]), homeId })]],
    [whatsNew.fetch({ homeId }), { NewContentByHome: { newContentByHome: {} } }, [whatsNew.error(lacking('invalid data'))]],
    [removeWhatsNew.fetch(seen), { PionsView: { pionsView: null } }, [removeWhatsNew.success(seen)]],
    [removeWhatsNew.fetch(seen), { PionsView: error }, [removeWhatsNew.error({ error })]],
    [like(paint), { AddToFavorites: error }, [addHomeFavorite.error({ error })]],
    [favorites.remove({ id: 'paint', homeId }), { DeleteFromFavorites: error }, [removeHomeFavorite.error({ error })]],
    [favorites.reorderAll({ items: [paint], homeId }), { ReorderFavorites: null }, [reorderFavorites.error(lacking())]],
    [homeFavorites.fetch({ homeId }), { Favorites: {} }, [homeFavorites.error(lacking())]],
    [suggestedActions.fetch({ homeId }), { SuggestedActions: {} }, [suggestedActions.error(lacking())]],
    [tapSuggestedAction.fetch({ suggestedAction: { id: 'a' } }), { SuggestedActionTap: {} }, [tapSuggestedAction.error(lacking())]],
  ])('$type, row %#', (trigger, answers, emitted) => {
    const app = started(answers);
    app.dispatch(trigger);
    // The first action is the trigger itself. The comparison is exact, so a failed like, for
    // example, may emit its error and nothing that takes the like back.
    expect(app.actions.slice(1)).toEqual(emitted);
  });

  test('of two questions for suggested actions only the later one counts', () => {
    // Subjects let the test choose when each answer comes, here in the reverse order of the
    // questions.
    const answers = [new Subject(), new Subject()];
    const waiting = [...answers];
    // Each request takes the next subject: the first question waits for `answers[0]`, the second
    // for `answers[1]`.
    const app = started({ SuggestedActions: () => waiting.shift() });
    app.dispatch(suggestedActions.fetch({ homeId }));
    app.dispatch(suggestedActions.fetch({ homeId }));
    answers[1]?.next({ suggestedActions: [{ id: 'later', ...inHome }] });
    // If this late answer counted, it would replace the whole list and `earlier` would be left.
    // Both actions need their home, because the reducer drops those of any other.
    answers[0]?.next({ suggestedActions: [{ id: 'earlier', ...inHome }] });
    expect(getSuggestedActions(app.state(), homeId)).toMatchObject([{ id: 'later' }]);
  });
});
