/*
 * Tests the start screen as a whole, in a real tab navigator with a real store. `open` prepares
 * the state from a list of actions, draws the screen and returns the store, the navigator and a
 * way to follow links. The tests then navigate, press or dispatch, let the fake clock run where
 * something is delayed, and read the outcome from the screen or the store.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import type { RouteParams } from '@/core/navigation/types';
import { line } from '@/core/request/line';
import { watchActions } from '@/core/store/actionLog';
import type { AppAction } from '@/core/store/types';
import { cache } from '@/data/cards/actions';
import { home, homes } from '@/data/homes/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { HOME_FAVORITES, homeFavorites, whatsNew } from '@/data/quickStart/actions';
import type { Card, FeedArticle, Home, Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { registerSettingsPages } from '@/ui/settings/pages';
import { HomeStartScreen } from './HomeStartScreen';

const homeId = 'home';
const birchRoad = { id: homeId, title: 'Birch Road 12' } as Home;
const Tabs = createBottomTabNavigator();
const Elsewhere = () => <View />;

/**
 * The outer call takes the name, the next one returns the component, and the last is the component
 * itself. The text is built as one string, so that `openPage` can read it whole from `children`.
 */
const page = (name: string) => () => () => <Text>{`Page: ${name}`}</Text>;
registerSettingsPages({ account: page('account'), about: page('about') });

/**
 * The homes come first and then the choice of one, so that the chosen id belongs to a home that is
 * known.
 */
const inHome = [homes.success({ homes: [birchRoad] }), home.set({ id: homeId })];
const folders = (count: number) =>
  Array.from({ length: count }, (_, place) =>
    cache.addCard({ createdCard: { id: `c${place}`, home: homeId, title: `Folder ${place}` } as Card }),
  );

type Start = { happened?: AppAction[]; firstTab?: 'HomeStart' | 'Browse'; params?: RouteParams['HomeStart'] };

/**
 * The default for `happened` applies only when it is left out: an empty list really starts without
 * any home.
 */
function open({ happened = inHome, firstTab = 'HomeStart', params }: Start = {}) {
  // Has to come before the drawing, so that timers started at mount are under the control of
  // `wait`.
  jest.useFakeTimers();
  const { store } = renderScreen(null, stateAfter(...happened));
  const navigator = createNavigationContainerRef<RouteParams>();
  // With `lazy` off the start screen is mounted even when the other tab is first, so a link that
  // follows reaches a mounted screen as a change of its parameters.
  redrawScreen(
    <NavigationContainer ref={navigator}>
      <Tabs.Navigator
        initialRouteName={firstTab}
        screenOptions={{ headerShown: false, lazy: false }}
        tabBar={() => null}
      >
        <Tabs.Screen name="HomeStart" component={HomeStartScreen as ComponentType} initialParams={params} />
        <Tabs.Screen name="Browse" component={Elsewhere} />
      </Tabs.Navigator>
    </NavigationContainer>,
  );
  wait(1000);
  const follow = (link: RouteParams['HomeStart']) => {
    act(() => navigator.navigate('HomeStart', link));
    wait(1000);
  };
  return { store, navigator, follow };
}

/**
 * Undefined when no page is open, as `queryByText` gives null and does not throw.
 */
const openPage = () => screen.queryByText(/^Page/)?.props.children;

test('a page of the settings opens each time that a link asks for it, also on another tab, but not at mount', () => {
  // The account parameter is there from the start and must not open its page. It opens further
  // down, when a link brings a new object.
  const { follow, navigator } = open({ firstTab: 'Browse', params: { account: {} } });
  expect(openPage()).toBeUndefined();
  follow({ about: {} });
  expect(openPage()).toBe('Page: about');
  follow({ account: {} });
  expect(openPage()).toBe('Page: account');
  // `toEqual` treats keys that are undefined as absent, so this holds once the parameters have
  // been cleared.
  expect(navigator.getCurrentRoute()?.params).toEqual({});
});

test('a link shows a sub-tab that is there and forgets one that is not; it stays until it is empty', () => {
  // Without a folder the item belongs to the inbox, so that sub-tab exists and "new" does not yet.
  const item = { id: 'n', type: 'note', title: 'Invoice', source: 'email', home: homeId };
  const { follow, store } = open({
    happened: [...inHome, whatsNew.success({ items: [item as never], homeId })],
    firstTab: 'Browse',
  });
  const selected = () => screen.getByRole('tab', { selected: true }).props.testID;
  follow({ subTab: 'inbox' });
  expect(selected()).toBe('Tab#inbox');
  follow({ subTab: 'new' });
  expect(selected()).toBe('Tab#inbox');

  // This item has a folder, so "new" now has something to show. The inbox stays selected, which
  // proves that the earlier request for "new" was not kept.
  const added = { id: 'm', type: 'note', title: 'Paint', home: homeId, card: 'c' };
  act(() => void store.dispatch(whatsNew.addNewItem({ item: added as never, homeId })));
  wait(1000);
  expect(selected()).toBe('Tab#inbox');
  // The only item of the inbox goes, its tab with it, and the selection falls back to the start
  // tab.
  act(() => void store.dispatch(whatsNew.remove({ id: 'n', homeId })));
  wait(1000);
  expect(selected()).toBe('Tab#start');
});

test('what a push message announces is shown, and deleted only after a question', () => {
  const { follow, store } = open();
  const dispatch = jest.spyOn(store, 'dispatch');
  const deleted = () =>
    dispatch.mock.calls.filter(([{ type }]) => type === PionsActionTypes.DELETE_PION.FETCH);
  follow({ pushItem: { id: 'n', type: 'note', title: 'Invoice', source: 'email', home: homeId } as Pion });
  // The first press only brings up the question. `getByText` throws if its text is missing, so
  // that line is a check as well, and the second press confirms.
  press('Delete');
  wait(1000);
  screen.getByText('Note');
  expect(deleted()).toHaveLength(0);
  press('Delete');
  expect(deleted()).toHaveLength(1);
});

test('favourites that could not be loaded are asked for again when the line is back', () => {
  const { store } = open();
  // The failure has to be in the store before the line is back, as it is what makes the favourites
  // worth asking for again.
  act(() => void store.dispatch(homeFavorites.error({ error: new HttpError('No answer') })));
  const asked: string[] = [];
  // Watching starts after the failure, so requests made at mount are not counted.
  const stop = watchActions(({ type }) => void (type === HOME_FAVORITES.FETCH && asked.push(type)));
  act(() => void store.dispatch(line.outdated()));
  stop();
  expect(asked).toHaveLength(1);
});

test.each([
  ['while they are on their way', [], 'Welcome back!', /^Please hold on/],
  [
    'without connection',
    [homes.error({ error: new HttpError('No answer') })],
    'Add another home',
    /cannot be reached/,
  ],
  ['when there is none', [homes.success({ homes: [] })], 'Add another home', 'Add new home'],
])('no home, %s', (_, happened, title, text) => {
  const { store } = open({ happened: [] });
  // The actions are dispatched after mount, so the placeholder has to follow the change and not
  // just start out right.
  for (const action of happened) act(() => void store.dispatch(action));
  screen.getByRole('heading', { name: title });
  screen.getByText(text);
});

test('the first home comes into view as soon as there is one', () => {
  const { store } = open({ happened: [] });
  const shown = () => store.getState().getIn(['general', 'currentHomeId']);
  // Nobody chooses a home here: of the two that arrive, the first becomes the current one.
  act(
    () => void store.dispatch(homes.success({ homes: [birchRoad, { id: 'cabin', title: 'Cabin' } as Home] })),
  );
  expect(shown()).toBe(homeId);
});

// The two rows lie on either side of the limit: five folders are too few for articles, six are
// enough.
test.each([
  [5, false],
  [6, true],
])('in a home with %i folders, articles show: %s', (count, areShown) => {
  const article = { id: 'a', title: 'Roofs', url: '', __typename: 'FeedArticle' } as FeedArticle;
  open({ happened: [...inHome, ...folders(count), whatsNew.success({ items: [article as never], homeId })] });
  expect(screen.queryByText("What's new") !== null).toBe(areShown);
});
