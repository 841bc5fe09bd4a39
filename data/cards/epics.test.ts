/*
 * Runs `cardsEpic` on canned server answers and checks the requests sent, the actions dispatched
 * and the state that selectors read afterwards. Answers are keyed by the name of the operation: a
 * plain value is the reply, an `Error` is a failure, and a function is called for each request.
 * `start` first fills the store with one home and its folders, so a test describes only what
 * differs from that. Where the order of replies matters, `slowly` holds them back until the test
 * releases them by place. Time is faked, so a delayed step happens only when a test advances the
 * clock.
 */
import { Subject } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { showFailedAlert, showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { logError } from '@/core/errors/report';
import { setOverlays } from '@/core/overlays';
import type { AppAction } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { generalCache, SET_KITCHEN_SLIDER_ID } from '../general/actions';
import { home, homes } from '../homes/actions';
import { getHomeTagsTitlesJS } from '../homes/selectors';
import { actionPions, tipPions } from '../pions/actions';
import type { Card } from '../records';
import {
  allHomeCards,
  cache,
  card,
  cards,
  createCard,
  createTemporaryCardAccess,
  deleteCard,
  moreCards,
  moveCard,
  SET_CURRENT_TAB,
  sortCards,
  toggleAllFoldersTab,
  updateCardCoverPhoto,
  updateCardTags,
  updateCardTagsWithCard,
  updateCardTitle,
  viewCard,
} from './actions';
import { cardsEpic } from './epics';
import { storeNewCard } from './newCard';
import {
  getCardByIdJs,
  getCardDeleted,
  getCardsCacheKey,
  getCardsWithoutSpecial,
  getCardTitleById,
  getCardTitleExistInCard,
  getListedCardIds,
  storedCards,
} from './selectors';
import { getTabQuery } from './tabQuery';

// The alerts are replaced by mocks, but `reasonOr` stays real: an automatic mock would return
// undefined, and a message built with it would lose its text.
jest.mock('@/core/alerts/alerts', () => ({
  ...jest.createMockFromModule<object>('@/core/alerts/alerts'),
  reasonOr: jest.requireActual('@/core/alerts/alerts').reasonOr,
}));
jest.mock('@/core/errors/report');
jest.useFakeTimers();
// Clears recorded calls but keeps the mocks' implementations. Without it, the check further down
// that `showPlainAlert` was not called would see the calls of earlier tests.
afterEach(() => jest.clearAllMocks());

/**
 * The title equals the id, so an expectation can name a folder or a tag by either. A tag is also a
 * folder here: the tag "Room" and the folder "Room" share their id.
 */
const tag = (id: string) => ({ id, title: id });
const folder = (id: string, fields: Partial<Card> = {}): Card => ({ id, title: id, home: 'h', ...fields });
const query = { homeId: 'h', orderBy: 'alphabetical', orderDirection: 'ASC' };
const criteria = getCardsCacheKey(query);
/**
 * "Room" is both a tag of the home and a folder, "a" carries that tag, and "b" has none. "Item" is
 * a tag without a stored folder. The list is kept in the order Room, a, b, which later
 * expectations count on.
 */
const inHome = [
  homes.success({ homes: [{ id: 'h', tags: [tag('Room'), tag('Item')] }] }),
  home.set({ id: 'h' }),
  cards.success({
    cards: { items: [folder('Room'), folder('a', { tags: [tag('Room')] }), folder('b')] },
    criteria,
    query,
  }),
];
/**
 * The actions in `before` run after the common ones. Neither group shows up in `app.actions`,
 * which begins with the first action that a test dispatches itself.
 */
const start = (answers: Record<string, unknown>, before: AppAction[] = []) =>
  startEpics(cardsEpic, answers, [...inHome, ...before]);

/** A server that answers each question when the test says so. */
const slowly = () => {
  const answers: Subject<unknown>[] = [];
  // `push` returns the new length, so length minus one is the place of the Subject just added: the
  // first request gets place 0, the second place 1. Two requests of the same operation can thus be
  // answered separately.
  const ask = () => answers[answers.push(new Subject()) - 1];
  const answer = (place: number, data: unknown) => {
    // An error ends the stream by itself, so nothing may follow it; a value needs `complete` as
    // well. A place that was never asked for is skipped silently, and then only the test's
    // expectations reveal it.
    if (data instanceof Error) return answers[place]?.error(data);
    answers[place]?.next(data);
    answers[place]?.complete();
  };
  return { ask, answer };
};

test('after the last page, a folder that no page has brought is asked for by itself', () => {
  const asked = jest.fn(() => ({ card: null }));
  const pages = [
    { items: [folder('a')], hasNextPage: true },
    { items: [folder('c')], hasNextPage: false },
  ];
  const app = start({ Cards: () => ({ cards: pages.shift() }), Card: asked });
  app.dispatch(cards.fetch(query));
  app.dispatch(moreCards.fetch({ ...query, offset: 1 }));
  // The stored list was Room, a, b. The pages bring a and then c, so Room and b are left over.
  // They are asked for only after the second page, because the first one said that more would
  // follow.
  expect(asked.mock.calls).toEqual([[{ id: 'Room' }], [{ id: 'b' }]]);
});

test('a folder that is missing on the only page is asked for by itself: a tile may still show it', () => {
  const asked = jest.fn(() => ({ card: null }));
  const app = start({
    Cards: { cards: { items: [folder('a'), folder('b')], hasNextPage: false } },
    Card: asked,
  });
  app.dispatch(cards.fetch(query));
  // The single page is also the last one. It brings a and b, which leaves only Room to ask for.
  expect(asked.mock.calls).toEqual([[{ id: 'Room' }]]);
});

test('a late first page drops the folders that have gone, but not one that was made since', () => {
  const server = slowly();
  const app = start({ Cards: server.ask });
  app.dispatch(cards.fetch(query));
  // This happens while the first page is still under way. Room and a were listed when the page was
  // asked for and are missing from the answer, so they go; "new" was not listed then, so its
  // absence proves nothing and it stays behind b.
  app.dispatch(cache.addCard({ createdCard: folder('new'), criteria, addToListEnd: true }));
  server.answer(0, { cards: { items: [folder('b')], hasNextPage: false } });
  expect(getListedCardIds(app.state(), query).toArray()).toEqual(['b', 'new']);
});

test('another sorting fetches the first page of its list', () => {
  const app = start({ Cards: { cards: { items: [folder('c')] } } });
  app.dispatch(sortCards({ homeId: 'h', orderBy: 'viewed' }));
  // Direction, limit and offset were not given to `sortCards`; they are the defaults of
  // `cards.fetch`. `toEqual` ignores undefined properties, so tags and filter need no mention.
  const sent = {
    homeId: 'h',
    orderBy: 'viewed',
    orderDirection: 'ASC',
    limit: 20,
    offset: 0,
    untagged: false,
  };
  expect(app.requests).toEqual([{ name: 'Cards', variables: sent }]);
  expect(getCardsWithoutSpecial(app.state(), sent).toJS()).toEqual([folder('c')]);
});

const missing = { error: expect.any(Error) };
// Each row holds an operation, its trigger and all that may follow. An empty outcome means that
// nothing at all is dispatched after the trigger, neither success nor error.
test.each([
  ['Cards', cards.fetch(query), [cards.error(missing)]],
  ['Card', card.fetch({ id: 'a' }), [card.error({ error: null })]],
  ['AllHomeCards', allHomeCards.fetch({ homeId: 'h' }), []],
  [
    'CreateCard',
    createCard.fetch({ home: 'h' }),
    [createCard.error({ error: new Error('Card not created on server') })],
  ],
  [
    'UpdateCard',
    updateCardTags.fetch({ id: 'a', tags: [] }),
    [updateCardTags.error({ ...missing, id: 'a' })],
  ],
  [
    'UpdateCard',
    updateCardTagsWithCard.fetch({ id: 'a', tags: [] }),
    [updateCardTagsWithCard.error(missing)],
  ],
  [
    'CardSetCoverPhoto',
    updateCardCoverPhoto.fetch({ id: 'a', image: 'i' }),
    [updateCardCoverPhoto.error({ ...missing, id: 'a' })],
  ],
  ['moveCardsToHome', moveCard.fetch({ cardId: 'a', newHomeId: 'flat', oldHomeId: 'h' }), []],
])('an answer to %s without its record is no success', (operation, trigger, outcome) => {
  const app = start({ [operation]: {} });
  app.dispatch(trigger);
  // The whole list is compared, so a success, or a change of the cache slipping in beside the
  // error, fails the test too.
  expect(app.actions).toEqual([trigger, ...outcome]);
});

test('a view is told a moment later', () => {
  const app = start({ CardView: {} });
  app.dispatch(viewCard.fetch({ id: 'a', homeId: 'h' }));
  jest.advanceTimersByTime(299);
  expect(app.requests).toEqual([]);
  jest.advanceTimersByTime(1);
  // An empty answer is enough for success here, unlike the operations above: the ids come from the
  // trigger, not from the reply.
  expect(app.actions.at(-1)).toEqual(viewCard.success({ id: 'a', homeId: 'h' }));
});

describe('a new folder', () => {
  // Drops the trigger from the result, so place 0 is the first action that the epic itself has
  // sent.
  const create = (createdCard: Card, trigger: AppAction, before: AppAction[] = []) => {
    const app = start({ CreateCard: { card: createdCard } }, before);
    app.dispatch(trigger);
    return app.actions.slice(1);
  };

  test('is stored, gets its tiles and tips, and then tells who asked for it', () => {
    const createdCard = folder('c', { tags: [] });
    const happened = create(createdCard, createCard.fetch({ home: 'h', title: 'c' }, criteria, 'mine'));
    expect(happened[0]).toEqual(cache.addCard({ createdCard, criteria, addToListEnd: false }));
    // The success comes last: by the time a screen recognises its request id "mine", the folder is
    // stored and its tiles and tips have been asked for.
    expect(happened.slice(-4)).toEqual([
      toggleAllFoldersTab({ homeId: 'h', visible: true }),
      actionPions.fetch({ card: 'c' }),
      tipPions.fetch({ card: 'c' }),
      createCard.success({ createdCard, requestId: 'mine' }),
    ]);
  });

  test('from the suggestion "Kitchen" starts its guide instead', () => {
    const createdCard = folder('Kitchen', { tags: [tag('Room')] });
    expect(
      create(createdCard, createCard.fetch({ home: 'h', createdFromSuggestion: true })).slice(-2),
    ).toEqual([
      requestAction(SET_KITCHEN_SLIDER_ID)({ kitchenId: 'Kitchen' }),
      createCard.success({ createdCard }),
    ]);
  });

  test('shows among all folders and those of its tags, also when a task or a receipt has made it', () => {
    // The queries for the two tags and for all folders depend on the state, so a first app is
    // started only to work them out. The second app then begins with those three lists, empty.
    const queries = ['Room', 'Item', undefined].map((tagTitle) =>
      getTabQuery(start({}).state(), { homeId: 'h', tagTitle }),
    );
    const fetched = queries.map((asked) =>
      cards.success({ cards: { items: [] }, criteria: getCardsCacheKey(asked), query: asked }),
    );
    const app = start({}, fetched);
    // Called directly, without a CREATE_CARD action, as code outside this epic would do. The app
    // has to be running before, since its state is read afterwards.
    storeNewCard(folder('c', { tags: [tag('Room')] }));
    expect(queries.map((asked) => getListedCardIds(app.state(), asked).toArray())).toEqual([
      ['c'],
      [],
      ['c'],
    ]);
  });

  test.each([
    ['with the tag of the tab in view', { tags: [tag('Room')] }, 'rooms', 'rooms'],
    ['with another tag', { tags: [tag('Item')] }, 'rooms', null],
    ['while the recent ones are in view', {}, 'by recent', 'by recent'],
    ['without a title', { title: '', tags: [tag('Room')] }, 'rooms', null],
  ])('%s joins the right list', (_, fields, inView, expected) => {
    // The trigger carries no criteria, so the tab in view has to supply them. A folder tagged Item
    // does not fit a tab for Room and gets null, and so does one without a title, although its tag
    // matches.
    const tab = requestAction(SET_CURRENT_TAB)({
      id: 'Room',
      tags: [{ id: null, title: 'Room' }],
      criteria: inView,
    });
    expect(create(folder('c', fields), createCard.fetch({ home: 'h' }), [tab])[0]?.payload.criteria).toBe(
      expected,
    );
  });
});

describe('renaming', () => {
  const rename = (cardId: string, title: string) =>
    updateCardTitle.fetch({ cardId, title, criteria, viewSelector: query });

  test('shows at once; the tab and the list follow two seconds after the answer', () => {
    const server = slowly();
    const app = start({ UpdateCard: server.ask });
    app.dispatch(rename('Room', 'space'));
    expect(getCardTitleById(app.state(), 'Room')).toBe('space');
    server.answer(0, { card: folder('Room', { title: 'space' }) });
    jest.advanceTimersByTime(1999);
    expect(getHomeTagsTitlesJS(app.state())).toEqual(['Room', 'Item']);
    jest.advanceTimersByTime(1);
    expect(getHomeTagsTitlesJS(app.state())).toEqual(['space', 'Item']);
    // The ids do not change, only the order: by title the list is now a, b, space, so Room moves
    // from first to last.
    expect(storedCards(app.state()).get(criteria)?.get('allIds').toJS()).toEqual(['a', 'b', 'Room']);
  });

  test('to a title that is taken is undone, also when another folder was renamed meanwhile', () => {
    const server = slowly();
    const app = start({ UpdateCard: server.ask });
    app.dispatch(rename('a', 'Room'));
    app.dispatch(rename('b', 'Roof'));
    // Only the first rename is refused. Folder a returns to its old title, while b keeps "Roof",
    // as its own request is still open. The id in the details leads to the title of the folder
    // that is in the way.
    server.answer(0, new HttpError('409', 409, { errors: [{ details: { existingCardId: 'Room' } }] }));
    expect(['a', 'b'].map((id) => getCardTitleById(app.state(), id))).toEqual(['a', 'Roof']);
    expect(getCardTitleExistInCard(app.state())).toBe('Room');
  });

  test('that fails leaves the title that another member has given since', () => {
    const server = slowly();
    const app = start({ UpdateCard: server.ask });
    app.dispatch(rename('a', 'Room'));
    // The title goes from "a" to "Room" and then, by a fetch, to "Porch". Undoing applies only
    // while the title is still the one that the rename had set, so "Porch" stays.
    app.dispatch(card.success({ card: folder('a', { title: 'Porch' }) }));
    server.answer(0, new HttpError('409', 409));
    expect(getCardTitleById(app.state(), 'a')).toBe('Porch');
  });

  test('a folder that the server does not have yet only asks for patience', () => {
    const app = start({});
    // The cast gets a null id past the type check, to stand for a folder that has no id yet.
    app.dispatch(rename(null as never, 'Roof'));
    expect(app.requests).toEqual([]);
    expect(showPlainAlert).toHaveBeenCalledWith({
      title: '',
      message: 'Please hold on while checking with the server',
    });
    expect(logError).toHaveBeenCalledWith('[Card:notCreatedOrNull]', expect.any(Error), expect.anything());
  });
});

test('a tag that is new is a folder of its own, and is fetched', () => {
  const updateCard = folder('a', { tags: [tag('Room'), tag('Roof')] });
  const app = start({ UpdateCard: { updateCard }, Card: { card: folder('Roof') } });
  app.dispatch(updateCardTags.fetch({ id: 'a', tags: [tag('Room'), { title: 'Roof' }] }));
  // The first request is the tag update itself. Its answer gives the new tag an id, and that id is
  // also the folder's. Room is stored already and is not fetched again.
  expect(app.requests.slice(1)).toEqual([{ name: 'Card', variables: { id: 'Roof' } }]);
  expect(getListedCardIds(app.state(), query).toArray()).toContain('Roof');
});

test('two tags added in a row both stay', () => {
  const server = slowly();
  const app = start({ UpdateCard: server.ask });
  for (const title of ['Roof', 'Wood'])
    app.dispatch(updateCardTagsWithCard.fetch({ id: 'b', tags: [tag(title)] }));
  // Whatever the folder has by then stays, as the server is told that nothing of it was known.
  expect(app.requests.map(({ variables }) => variables)).toEqual([
    { id: 'b', tags: [tag('Roof')], knownTags: [] },
    { id: 'b', tags: [tag('Wood')], knownTags: [] },
  ]);
  server.answer(0, { updateCard: { id: 'b', tags: [tag('Roof')] } });
  // Each request names only its own tag, but each answer holds the full list, which replaces the
  // stored one. The second answer therefore has to contain both.
  server.answer(1, { updateCard: { id: 'b', tags: [tag('Roof'), tag('Wood')] } });
  expect(getCardByIdJs(app.state(), 'b')?.tags).toEqual([tag('Roof'), tag('Wood')]);
});

describe('deleting', () => {
  const remove = (id: string) => deleteCard.fetch({ id, title: id, home: 'h' });

  test.each([
    ['is confirmed', { home: { id: 'h' } }],
    ['was done by somebody else already', new HttpError('404', 404)],
  ])('takes the folder away at once, and from the activity when it %s', (_, answer) => {
    // A 404 counts as success, since the folder is gone either way. Both answers must lead to the
    // same four actions in the same order.
    const server = slowly();
    const app = start({ DeleteCard: server.ask });
    app.dispatch(remove('a'));
    server.answer(0, answer);
    expect(app.actions.slice(1)).toEqual([
      deleteCard.success({ id: 'a' }),
      cache.deleteCard({ id: 'a' }),
      generalCache.deleteCard({ id: 'a' }),
      generalCache.clearTimelinesByDeletedCard({ cardId: 'a', homeId: 'h' }),
    ]);
  });

  test('that fails brings the folder back everywhere and says so, whatever was deleted meanwhile', () => {
    const server = slowly();
    const app = start({ DeleteCard: server.ask });
    app.dispatch(remove('Room'));
    app.dispatch(remove('b'));
    server.answer(0, new HttpError('The server could not be reached'));
    // Room returns to its old first place, while b, whose deletion is still open, stays out.
    // Putting back a copy of the whole list would wrongly revive b.
    expect(storedCards(app.state()).get(criteria)?.get('allIds').toJS()).toEqual(['Room', 'a']);
    expect(getCardByIdJs(app.state(), 'a')?.tags).toEqual([tag('Room')]);
    expect(getHomeTagsTitlesJS(app.state())).toEqual(['Room', 'Item']);
    expect(getCardDeleted(app.state())).toBe(false);
    expect(showPlainAlert).toHaveBeenCalledWith({ message: expect.stringContaining('could not be deleted') });
  });

  test('and renaming that both fail bring the folder back as it was before them', () => {
    const server = slowly();
    const app = start({ UpdateCard: server.ask, DeleteCard: server.ask });
    app.dispatch(updateCardTitle.fetch({ cardId: 'a', title: 'Room', criteria, viewSelector: query }));
    app.dispatch(remove('a'));
    // The rename fails first, while the folder is already gone from the store. When the deletion
    // fails too, the folder must come back as "a", not with the title "Room" that it had when it
    // was removed.
    for (const place of [0, 1]) server.answer(place, new HttpError('Refused', 403));
    expect(getCardByIdJs(app.state(), 'a')).toEqual(folder('a', { tags: [tag('Room')] }));
  });

  // Neither answer is an error, yet neither holds a home, so the folder is restored, but without
  // an alert of its own.
  test.each([[undefined], [null]])(
    'whose failure has been shown (%s) brings it back without a second word',
    (answer) => {
      const app = start({ DeleteCard: answer });
      app.dispatch(remove('b'));
      expect(getCardByIdJs(app.state(), 'b')).toEqual(folder('b'));
      expect(showPlainAlert).not.toHaveBeenCalled();
    },
  );
});

test('a moved folder leaves its old home, which is fetched again', () => {
  const shown = jest.fn();
  setOverlays(shown);
  const app = start({ moveCardsToHome: { moveCardsToHome: [{ id: 'a' }] } });
  app.dispatch(moveCard.fetch({ cardId: 'a', newHomeId: 'flat', oldHomeId: 'h' }));
  expect(app.requests[0]?.variables).toEqual({ ids: ['a'], home: 'flat' });
  expect(getCardByIdJs(app.state(), 'a')).toBeNull();
  // The home that is fetched is the old one, not the one moved to. Its place among the other
  // actions is not fixed by this check.
  expect(app.actions).toContainEqual(home.fetch({ id: 'h' }));
  expect(shown).toHaveBeenCalledWith('cardMoved');
});

test.each([
  ['moveCardsToHome', moveCard.fetch({ cardId: 'a', newHomeId: 'flat', oldHomeId: 'h' }), showNotSavedAlert],
  [
    'createTemporaryCardAccess',
    createTemporaryCardAccess.fetch({ cardId: 'a', entries: { pions: { all: true, ids: [] } } }),
    showFailedAlert,
  ],
])('a refused %s is told, as its screen has been left', (operation, trigger, alert) => {
  const error = new Error('Refused');
  start({ [operation]: error }).dispatch(trigger);
  expect(alert).toHaveBeenCalledWith(error);
});

// The page holds a and c, and more follow. "Ant" sorts between them, so its place is certain.
// "Zinc" comes after c and may belong behind folders not loaded yet, so it is left out. In a list
// by "viewed" the title says nothing about the place.
test.each([
  ['alphabetical', 'Ant', ['a', 'new', 'c']],
  ['alphabetical', 'Zinc', ['a', 'c']],
  ['viewed', 'Ant', ['a', 'c']],
])(
  'in a %s list with more pages, a fetched "%s" stands only where it surely belongs',
  (orderBy, title, ids) => {
    const asked = { ...query, orderBy, orderDirection: 'ASC', tags: ['Room: old'] };
    const key = getCardsCacheKey(asked);
    const page = { items: [folder('a'), folder('c')], hasNextPage: true };
    // The fetched folder carries the tag that the list asks for, so only its position can keep it
    // out.
    const app = start({ Card: { card: folder('new', { title, tags: [tag('Room: old')] }) } }, [
      cards.success({ cards: page, criteria: key, query: asked }),
    ]);
    app.dispatch(card.fetch({ id: 'new' }));
    expect(storedCards(app.state()).get(key)?.get('allIds').toJS()).toEqual(ids);
  },
);
