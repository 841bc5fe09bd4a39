/*
 * Opens the About page as a settings page, presses the review row, and checks how often the
 * store's dialog is asked for and which links are opened. The store's page must open just when the
 * dialog cannot be had.
 */
import { act } from '@testing-library/react-native';
import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Linking } from 'react-native';
import { press, renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { openSettingsPage, registerSettingsPages } from '@/ui/settings/pages';
import { AboutVorlaScreen } from './AboutVorlaScreen';

const STORE_PAGE = 'https://store.example/vorla';

jest.mock('expo-store-review', () => ({ isAvailableAsync: jest.fn(), requestReview: jest.fn() }));
// Jest lifts this call above the constants, so the factory writes the address out instead of using
// STORE_PAGE. IS_IN_STORE has to be true, or the review row is hidden.
jest.mock('@/core/constants/app', () => ({
  ...jest.requireActual('@/core/constants/app'),
  IS_IN_STORE: true,
  PLAY_MARKET_LINK: 'https://store.example/vorla',
}));

test.each([
  ['can ask', true, async () => {}, 1, []],
  ['cannot ask', false, async () => {}, 0, [[STORE_PAGE]]],
  ['fails to ask', true, () => Promise.reject(new Error('No activity')), 1, [[STORE_PAGE]]],
])(
  'a review is given over the app, or on its page in a store that %s',
  async (_, available, ask, asked, opened) => {
    jest.useFakeTimers();
    // The cases share these mocks, so the calls of the case before are cleared first.
    const openURL = jest.spyOn(Linking, 'openURL').mockClear().mockResolvedValue(true);
    jest.mocked(isAvailableAsync).mockResolvedValue(available);
    jest.mocked(requestReview).mockClear().mockImplementation(ask);
    registerSettingsPages({ about: () => AboutVorlaScreen });
    renderScreen(null);
    act(() => openSettingsPage('about', screenProps<'HomeStart'>()));

    await act(async () => press('Give Vorla a review and rating'));
    expect(requestReview).toHaveBeenCalledTimes(asked);
    expect(openURL.mock.calls).toEqual(opened);
  },
);
