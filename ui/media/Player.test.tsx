/*
 * Drives `Player` through its states with a mocked video view, whose props give access to the
 * player and the callbacks. Covers the time limit, retrying, stopping under another screen,
 * unusable addresses and the links of the embedded page.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openOutside } from '@/platform/viewers/browser';
import { Player } from './Player';

jest.mock('@/platform/viewers/browser', () => ({ openOutside: jest.fn(async () => {}) }));

const FILM = 'https://home/files/film.mp4';

const video = () => screen.getByLabelText('Video').props;

test('a film starts at once; one that fails or never loads says so, and can be tried again', () => {
  jest.useFakeTimers();
  render(<Player url={FILM} width={320} />);
  expect(video().player.play).toHaveBeenCalled();
  act(() => video().player.become('readyToPlay'));
  // Twice the time limit passes, which must do nothing once the film is ready.
  act(() => jest.advanceTimersByTime(60_000));
  expect(screen.queryByRole('progressbar')).toBeNull();

  act(() => video().player.become('error'));
  expect(screen.getByRole('alert')).toHaveTextContent('This video cannot be played.');

  fireEvent.press(screen.getByText('Try again'));
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();
  // The retry went back to loading, so the limit runs anew and this time expires.
  act(() => jest.advanceTimersByTime(60_000));
  expect(screen.getByRole('alert')).toBeOnTheScreen();
});

test('a film stops when another screen covers it', () => {
  const addListener = jest.fn();
  render(
    <NavigationContext value={{ addListener } as never}>
      <Player url={FILM} width={320} />
    </NavigationContext>,
  );
  // Each recorded call is a pair of event name and handler, so the calls turn into an object with
  // a `blur` function.
  act(() => Object.fromEntries(addListener.mock.calls).blur());
  expect(screen.queryByLabelText('Video')).toBeNull();
  fireEvent.press(screen.getByText('Play'));
  expect(video().player.play).toHaveBeenCalled();
});

// The first has a protocol but nothing after it, the second nothing at all.
test.each([{ url: 'http://' }, { url: '' }])('%j reaches no player', (source) => {
  render(<Player {...source} width={320} />);
  expect(screen.getByRole('alert')).toHaveTextContent('This video cannot be played.');
});

test("the video site's page stays on its player, and only its web links are opened outside", () => {
  render(<Player url="https://youtu.be/aqz-KE-bpKQ" width={320} />);
  const { source, onShouldStartLoadWithRequest: mayLoad } = video();
  expect(source.uri).toContain('/embed/aqz-KE-bpKQ?');
  const wanted = [source.uri, 'https://site/channel', 'intent://other-app'];
  // Only the player's own address may load in place. The channel is refused there but handed to
  // `openOutside`, while the `intent:` link is refused and goes nowhere.
  expect(wanted.map((url) => mayLoad({ url }))).toEqual([true, false, false]);
  expect(jest.mocked(openOutside).mock.calls).toEqual([['https://site/channel']]);
});
