/*
 * Draws the screen for moving an item against a store with made-up homes. `open` prepares the
 * state and returns `happen`, which dispatches an action as news from elsewhere would, and
 * `asked`, which reads back the payloads of one action type. The tests judge by the requests sent
 * and by what the screen shows. Timers are faked, so time has to be passed on by hand.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { getDeepLinkInAction, setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import type { AppAction } from '@/core/store/types';
import { cards } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getCardsCacheKey } from '@/data/cards/selectors';
import { home, homes } from '@/data/homes/actions';
import { gone } from '@/data/quickStart/actions';
import type { Card, Home, ImmutablePion, Pion } from '@/data/records';
import { SUGGESTIONS_SEARCH_TAGS_CONTAIN } from '@/data/suggestions/actionTypes';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { MovePionScreen } from './MovePionScreen';

const tags = ['Room', 'Item'].map((title) => ({ id: title, title }));
const HOMES = [
  { id: 'house', title: 'House', tags },
  { id: 'hut', title: 'Hut' },
] as Home[];
const pion = toImmutable({ id: 'p', type: 'note', title: 'Paint' } as Pion) as ImmutablePion;

function open(...happened: AppAction[]) {
  jest.useFakeTimers();
  const props = screenProps<'MovePion'>({}, { pion });
  const state = stateAfter(homes.success({ homes: HOMES }), home.set({ id: 'house' }), ...happened);
  // The store is made with nothing drawn yet, so that the spy is in place before the screen sends
  // its first requests.
  const { store } = renderScreen(null, state);
  const dispatch = jest.spyOn(store, 'dispatch');
  redrawScreen(<MovePionScreen {...props} />);
  // Tabs out of view are drawn 500 ms later for each step of distance, so 1000 reaches the last
  // tab of the house, two steps away.
  wait(1000);
  return {
    happen: (action: AppAction) => {
      act(() => void store.dispatch(action));
      wait(1000);
    },
    asked: (type: string) =>
      dispatch.mock.calls.flatMap(([action]) => (action.type === type ? action.payload : [])),
  };
}

const showTab = (name: string) => {
  fireEvent.press(screen.getByRole('tab', { name }));
  // First for the switch, then for what follows it.
  wait(500);
  wait(500);
};

test('each tab asks for its folders once it is shown and no other list is loading', () => {
  const { happen, asked } = open(cards.fetch({ homeId: 'house' }));
  const fetched = () => asked(CardsActionTypes.CARDS.FETCH);
  expect(fetched()).toEqual([]);
  happen(cards.error({ error: null }));
  expect(fetched()).toMatchObject([{ orderBy: 'recent', orderDirection: 'ASC', limit: 30, offset: 0 }]);
  happen(cards.error({ error: null }));
  showTab('Items');
  expect(fetched()[1]).toMatchObject({ homeId: 'house', tags: ['Item'], limit: 30 });
  // The recent tab does not ask again when its own request ends, and Room, which was never in
  // view, asks for nothing.
  expect(fetched()).toHaveLength(2);
});

test('another home is searched for the same text, and one with fewer tabs shows its last', () => {
  const { happen, asked } = open();
  showTab('Items');
  fireEvent.changeText(screen.getByTestId('SearchField'), 'oil');
  happen(home.set({ id: 'hut' }));
  expect(asked(SUGGESTIONS_SEARCH_TAGS_CONTAIN.FETCH).map((search) => search.home)).toEqual(['house', 'hut']);
  fireEvent.changeText(screen.getByTestId('SearchField'), '');
  // Index 2 was chosen in the house, but the hut has a single tab, so Math.min(2, 0) gives 0.
  expect(screen.getByRole('tab', { selected: true }).props.testID).toBe('Tab#recent');
});

function chooseAttic() {
  const attic = { id: 'attic', title: 'Attic', home: 'house' } as Card;
  // This has to equal the query of the recent tab, since the list is found by the key made from
  // it. Otherwise there would be no Attic to press.
  const query = { homeId: 'house', orderBy: 'recent', orderDirection: 'ASC' };
  const opened = open(cards.success({ cards: { items: [attic] }, criteria: getCardsCacheKey(query), query }));
  press(/^Attic/);
  return opened;
}

test('an item that is on its way into a folder is not moved a second time', () => {
  // The promise never settles, so the first move is still under way when the second press comes.
  const move = jest.spyOn(client, 'mutate').mockReturnValue(new Promise(() => {}));
  chooseAttic();
  for (const _ of ['once', 'twice']) press('Move here');
  expect(move).toHaveBeenCalledTimes(1);
});

test('a chosen folder is no longer offered once others have deleted it', () => {
  const { happen } = chooseAttic();
  happen(gone({ id: 'boat' }));
  // Throws when the button is missing, and so checks that the loss of something else leaves the
  // choice alone.
  screen.getByLabelText('Move here');
  happen(gone({ id: 'attic' }));
  expect(screen.queryByLabelText('Move here')).toBeNull();
});

test('the news of other items may take the screen again once this one is left', () => {
  setDeepLinkInAction(true);
  open();
  expect(getDeepLinkInAction()).toBe(true);
  // Drawing nothing unmounts the screen, which is what has to clear the mark.
  redrawScreen(null);
  expect(getDeepLinkInAction()).toBe(false);
});
