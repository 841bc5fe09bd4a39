/*
 * Renders the settings of a home with isVorlaApp off and isKavloApp on, and checks which buttons
 * and rows are left. The state is built from actions: u1 signs in, owns h1, and h1 is the home in
 * view, so a missing delete button is due to the edition and not to the ownership.
 */
import { act, screen } from '@testing-library/react-native';
import { AUTHENTICATE } from '@/data/general/actions';
import { home, homes } from '@/data/homes/actions';
import { renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { openSettingsPage, registerSettingsPages } from '@/ui/settings/pages';
import { HomeSettingsScreen } from './HomeSettingsScreen';

jest.mock('@/core/config', () => ({
  ...jest.requireActual('@/core/config'),
  isVorlaApp: false,
  isKavloApp: true,
}));

test('in the partner edition the owner leaves a home, but neither deletes nor adds one', () => {
  jest.useFakeTimers();
  registerSettingsPages({ properties: () => HomeSettingsScreen });
  const state = stateAfter(
    { type: AUTHENTICATE.REQUEST, payload: { userId: 'u1', token: 'secret' } },
    homes.success({ homes: [{ id: 'h1', title: 'The cottage', owner: { id: 'u1' } }] }),
    home.set({ id: 'h1' }),
  );
  renderScreen(null, state);
  act(() => openSettingsPage('properties', screenProps<'HomeStart'>()));
  expect(screen.getByText('Leave home')).toBeTruthy();
  // The anchors make the pattern match whole texts only. One null covers the five labels, since
  // queryByText gives null when nothing matches.
  expect(screen.queryByText(/^(Delete home|Add another home|Type of home|Ownership|Usage)$/)).toBeNull();
  expect(screen.getByText('Part of a society / community')).toBeTruthy();
});
