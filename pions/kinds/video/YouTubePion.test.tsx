/*
 * Checks YouTubePion for its kinds of film: one of the video site, one from elsewhere on the web
 * and one from a file. It follows what may be typed as an address, what a press plays or opens,
 * what the menu downloads and when the item stays hidden. The last table covers the length shown
 * beside a film.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { client } from '@/core/request/client';
import { fetchLinkPreview } from '@/core/request/linkPreview';
import { saveToCameraRoll } from '@/data/pionHelpers';
import { updatePion } from '@/data/pions/actions';
import type { Pion } from '@/data/records';
import { openOutside } from '@/platform/viewers/browser';
import { choose, fill, showItem } from '@/tools/jest/items';
import { press, wait } from '@/tools/jest/popups';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { getLengthDisplay } from './parts/length';
import { YouTubePion } from './YouTubePion';

jest.mock('@/platform/viewers/browser');
jest.mock('@/core/request/linkPreview');
jest.mock('@/data/pionHelpers', () => ({
  ...jest.requireActual('@/data/pionHelpers'),
  saveToCameraRoll: jest.fn(),
}));
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // The preview fails by default, so a web film is labelled with a name from its link, which the
  // tests below look for.
  jest.mocked(fetchLinkPreview).mockRejectedValue(new Error('Offline'));
});

const SAVE = updatePion.fetch({ id: '' });
const SITE_FIELD = 'Enter YouTube link';
const FILM = 'https://youtu.be/a1B2c3D4_-x';
const elsewhere = { payload: { videoSource: 'url' } } as const;

test('an address that is refused stays in the field, and is not stored with a title either', () => {
  const alert = jest.spyOn(Alert, 'alert');
  const { sent } = showItem(YouTubePion, { type: 'youtube' });
  fireEvent.press(screen.getByText(SITE_FIELD));
  fill(SITE_FIELD, 'https://films.example');
  // An item without a source counts as a film of the video site, so an address from elsewhere is
  // refused.
  expect(alert).toHaveBeenCalledWith('Unsupported file type', expect.anything(), expect.anything(), {});

  choose('Title');
  fill('Title', 'Stove');
  // The refused text is still in the field, yet the title is sent without it. Only an accepted
  // address may travel with a title.
  expect(sent(SAVE).map(({ pion }) => pion.payload)).toEqual([{ title: 'Stove' }]);

  fill(SITE_FIELD, FILM);
  expect(sent(SAVE)[1].pion).toMatchObject({ payload: { url: FILM, videoSource: 'youtube' } });
});

test.each<[string, Partial<Pion>, string]>([
  ['of the video site', { url: FILM }, 'Play'],
  ['file on the web', { url: 'films.example/a.mp4', ...elsewhere }, 'a.mp4'],
])('a film %s plays in its place until it is closed', async (_, fields, play) => {
  showItem(YouTubePion, { type: 'youtube', ...fields });
  // A film of the site has a labelled play button, while a file on the web is found by the file
  // name in its preview.
  await act(async () => fireEvent.press(screen.queryByLabelText(play) ?? screen.getByText(play)));
  expect(screen.getByTestId('Player')).toBeVisible();
  press('Close');
  expect(screen.queryByTestId('Player')).toBeNull();
});

test('a film of the inbox is seen once it is pressed, though it lies in no folder', () => {
  const mutate = jest.spyOn(client, 'mutate').mockResolvedValue({});
  showItem(YouTubePion, { id: 'mailed', type: 'youtube', url: FILM, card: null });
  press('Play');
  wait(1000);
  // The view is reported under the film's id, although its card is null.
  expect(mutate.mock.lastCall).toMatchObject([{ variables: { id: 'mailed' } }]);
});

test('a film without an address has nothing to play', () => {
  showItem(YouTubePion, { type: 'youtube', title: '' });
  // With no title the header reads 'Video'. Pressing it calls open, but without an address the
  // player stays shut and there is no Close.
  press('Video');
  expect(screen.queryByLabelText('Close')).toBeNull();
});

test('a page that shows a film opens in the browser, also without a scheme', async () => {
  showItem(YouTubePion, { type: 'youtube', url: 'films.example/a', ...elsewhere });
  await act(async () => fireEvent.press(screen.getByText('films.example/a')));
  // The address has no film file at its end, so it is opened outside the app, with the scheme put
  // in front.
  expect(openOutside).toHaveBeenCalledWith('http://films.example/a');
});

test('a film that never arrived shows nothing, unless somebody has named it', () => {
  const film = { type: 'youtube', title: '', payload: { videoSource: 'file' } } as const;
  showItem(YouTubePion, film);
  expect(screen.queryByText('VIDEO')).toBeNull();
  showItem(YouTubePion, { ...film, title: 'The leak' });
  expect(screen.getByText('VIDEO')).toBeVisible();
});

test('only a download that worked is confirmed', async () => {
  const confirm = jest.spyOn(actionOverlays, 'photoSaved').mockReturnValue(undefined as never);
  showItem(YouTubePion, { type: 'youtube', url: 'films.example/a.mp4', ...elsewhere });
  // First a refused save, then one that returns a path. The empty act lets each promise settle
  // before the next round, and only the second is confirmed.
  for (const saved of [null, 'ph://1']) {
    jest.mocked(saveToCameraRoll).mockResolvedValueOnce(saved);
    choose('Download');
    await act(async () => {});
  }
  expect(confirm).toHaveBeenCalledTimes(1);
});

// The first usable length wins: null, undefined and 0 are passed over, so [0, '59'] reads 0:59,
// from a string. Hours appear from 3600 seconds on, and fractions are dropped: 3723.9 is 3600 + 2
// × 60 + 3.9, hence 1:02:03.
test.each([
  [[null, undefined], '0:00'],
  [[0, '59'], '0:59'],
  [[605], '10:05'],
  [[3600], '1:00:00'],
  [[3723.9], '1:02:03'],
])('a length of %j seconds reads %s', (known, text) => expect(getLengthDisplay(...known)).toBe(text));
