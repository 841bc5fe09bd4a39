/*
 * Checks the register of settings pages through its two functions. Loaders are registered, a page
 * is opened from a mounted component, and a second opening replaces it on the same modal screen.
 */
import { act, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { openSettingsPage, registerSettingsPages, type SettingsPageProps } from './pages';

const { navigation } = screenProps<'HomeStart'>();

const Account = ({ setUserImage }: SettingsPageProps<'account'>) => (
  <Text>{setUserImage ? 'New picture' : 'Account'}</Text>
);
const About = () => <Text>About</Text>;

function OpensAtOnce() {
  // Opening from an effect puts the call after the first drawing. `openSettingsPage` returns
  // nothing, so the effect has no cleanup.
  useEffect(() => openSettingsPage('account', { navigation, setUserImage: true }), []);
  return null;
}

test('a page is loaded when it is opened, gets its props, and takes the place of the one before', () => {
  const about = jest.fn(() => About);
  registerSettingsPages({ account: () => Account, about });
  renderScreen(<OpensAtOnce />);
  expect(screen.getByText('New picture')).toBeTruthy();
  // Registering only stores the loaders; opening `account` calls its own and leaves this one for
  // the next step.
  expect(about).not.toHaveBeenCalled();

  act(() => openSettingsPage('about', { navigation }));
  expect(screen.getByText('About')).toBeTruthy();
  expect(screen.queryByText('New picture')).toBeNull();
});

test('a page that nobody has registered is named in the error', () => {
  // `toThrow` with a string matches any part of the message.
  expect(() => openSettingsPage('properties', { navigation })).toThrow('no settings page "properties"');
});
