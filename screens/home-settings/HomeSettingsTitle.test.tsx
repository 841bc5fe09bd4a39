/*
 * Checks renaming in place through the real form provider, with a mock where the home would be
 * saved.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { legacy_createStore as createStore } from 'redux';
import { setStore } from '@/core/store/storeRef';
import { rootReducer } from '@/data/rootReducer';
import { HomeSettingsFormProvider } from './form/HomeSettingsFormProvider';
import { HomeSettingsTitle } from './HomeSettingsTitle';

test('a home gets every name that somebody gives it, also an old one, but never none', () => {
  setStore(createStore(rootReducer));
  const updateHome = jest.fn();
  const page = (title: string) => (
    <HomeSettingsFormProvider updateHome={updateHome} showOverlay={jest.fn()}>
      <HomeSettingsTitle home={{ id: 'h1', title, zipCode: '123 45', country: 'Sweden' }} />
    </HomeSettingsFormProvider>
  );
  // The button and the input that replaces it share one test id, so it is looked up again after
  // the press. Without `text` the field is only entered and left.
  const rename = (text?: string) => {
    fireEvent.press(screen.getByTestId('HomeSettingsTitle'));
    const input = screen.getByTestId('HomeSettingsTitle');
    fireEvent(input, 'focus');
    if (text !== undefined) fireEvent.changeText(input, text);
    fireEvent(input, 'blur');
  };
  render(page('Ann'));
  screen.getByText('123 45\nSweden');
  rename('Anna');
  // The `title` prop is still 'Ann' here, yet going back from 'Anna' has to be sent.
  rename('Ann');
  rename('  ');
  screen.getByText('Ann');
  screen.rerender(page('The boat'));
  // Nothing was typed, so the two earlier calls remain the only ones.
  rename();
  expect(updateHome.mock.calls.flat()).toEqual([{ title: 'Anna' }, { title: 'Ann' }]);
  screen.getByText('The boat');
});
