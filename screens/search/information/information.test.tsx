/*
 * Runs the information screen inside a tab navigator, on a store prepared with actions, and checks
 * its rows, the clearing of news, links to a kind and captures. `open` puts the home and a test's
 * own actions into the state, draws the screen under fake timers, and returns ways to dispatch
 * more, change tabs or follow a link. `selected` and `sections` then read the outcome off the
 * screen. They need `open` to have run first.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { RouteParams } from '@/core/navigation/types';
import type { AppAction } from '@/core/store/types';
import { cache } from '@/data/cards/actions';
import { home, homes } from '@/data/homes/actions';
import { cardlessPions, shortcuts } from '@/data/information/actions';
import { recent, removeWhatsNew, whatsNew } from '@/data/quickStart/actions';
import type { Card, Pion } from '@/data/records';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { InformationScreen } from './InformationScreen';

const homeId = 'home';
const Tabs = createBottomTabNavigator();
const Elsewhere = () => <View />;

/**
 * The id is joined from card, source and place, and a missing field reads "undefined": `notes(2, {
 * card: 'c' })` makes "cundefined0" and "cundefined1". Equal fields thus give equal ids, which
 * lets separate calls speak of the same items.
 */
const notes = (count: number, fields: Partial<Pion> = {}) =>
  Array.from({ length: count }, (_, place) => ({
    id: `${fields.card}${fields.source}${place}`,
    type: 'note',
    title: `Note ${place}`,
    home: homeId,
    ...fields,
  })) as Pion[];
/**
 * The id of the folder and the `card` of its notes have to agree, so both are 'c'.
 */
const inFolder = (count: number) =>
  cache.addCard({
    createdCard: { id: 'c', home: homeId, title: 'Kitchen', pions: notes(count, { card: 'c' }) } as Card,
  });
/**
 * Lists the same three kinds in the same order each time; the arguments decide only which are
 * active. `kinds('note')` leaves pdf and youtube in the list, but off.
 */
const kinds = (...titles: string[]) =>
  shortcuts.reorderAll({
    homeId,
    items: ['pdf', 'note', 'youtube'].map((title) => ({ title, active: titles.includes(title) })),
  });

function open(...happened: AppAction[]) {
  // Has to come before anything is drawn, so that timers set while mounting are fake too.
  jest.useFakeTimers();
  // The home is added and made current ahead of the actions of the test, which refer to it.
  const state = stateAfter(
    homes.success({ homes: [{ id: homeId, title: 'Birch Road 12' }] }),
    home.set({ id: homeId }),
    ...happened,
  );
  // Nothing is drawn at first, just to get hold of the store. The spy is then in place before the
  // screen mounts and sees what it dispatches from the start.
  const { store } = renderScreen(null, state);
  const dispatch = jest.spyOn(store, 'dispatch');
  const navigator = createNavigationContainerRef<RouteParams>();
  redrawScreen(
    <NavigationContainer ref={navigator}>
      <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={() => null}>
        <Tabs.Screen name="Information" component={InformationScreen as ComponentType} />
        <Tabs.Screen name="Browse" component={Elsewhere} />
      </Tabs.Navigator>
    </NavigationContainer>,
  );
  wait(1000);
  const visit = (name: 'Information' | 'Browse', params?: RouteParams['Information']) => {
    // The cast is for the compiler only; 'Browse' is passed through as it is. For a tab already in
    // view, this brings new params without mounting the screen again.
    act(() => navigator.navigate(name as 'Information', params));
    wait(1000);
  };
  // `void` keeps the result of dispatch from act, which would treat a promise as a sign to run
  // asynchronously.
  const happens = (action: AppAction) => act(() => void store.dispatch(action));
  return {
    dispatch,
    happens,
    visit,
    follow: (link: RouteParams['Information']) => visit('Information', link),
  };
}

/**
 * getByRole throws unless exactly one tab is selected, so this checks that as well.
 */
const selected = () => screen.getByRole('tab', { selected: true }).props.testID;
/**
 * The titles come back in the order of this list, whatever their order on screen: the tests check
 * which rows are there, not where.
 */
const sections = () =>
  ["What's new", 'Recent', 'Not in any folder', 'All notes'].filter((title) => screen.queryByText(title));
/**
 * Has the id "cundefined0", the same as the first note that `inFolder` makes, so the opened item
 * is one the home holds.
 */
const opened = recent.add({ item: notes(1, { card: 'c' })[0] as never, homeId });

// The cases stand on both sides of each limit: Recent is missing with six items and there with
// seven, and the row of loose items is missing with ten and there with eleven. Eleven from the
// inbox show no such row, as they do not count as unsorted.
test.each<[string, AppAction[], string[]]>([
  ['without items', [], []],
  ['six items, one opened', [inFolder(6), opened], ['All notes']],
  ['seven', [inFolder(7), opened], ['Recent', 'All notes']],
  ['ten in no folder', [cardlessPions.success({ pions: notes(10), homeId })], ['All notes']],
  ['eleven', [cardlessPions.success({ pions: notes(11), homeId })], ['Not in any folder', 'All notes']],
  [
    'eleven in the inbox',
    [cardlessPions.success({ pions: notes(11, { source: 'email' }), homeId })],
    ['All notes'],
  ],
])('the rows of a kind: %s', (_, happened, shown) => {
  open(kinds('note'), ...happened);
  expect(sections()).toEqual(shown);
});

test('what is new is marked as seen, but for what waits in the inbox', () => {
  // The first two share their ids with the notes in the folder; the third comes from the inbox and
  // must be missing from the ids expected below.
  const items = [...notes(2, { card: 'c' }), ...notes(1, { source: 'email' })];
  const { dispatch } = open(kinds('note'), inFolder(2), whatsNew.success({ items: items as never, homeId }));
  press("Menu: What's new");
  wait(500);
  fireEvent.press(screen.getByTestId('dismissAllMenuAction'));
  wait(500);
  // The whole list of ids is compared, so one id too many fails the test just like one too few.
  expect(dispatch).toHaveBeenCalledWith(
    removeWhatsNew.fetch({ ids: ['cundefined0', 'cundefined1'], homeId }),
  );
});

test('a link to a kind that is switched off switches it on and shows it', () => {
  const { follow } = open(kinds('pdf', 'note'));
  // This kind is already on; the next link goes to one that is off and has no tab until it is
  // switched on.
  follow({ subTab: 'note' });
  expect(selected()).toBe('Tab#note');
  follow({ subTab: 'youtube' });
  expect(selected()).toBe('Tab#youtube');
});

test('a link to a kind shows it also before the home is counted, and that goes on in view', () => {
  const { happens, follow } = open();
  follow({ subTab: 'youtube' });
  expect(selected()).toBe('Tab#youtube');
  // Only notes have a count above zero, so youtube does not owe its place to an item of its own.
  const counted = ['pdf', 'note', 'youtube'].map((title) => ({ title, count: title === 'note' ? 1 : 0 }));
  happens(shortcuts.update({ shortcutTags: counted, homeId }));
  wait(1000);
  // The tab for notes shows that the counts have arrived. Without this check, the next one could
  // pass merely because nothing had changed yet.
  expect(screen.queryByTestId('Tab#note')).toBeTruthy();
  expect(selected()).toBe('Tab#youtube');
});

test('a capture starts also while the tab is in view, and only once', () => {
  const { follow, visit } = open(kinds('pdf'));
  follow({ action: 'addVideo' });
  // getByText throws if the text is missing, so this line is a check even without expect.
  screen.getByText('Record a video');
  press('Dismiss');
  wait(1000);
  expect(screen.queryByText('Record a video')).toBeNull();
  // Leaving and coming back must not start the capture of the earlier link a second time.
  visit('Browse');
  visit('Information');
  expect(screen.queryByText('Record a video')).toBeNull();
});
