/*
 * Tests every kind of tile through the table that rows draw from: its caption, what a press opens,
 * and what happens when fields are missing. show puts the item into a fresh store and draws its
 * tile, pressTile presses it, and opened reads where the mocked navigation was sent. The later
 * groups follow longer paths, such as filing an inbox item or deleting a film, by watching the
 * store and playing the server's answer.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { act } from 'react';
import { showCancelUploadAlert, showNotSavedAlert } from '@/core/alerts/alerts';
import { openLink } from '@/core/links';
import { client } from '@/core/request/client';
import { getState } from '@/core/store/storeRef';
import { uploadVideo } from '@/data/cards/actions';
import { home } from '@/data/homes/actions';
import { deletePion, updatePion } from '@/data/pions/actions';
import { whatsNew } from '@/data/quickStart/actions';
import { getRecentlyOpenedItems, getWhatsNewItems } from '@/data/quickStart/selectors';
import { getSquarePlatePionType } from '@/data/tiles';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { SquarePlateComponentsByType } from './componentTable';
import type { SquarePlateProps, TileRecord } from './frame/types';
import { getEventDuration } from './kinds/TimelineSquarePlate';

// Only openLink is replaced; the checks and host names of addresses stay real, as the tiles depend
// on them.
jest.mock('@/core/links', () => ({ ...jest.requireActual('@/core/links'), openLink: jest.fn() }));
// The alerts become empty mocks, so a callback given to one runs only if a test calls it.
jest.mock('@/core/alerts/alerts');

/** An item with the fields of its kind. */
type Item = TileRecord & Record<string, unknown>;

const createdAt = '2021-03-03T12:00:00.000Z';
const kitchen = { home: 'h', card: 'c', cardInfo: { id: 'c', title: 'Kitchen' }, createdAt };
/**
 * It has a home but no card, and came by e-mail: this is what the inbox tests start from.
 */
const mailed: Item = { id: 'p', type: 'note', home: 'h', title: 'Offer', source: 'email', createdAt };
const navigation = { navigate: jest.fn(), push: jest.fn() };

beforeEach(() => {
  // Captions and event dates depend on today, so the day is fixed. From 3 March 2021 it is just
  // under ten months, which is read as "10 months ago".
  jest.useFakeTimers({ now: new Date(2022, 0, 1) });
  // The navigation mocks are shared by all tests; without this, opened would find the calls of an
  // earlier one.
  jest.clearAllMocks();
  jest.spyOn(client, 'mutate').mockResolvedValue({});
});

function show(data: Item, props: Partial<SquarePlateProps> = {}) {
  const Tile = SquarePlateComponentsByType[getSquarePlatePionType(data) ?? ''];
  if (!Tile) throw new Error(`No tile for ${data.type}`);
  // The item also goes into the What's new list of the store, so that a test can see it leave and
  // come back.
  const state = stateAfter(home.set({ id: 'h' }), whatsNew.success({ items: [data as never], homeId: 'h' }));
  return renderScreen(<Tile {...{ data, navigation }} size={128} homeTitle="Birch Road" {...props} />, state);
}
/**
 * The pattern would also match the id of a dismiss button, such as NoteSquarePlate#0DismissButton,
 * and two matches make getByTestId throw. Use it on tiles without that button.
 */
const pressTile = () => fireEvent.press(screen.getByTestId(/SquarePlate#\w+$/));
const recents = () => getRecentlyOpenedItems(getState(), 'h')?.map(({ id }) => id) ?? [];
/**
 * The first push, or without one the first navigate, as route and parameters; undefined if nothing
 * was opened.
 */
const opened = () => [...navigation.push.mock.calls, ...navigation.navigate.mock.calls][0];

// Each row gives the fields laid over those of the kitchen, the caption, and the route with the
// parameters that matter. In the AR row only one of two notes has an image, and the caption counts
// one marker.
test.each<[Item, string, unknown[]]>([
  [
    { type: 'pdf', documentName: 'manual.pdf', file: { id: 'f' } },
    'manual.pdf',
    ['PDF', { pionType: 'pdf' }],
  ],
  [{ type: 'note' }, '3 Mar 2021', ['Note', { cardId: 'c' }]],
  [
    { type: 'photo', title: 'Shed', photos: [{}, {}] },
    'Shed',
    ['Photo', { title: 'Birch Road', photoId: null }],
  ],
  [
    { type: 'receipt', payload: { vendor: 'Ica', purchased_at: createdAt }, files: [{}], pages: [{}] },
    'Ica • 3 March 2021',
    ['Receipt', { pionId: 'p', cardTitle: 'Kitchen', homeId: 'h' }],
  ],
  [{ type: 'brand', title: 'Oven', brand: 'Aga', model: 'R7' }, 'Oven\nAga • R7', ['Brand', { id: 'p' }]],
  [{ type: 'typePlate', title: 'Boiler', photo: {} }, 'Boiler', ['CaptureContentScreen', { pionId: 'p' }]],
  [{ type: 'action', title: 'ADD Photos' }, 'Add photos', ['Card', { id: 'c', home: 'h' }]],
  [{ type: 'multiAction', count: 5 }, 'You have 5 todos to look into now', ['HomeStart', { subTab: 'todo' }]],
  [{ type: 'inbox', count: 12 }, '12 items in your Inbox', ['HomeStart', { subTab: 'inbox' }]],
  [
    { type: 'arNote', scene: { notes: [{ noteAnchorId: 'gone' }, { noteAnchorId: 'a', image: {} }] } },
    '1 AR marker',
    ['ARCarousel', { noteId: 'a' }],
  ],
  [{ __typename: 'Card', type: 'note' }, 'Created 3 Mar 2021', ['Card', { id: 'p', cardImage: null }]],
  [
    { __typename: 'TasksList', sortingType: 'overdue', homeInfo: { id: 'h' } },
    'Overdue',
    ['TasksLists', { homeId: 'h', sortingType: 'overdue' }],
  ],
])('%j reads "%s" and opens %j', async (fields, caption, [route, params]) => {
  show({ ...kitchen, id: 'p', ...fields });
  screen.getByText(caption);
  pressTile();
  // Some tiles open their screen only after a promise or a timer, so both are run out before
  // looking.
  await act(() => jest.runOnlyPendingTimersAsync());
  expect(opened()).toEqual([route, expect.objectContaining(params)]);
});

// These lack what their screen would need, such as a file, pages, a photo, a real address or a
// payload. The press must pass without an error.
test.each<[Item]>([
  [{ type: 'pdf' }],
  [{ type: 'pdf', file: { uploading: true } }],
  [{ type: 'receipt', files: [{}] }],
  [{ type: 'typePlate' }],
  [{ type: 'url', url: 'a note' }],
  [{ type: 'tip' }],
])('%j cannot be opened yet', async (fields) => {
  show({ ...kitchen, id: 'p', ...fields });
  pressTile();
  await act(() => jest.runOnlyPendingTimersAsync());
  expect(opened()).toBeUndefined();
  // Links do not go through navigation, so opened alone would miss them.
  expect(openLink).not.toHaveBeenCalled();
});

test.each<[string, Item, string]>([
  ['a link', { type: 'url', url: 'example.com' }, 'PionView'],
  ['an article', { __typename: 'FeedArticle', url: 'example.com' }, 'ReadHomeFeedArticles'],
])('%s opens as a page, counts as seen and comes first in Recent', async (_, fields, mutation) => {
  show({ ...kitchen, id: 'p', ...fields });
  pressTile();
  // The stored address has no scheme; it is added on the way to openLink.
  expect(openLink).toHaveBeenCalledWith('http://example.com', { outside: false });
  await act(() => jest.runOnlyPendingTimersAsync());
  // The mutation is looked for by name in the text of the calls, wherever it stands in them.
  expect(JSON.stringify(jest.mocked(client.mutate).mock.calls)).toContain(mutation);
  expect(recents()).toEqual(['p']);
});

test.each(Object.keys(SquarePlateComponentsByType))('a %s can be drawn without any of its fields', (type) => {
  const known: Item = { id: 'p', type };
  // A missing field reads as null, not undefined. That is stricter, since default values in
  // destructuring do not apply to null. A new kind in the table is tested here without further
  // work.
  show(new Proxy(known, { get: (item, field: string) => item[field] ?? null }));
  screen.getByTestId(/SquarePlate#p$/);
});

test("a row's own action takes the place of what a tile opens", () => {
  const onPress = jest.fn();
  show({ ...kitchen, id: 'p', type: 'note' }, { onPress });
  pressTile();
  // Called with no arguments at all: the press event must not reach the caller.
  expect(onPress).toHaveBeenCalledWith();
  expect(opened()).toBeUndefined();
});

test('an item in no folder can be filed by its tag', () => {
  // The nulls come last, so they override the folder that kitchen brings along.
  show({ ...kitchen, id: 'p', type: 'note', card: null, cardInfo: null });
  press('No folder');
  expect(opened()).toEqual(['MovePion', expect.objectContaining({ cardTitle: undefined })]);
});

describe('an item of the inbox', () => {
  // Takes the item as far as the pressed Save button, where the server has not yet answered. It
  // returns a function with which the test plays that answer, carrying the id of the same request.
  const save = () => {
    const { store } = show(
      { ...mailed, payload: { title: 'As it was' } },
      { fromWhatsNew: true, onDismiss: jest.fn() },
    );
    const dispatch = jest.spyOn(store, 'dispatch');
    screen.getByText('E-mailed 10 months ago');
    // A handler was given, yet an inbox item must not offer the button.
    expect(screen.queryByLabelText('Dismiss')).toBeNull();
    pressTile();
    // The press leads to a question with a Save button and not to a screen.
    expect(opened()).toBeUndefined();
    press('Save');
    const { payload } =
      dispatch.mock.calls.find(([{ type }]) => type === updatePion.fetch({ id: '' }).type)?.[0] ?? {};
    // Clearing the source is what takes the item out of the inbox. Only that field is sent, not
    // the title in the old payload.
    expect(payload.pion).toEqual({ id: 'p', payload: { source: null } });
    // The item leaves the list at once, before any answer.
    expect(getWhatsNewItems(getState(), 'h')).toEqual([]);
    return async (outcome: (requestId: string) => Parameters<typeof store.dispatch>[0]) => {
      await act(async () => void store.dispatch(outcome(payload.requestId)));
      wait(1000);
    };
  };

  test('is said to be moved once the server has taken it', async () => {
    const end = save();
    // The message has to wait for the answer, although the item has already left the list.
    expect(screen.queryByText('Move completed!')).toBeNull();
    await end((requestId) => updatePion.success({ updatedPion: {} as never, requestId }));
    press('Go there');
    expect(opened()).toEqual(['Information', { subTab: 'note' }]);
  });

  test('comes back when the server did not take it', async () => {
    const end = save();
    await end((requestId) => updatePion.error({ error: new Error('offline'), requestId }));
    expect(screen.queryByText('Move completed!')).toBeNull();
    expect(showNotSavedAlert).toHaveBeenCalled();
    // The early removal is undone, so the item is not lost from view.
    expect(getWhatsNewItems(getState(), 'h')).toMatchObject([{ id: 'p' }]);
  });
});

describe('a film', () => {
  const film = { ...kitchen, id: 'p', type: 'youtube', url: 'https://youtu.be/aaaaaaaaaaa' };

  test('plays on a screen of its own, from which it can be deleted', async () => {
    const { store } = show(film);
    pressTile();
    screen.getByText('Place in folder');
    press('Menu');
    // The pattern finds the line of the menu, whose label only begins with the word; the plain
    // text below is the button that confirms.
    press(/^Delete/);
    // The spy is set after the menu, so it sees what the confirmation dispatches.
    const dispatch = jest.spyOn(store, 'dispatch');
    press('Delete');
    await act(() => jest.runOnlyPendingTimersAsync());
    expect(dispatch).toHaveBeenCalledWith(deletePion.fetch({ id: 'p', type: 'youtube', cardId: 'c' }));
    // The film's own screen has to close with it.
    expect(screen.queryByText('Place in folder')).toBeNull();
  });

  test('that is on its way can be called off', () => {
    const { store } = show({ ...film, file: { upload: true, requestId: 'r' } });
    const dispatch = jest.spyOn(store, 'dispatch');
    pressTile();
    // The alert is a mock, so the test runs its second argument, as if the user had agreed to
    // cancel.
    jest.mocked(showCancelUploadAlert).mock.lastCall?.[1]?.();
    expect(dispatch).toHaveBeenCalledWith(uploadVideo.cancel({ requestId: 'r', pionId: 'p', cardId: 'c' }));
  });
});

// Today is 1 January 2022. An end on that day, or later in the same month or year when that is the
// unit, is shown. An end in 2023 is still ahead by year, so the start is.
test.each([
  ['2021-05-01', null, 'month', 'May 2021'],
  ['2021-05-01', '2021-06-02', 'date', '2 Jun 2021'],
  ['2021-05-01', '2022-01-01', 'date', '1 Jan 2022'],
  ['2021-05-01', '2022-01-31', 'month', 'Jan 2022'],
  ['2021-05-01', '2022-12-31', 'year', '2022'],
  ['2021-05-01', '2023-06-02', 'year', '2021'],
])('an event from %s to %s shows %s %s', (startDate, endDate, timeGranularity, shown) => {
  expect(getEventDuration({ startDate, endDate, timeGranularity } as never)).toBe(shown);
});
