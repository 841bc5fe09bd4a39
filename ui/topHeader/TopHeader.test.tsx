/*
 * Drives the header as a user would, by pressing labels, and checks which settings page opens,
 * that a route's request is answered once, and when search is offered. Fake pages are registered
 * in place of the real ones, each with a header of its own, so that one page can lead to the next.
 * Navigation is a pair of mocks shared by the whole file.
 */
import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { SettingsPageType } from '@/core/constants/lists';
import { toImmutable } from '@/core/immutable';
import { cardlessPions } from '@/data/information/actions';
import { recent } from '@/data/quickStart/actions';
import { press, redrawScreen, renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { registerSettingsPages } from '@/ui/settings/pages';
import { TopHeader } from './TopHeader';

const [push, setParams] = [jest.fn(), jest.fn()];
const { navigation } = screenProps<'HomeStart'>({ push, setParams });

/**
 * The outer call fixes the page; what it returns is a function that gives the component, which is
 * the form the registry is handed.
 */
const page = (active: SettingsPageType) => () => () => (
  <>
    <TopHeader navigation={navigation} active={active} />
    <Text>{`Page: ${active}`}</Text>
  </>
);
registerSettingsPages({ account: page('account'), properties: page('properties'), about: page('about') });
/**
 * Undefined when no page is open.
 */
const openPage = () => screen.queryByText(/^Page/)?.props.children;

test('an avatar opens its page in place of another, and closes the page that it stands on', () => {
  renderScreen(<TopHeader navigation={navigation} title="Tasks" />);
  expect(screen.queryByLabelText('About Vorla')).toBeNull();
  expect(screen.getByLabelText('Tasks')).toBeDisabled();

  // The order matters, as each press starts from the page the last one left. The second press on
  // the home's avatar meets its own page and closes it, hence the undefined at the end.
  const pages = ['Account', 'About Vorla', 'Home settings', 'Home settings'].map((avatar) => {
    press(avatar);
    return openPage();
  });
  expect(pages).toEqual(['Page: account', 'Page: about', 'Page: properties', undefined]);
});

test('the home’s settings open once when a route asks for them', () => {
  const header = () => <TopHeader navigation={navigation} title="Start" openHomeSettings />;
  renderScreen(header());
  expect(openPage()).toBe('Page: properties');
  expect(setParams.mock.calls).toEqual([[{ openHomeSettings: false }]]);

  // The mocked setParams changes nothing, so the redraw still passes openHomeSettings as true. The
  // page must stay closed all the same.
  press('Home settings');
  redrawScreen(header());
  expect(openPage()).toBeUndefined();
});

const times = <Item,>(count: number, make: (id: string) => Item) =>
  Array.from({ length: count }, (_, index) => make(`n${index}`));

/**
 * Builds a state for home h1 with the given numbers of recent items, cards and pions.
 */
function homeWith({ opened = 0, folders = 0, items = 0 }) {
  const openings = times(opened, (id) => recent.add({ homeId: 'h1', item: { id, type: 'note', title: id } }));
  const cards = times(folders, (id) => [id, { id, home: 'h1' }]);
  const pions = times(items, (id) => ({ id, type: 'note' as const }));
  return stateAfter(...openings, cardlessPions.success({ pions, homeId: 'h1' }))
    .setIn(['general', 'currentHomeId'], 'h1')
    .setIn(['cards', 'data', 'cards', 'byId'], toImmutable(Object.fromEntries(cards)));
}

// Ten recent items are enough alone. Folders and items must both reach ten: 10 and 9 do not do.
test.each([
  [{ opened: 9, folders: 9, items: 10 }, false],
  [{ folders: 10, items: 9 }, false],
  [{ folders: 10, items: 10 }, true],
  [{ opened: 10 }, true],
])('in a home with %j, search is offered: %s', (contents, offered) => {
  // The mock outlives each case, and a push left from an earlier one would be counted here.
  push.mockClear();
  renderScreen(<TopHeader navigation={navigation} title="Tasks" withSearch />, homeWith(contents));
  if (screen.queryByLabelText('Search')) press('Search');
  expect(push.mock.calls).toEqual(offered ? [['Search']] : []);
});
