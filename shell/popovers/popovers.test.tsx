import { CommonActions, StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { NavigationService, type Navigator } from '@/core/navigation/NavigationService';
import { dispatch, getState } from '@/core/store/storeRef';
import { card } from '@/data/cards/actions';
import { home, homes } from '@/data/homes/actions';
import { getHomeId } from '@/data/homes/selectors';
import { addCardBatchNotifications, addCardToNotify } from '@/data/notification/actions';
import { getItemsToNotify } from '@/data/notification/selectors';
import { playOnce } from '@/platform/system/sound';
import { press, wait } from '@/tools/jest/popups';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { LayerHost } from '@/ui/layers/LayerHost';
import { GlobalPopupProvider } from '@/ui/popups/context';
import { handleCardNavigateNotification } from './handleCardNavigateNotification';
import { NotificationsView } from './NotificationsView';

jest.useFakeTimers();

const navigate = jest.fn();
const note = (title: string) => ({ id: title, type: 'note', title }) as const;
/**
 * All the titles go out in one batch for the folder `boiler`. A title serves as the id too, so two
 * notes with the same title could not be told apart.
 */
const announce = (...titles: string[]) =>
  act(() => void dispatch(addCardBatchNotifications('boiler', titles.map(note))));
/**
 * `queryAll` answers an empty list where `getAll` would throw, so a count of 0 can be expected.
 */
const shown = () => screen.queryAllByRole('button').length;

beforeEach(() => {
  jest.clearAllMocks();
  // Clearing the mocks does not touch this, and some tests leave it at `background`.
  AppState.currentState = 'active';
  NavigationService.setTopLevelNavigator({
    dispatch: navigate,
    isReady: () => true,
    // The folder `roof` counts as open in every test.
    getCurrentRoute: () => ({ name: 'Card', params: { id: 'roof' } }),
  } as unknown as Navigator);

  // Folder id to home id. Just `flat` and `cabin` are stored as homes, so `attic` belongs to a
  // home that is not there.
  const folders = { boiler: 'flat', roof: 'flat', boat: 'cabin', attic: 'sold' };
  renderSignedIn(
    <GlobalPopupProvider>
      <LayerHost>
        <NotificationsView />
      </LayerHost>
    </GlobalPopupProvider>,
    [
      homes.success({ homes: [{ id: 'flat' }, { id: 'cabin' }] }),
      home.set({ id: 'flat' }),
      ...Object.entries(folders).map(([id, homeId]) =>
        card.success({ card: { id, title: id, home: homeId, pions: [] } }),
      ),
      addCardBatchNotifications('boiler', [note('From the last run')]),
    ],
  );
});

// The two notes of the first batch share one sound, and `Service` adds none because it comes in
// the background. The unknown pion adds no button: 3 are Pressure, Filter and Service. After 3000
// + 900 the first two have gone; `Service` has its own time and needs 3000 more.
test('what is new sounds once, in front only, and goes by itself', () => {
  expect(shown()).toBe(0);
  announce('Pressure', 'Filter');
  wait(3000);
  AppState.currentState = 'background';
  announce('Service');
  act(() => void dispatch(addCardToNotify('boiler', { createdPionId: 'unknown' })));
  expect(shown()).toBe(3);
  expect(playOnce).toHaveBeenCalledTimes(1);

  wait(900);
  expect(shown()).toBe(1);
  wait(3000);
  expect(getItemsToNotify(getState()).size).toBe(0);
});

test('a tap opens the folder and takes every popover away', () => {
  announce('Pressure', 'Filter');
  press('Filter');
  // The folder lies in the home in view, so it is pushed on top and the home stays. `anything()`
  // asks only that a pion is given, not which.
  expect(navigate).toHaveBeenCalledWith(
    StackActions.push('Card', { id: 'boiler', title: 'boiler', pion: expect.anything() }),
  );
  expect(shown()).toBe(0);
});

test.each(['active', 'background'] as const)(
  'a folder of another home opens in that home (%s)',
  (appState) => {
    AppState.currentState = appState;
    act(() => handleCardNavigateNotification({ cardId: 'boat' }));
    expect(getHomeId(getState())).toBe('cabin');
    const routes = [
      { name: 'Main', params: { id: 'cabin' } },
      { name: 'Card', params: { id: 'boat', title: 'boat' } },
    ];
    // Comparing the whole list of calls also proves that there was just one. Index 1 puts the
    // folder in front, with the main screen of its own home beneath it to go back to.
    expect(navigate.mock.calls).toEqual([[CommonActions.reset({ index: 1, routes })]]);
  },
);

test.each([
  ['is open', 'roof'],
  ['is not stored', 'cellar'],
  ['lies in a home that was left', 'attic'],
])('nothing happens for a folder that %s', (_, cardId) => {
  act(() => handleCardNavigateNotification({ cardId }));
  expect(navigate).not.toHaveBeenCalled();
  // The home must stay too: a switch without a navigation would go unseen by the check before.
  expect(getHomeId(getState())).toBe('flat');
});
