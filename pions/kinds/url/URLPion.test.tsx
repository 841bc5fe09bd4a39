/*
 * Checks how URLPion edits, saves and opens its address. The clipboard and the browser are mocked,
 * while the saves are read from the actions sent to the store, so the tests see which fields go
 * out together and what they replace.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { requestAction } from '@/core/actions/toolkit';
import { EMPTY_CARD } from '@/core/constants/empty';
import { TOGGLE_JUST_CREATED, updatePion } from '@/data/pions/actions';
import { readClipboard } from '@/platform/input/clipboard';
import { openPageInApp } from '@/platform/viewers/browser';
import { choose, fill, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { URLPion } from './URLPion';

jest.mock('@/platform/input/clipboard');
jest.mock('@/platform/viewers/browser');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

/**
 * Serves to pick the save actions out of those sent. Its empty id does not matter, as the saves
 * found carry the item's own id.
 */
const SAVE = updatePion.fetch({ id: '' });
const FIELD = 'Enter web address';
const link = { type: 'url', url: 'old.example', payload: { url: 'old.example' } } as const;

test('an address is saved as it was typed, and shows that it is being saved', async () => {
  const { sent, store, change } = showItem(URLPion, link, { card: EMPTY_CARD });
  fireEvent(screen.getByText('old.example'), 'longPress');
  fireEvent.changeText(screen.getByLabelText(FIELD), 'new.exa');
  // The record changes while somebody is typing. The typed text stays, and the save names the
  // newer address as the one it replaces, not the one that editing began with.
  change({ url: 'from-elsewhere.example' });
  fill(FIELD, 'new.example ');

  const [{ pion, requestId }] = sent(SAVE) as [ReturnType<typeof updatePion.fetch>['payload']];
  const saved = { url: 'new.example ' };
  expect(pion).toEqual({ id: 'p', payload: saved, replaces: { url: 'from-elsewhere.example' } });
  expect(screen.getByRole('progressbar')).toBeVisible();
  // The failed save ends the progress circle but leaves the typed address on the screen.
  await act(async () => void store.dispatch(updatePion.error({ error: null, requestId })));
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(screen.getByText('new.example ')).toBeVisible();

  choose('Title');
  fill('Title', 'Stove');
  // The address never reached the record, so the next save of a title carries it along.
  expect(sent(SAVE)[1].pion.payload).toEqual({ title: 'Stove', ...saved });

  // Now the record holds the typed address, and a new title is sent alone.
  change(saved);
  choose('Title');
  fill('Title', 'Cooker');
  expect(sent(SAVE)[2].pion.payload).toEqual({ title: 'Cooker' });
});

test('a new link asks for its address, and takes a web address from the clipboard', async () => {
  jest.mocked(readClipboard).mockResolvedValue('copied.example/page');
  // Marks the item as just created, which makes it ask for its address without a press.
  const state = stateAfter(requestAction(TOGGLE_JUST_CREATED)({ id: 'new' }));
  const { sent } = showItem(URLPion, { id: 'new', type: 'url' }, { state });
  await act(async () => {});
  await act(async () => press('Paste'));
  expect(sent(SAVE)).toMatchObject([{ pion: { payload: { url: 'copied.example/page' } } }]);
});

test('a press opens a web address with its scheme, and nothing else', async () => {
  const { change } = showItem(URLPion, link);
  // The first gets a scheme, the second also loses its trailing space, and the third opens nothing
  // because it is no web address.
  for (const url of ['old.example', 'pasted.example ', 'not an address']) {
    change({ url });
    await act(async () => fireEvent.press(screen.getByText(url)));
    act(() => jest.advanceTimersByTime(1000));
  }
  expect(jest.mocked(openPageInApp).mock.calls.map(([url]) => url)).toEqual([
    'http://old.example',
    'http://pasted.example',
  ]);
});
