/*
 * Tests the activity screen over the real reducers, with the test playing the server. `open`
 * renders the screen with a prepared state, `happens` feeds in the answers, and `sent` tells which
 * actions of one type were dispatched. Time is faked, so tab switches and lists appear only after
 * the helpers have moved the clock.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { client } from '@/core/request/client';
import type { AppAction } from '@/core/store/types';
import { activity } from '@/data/general/actions';
import { home, homes } from '@/data/homes/actions';
import { setBadge } from '@/data/notification/actions';
import { deletePion } from '@/data/pions/actions';
import { whatsNew } from '@/data/quickStart/actions';
import type { Home, Pion } from '@/data/records';
import { openPageInApp } from '@/platform/viewers/browser';
import { redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { ActivityScreen } from './ActivityScreen';

jest.mock('@/platform/viewers/browser');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Mutations resolve with an empty object, so none of them reaches a network.
  jest.spyOn(client, 'mutate').mockResolvedValue({});
});

const homeId = 'flat';
const anItem = (id: string, type: string, fields: object = {}) =>
  ({ id, type, home: homeId, title: id, payload: { title: id }, ...fields }) as Pion;
const TODO = anItem('Measure', 'action', { card: 'attic' });
const NEWS = anItem('Paint', 'note', { card: 'attic' });

type Lists = Partial<Record<'new' | 'todo' | 'tips' | 'inbox', Pion[]>>;
const feedOf = (lists: Lists) => {
  const tabs = Object.entries(lists).map(([tab, items]) => [tab, { items, count: items.length }]);
  const count = Object.values(lists).flat().length;
  return activity.success({ activity: { count, items: Object.fromEntries(tabs) } as never });
};
const newAtHome = (...items: Pion[]) => whatsNew.success({ items: items as never, homeId });

/** The screen over the real reducers. Nothing answers its requests but the test. */
function open(subTab?: string, ...happened: AppAction[]) {
  // The home is both listed and made current before the first render, since the screen asks for a
  // home's news only when there is a current one.
  const flat = (fields?: Partial<Home>) =>
    homes.success({ homes: [{ id: homeId, title: 'Flat', ...fields }] });
  const { store } = renderScreen(null, stateAfter(flat(), home.set({ id: homeId }), ...happened));
  // Spied on before `show` first draws the screen, so the requests it sends on mounting are
  // recorded too. The real dispatch still runs.
  const dispatch = jest.spyOn(store, 'dispatch');
  const navigation = {
    push: jest.fn(),
    navigate: jest.fn(),
    setParams: jest.fn(),
    isFocused: () => true,
    addListener: () => () => {},
  };
  // Draws the screen again with another `subTab`. As `setParams` is a mock and clears nothing, a
  // test calls `show()` without a tab to play the cleared parameter.
  const show = (tab?: string) => {
    redrawScreen(
      <NavigationContext value={navigation as never}>
        <ActivityScreen {...screenProps<'Activity'>(navigation, { subTab: tab })} />
      </NavigationContext>,
    );
    // The switch to the tab, then its list.
    wait(100);
    wait(100);
  };
  show(subTab);
  return {
    navigation,
    show,
    // Looks at the type alone, so the arguments of the action passed in may be blanks. It returns
    // the payloads in the order they were dispatched.
    sent: ({ type }: AppAction) =>
      dispatch.mock.calls.flatMap(([action]) => (action.type === type ? [action.payload] : [])),
    // These actions pass through the spied dispatch as well, so `sent` would list them along with
    // those of the screen.
    happens: (...actions: AppAction[]) => {
      act(() => void actions.map(store.dispatch));
      wait(1000);
    },
  };
}

const selected = () => screen.getByRole('tab', { selected: true });
/**
 * Waits with the async timers, so promises started by the press can settle between them.
 */
const tap = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

test('a link opens its tab also while the screen is in view, and one that names no tab moves nothing', () => {
  const { navigation, show } = open('todo');
  expect(selected()).toHaveTextContent('Actions');
  expect(navigation.setParams).toHaveBeenCalledWith({ subTab: undefined });
  show();
  show('tips');
  expect(selected()).toHaveTextContent('Tips');
  // No tab is called `articles`, so the one opened before must stay selected.
  show('articles');
  expect(selected()).toHaveTextContent('Tips');
});

test('another home brings back the first tab, and with it the header that belongs there', () => {
  const { happens } = open('new', feedOf({ new: [NEWS] }));
  expect(screen.getByText('Dismiss all new')).toBeTruthy();
  happens(home.set({ id: 'cabin' }));
  expect(selected()).toHaveTextContent('All');
  expect(screen.queryByText('Dismiss all new')).toBeNull();
});

test('to-dos are removed for everybody only after a question about them, and the number on the icon follows the feed', () => {
  // The mock shows no dialog, so the test can press a button of it later, at a moment of its
  // choice.
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const second = anItem('Sweep', 'action', { card: 'cellar' });
  const { sent, happens } = open('todo', feedOf({ todo: [TODO, second] }));
  fireEvent.press(screen.getByText('Clear all todo’s'));
  // The question alone must not send anything.
  expect(sent(activity.dismissAll({ type: '', ids: [] }))).toEqual([]);
  // A third to-do arrives while the question is open. It must not be removed with the others,
  // since the person was asked about two.
  happens(feedOf({ todo: [TODO, second, anItem('Later', 'action', { card: 'attic' })] }));
  // The third argument of `Alert.alert` holds the buttons, and the second of these confirms.
  act(() => alert.mock.lastCall?.[2]?.[1]?.onPress?.());
  expect(sent(activity.dismissAll({ type: '', ids: [] }))).toEqual([
    { type: 'todo', ids: ['Measure', 'Sweep'], cards: ['attic', 'cellar'] },
  ]);
  happens(activity.dismissAllSuccess({ type: 'todo' }));
  // The third to-do raised the number to 3 and the dismissal brought it to 0. The 2 from the start
  // is not in the list, because it was no change.
  expect(sent(setBadge({ badge: 0 }))).toEqual([{ badge: 3 }, { badge: 0 }]);
  expect(screen.queryByText('Clear all todo’s')).toBeNull();
});

test('a feed that failed is not said to be empty', () => {
  const { happens } = open();
  // Nothing has answered yet, so the text for an empty feed would be premature.
  expect(screen.queryByText('Relax. Take it easy.')).toBeNull();
  happens(activity.error({ error: new Error('no answer') }));
  expect(screen.queryByText('Relax. Take it easy.')).toBeNull();
  fireEvent.press(screen.getByText('Try again'));
  // Both requests get an answer here, since the screen combines them into one load.
  happens(feedOf({}), newAtHome());
  expect(screen.getByText('Relax. Take it easy.')).toBeTruthy();
});

test('the inbox is called empty once the answer has come, and names the address of a home that has one', () => {
  const { happens } = open('inbox');
  expect(screen.queryByText('Nothing new here!')).toBeNull();
  happens(feedOf({}), newAtHome());
  expect(screen.getByText('Nothing new here!')).toBeTruthy();
  // The home now has an email address, and the inbox must pick it up without being opened again.
  happens(homes.success({ homes: [{ id: homeId, title: 'Flat', email: 'flat@home.example' }] }));
  expect(screen.getByText('flat@home.example')).toBeTruthy();
});

/**
 * An item without a card, so its destination follows from its type and fields and not from a
 * folder.
 */
const loose = (type: string, fields?: object) => anItem('Loose', type, { source: 'email', ...fields });
// The last column is the expected navigation, or null when the item opens in the browser instead.
test.each<[string, Pion, [how: 'push' | 'navigate', route: string, params: object] | null]>([
  ['a folder', NEWS, ['push', 'Card', { id: 'attic', parentTitle: 'Activities' }]],
  ['the Files tab', loose('note'), ['navigate', 'Information', { subTab: 'note' }]],
  ['its own screen', loose('photo', { photos: [{ id: 'f' }] }), ['push', 'Photo', { id: 'Loose' }]],
  ['the web', loose('url', { url: 'shop.example', urlTitle: 'Shop' }), null],
])('a tap on an item leads to %s, and it is new no longer', async (_, pion, visit) => {
  // An item with a card is put under `new`, one without under `inbox`.
  const { navigation, sent } = open(undefined, feedOf({ [pion.card ? 'new' : 'inbox']: [pion] }));
  await tap(pion.title ?? '');
  // Gathers the calls of both methods, so a navigation by the wrong one, or a second one, fails
  // the comparison.
  const visits = ['push', 'navigate'].flatMap((how) =>
    navigation[how as 'push'].mock.calls.map(([route, params]) => [how, route, params]),
  );
  expect(visits).toEqual(visit ? [[visit[0], visit[1], expect.objectContaining(visit[2])]] : []);
  expect(openPageInApp).toHaveBeenCalledTimes(visit ? 0 : 1);
  expect(sent(activity.dismissActivityItem({ type: '', pionId: '' }))).toEqual([
    { type: 'new', pionId: pion.id },
  ]);
});

test('an item of another home is shown in the files of that home', async () => {
  const { sent } = open(undefined, feedOf({ inbox: [loose('note', { home: 'cabin' })] }));
  await tap('Loose');
  // The first `home.set` went into the prepared state without passing the spy, so the switch to
  // `cabin` stands alone.
  expect(sent(home.set({ id: '' }))).toEqual([{ id: 'cabin' }]);
});

test.each(['all', 'todo'])('a to-do that could not be deleted opens again (%s)', async (tab) => {
  // The same to-do is in the feed and in the home's news, so it can be found under either tab.
  const { happens, sent } = open(tab, feedOf({ todo: [TODO] }), newAtHome(TODO));
  // The title in capitals is on screen just while the item is unfolded, so its absence tells that
  // the item is folded.
  const isFolded = () => screen.queryByText('MEASURE') === null;
  await tap('Dismiss');
  expect(sent(deletePion.fetch({ id: '' }))).toEqual([
    expect.objectContaining({ id: 'Measure', cardId: 'attic' }),
  ]);
  expect(isFolded()).toBe(true);
  // The error carries the id of the item, which must then unfold again.
  happens(deletePion.error({ error: new Error('no answer'), id: 'Measure' }));
  expect(isFolded()).toBe(false);
});
