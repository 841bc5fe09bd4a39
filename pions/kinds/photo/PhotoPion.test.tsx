/*
 * Shows an album with prepared photos and state, presses its buttons by their labels, and checks
 * what is drawn or which actions are sent. The cases cover folding, adding by link, turning into a
 * receipt, the folder's cover, and the removal of an unused album. Dialogs and the clipboard are
 * mocked, so a test reads the last dialog's buttons and calls their handlers itself.
 */
import { act, screen } from '@testing-library/react-native';
import { requestAction } from '@/core/actions/toolkit';
import { openDialog } from '@/core/alerts/dialog';
import { cache, card, uploadPhoto } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED, updatePion } from '@/data/pions/actions';
import type { ImageFile } from '@/data/records';
import { readClipboard } from '@/platform/input/clipboard';
import { choose, showItem } from '@/tools/jest/items';
import { press, redrawScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { THUMBNAILS_PER_ROW } from '@/ui/tokens';
import { PhotoPion } from './PhotoPion';

jest.mock('@/core/alerts/dialog');
jest.mock('@/platform/input/clipboard');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

/**
 * Each photo is made from its id alone, so a test can find its thumbnail again by that id.
 */
const photosOf = (...ids: string[]): ImageFile[] =>
  ids.map((id) => ({ id, smallUrl: `/${id}`, url: `/${id}` }));
/**
 * As many photos as one row holds. One more makes the album too long for a single row.
 */
const FULL_ROW = Array.from({ length: THUMBNAILS_PER_ROW }, (_, index) => String(index));
const lastDialog = () => jest.mocked(openDialog).mock.lastCall?.[0];

// The bar must be open before the new photo comes, because only then does the grid open by itself.
// Folding it again hides the new photo, and the plus as well, since the photos now fill the row.
test('an album folds to one row, and opens out for photos that come while its bar is open', async () => {
  const { change } = showItem(PhotoPion, { type: 'photo', photos: photosOf('a') });
  expect(screen.queryByLabelText('Show more')).toBeNull();
  await act(async () => press('Add photos'));
  change({ photos: photosOf(...FULL_ROW, 'new') });
  expect(screen.getByTestId('PhotoPionThumbnail#new')).toBeVisible();
  press('Show less');
  expect(screen.queryByTestId('PhotoPionThumbnail#new')).toBeNull();
  expect(screen.queryByLabelText('Add photos')).toBeNull();
});

// The album already holds one photo, so the upload gets the order 1. The second address is not one
// of an image, and no upload may be sent for it.
test.each([
  ['https://a.example/b.png', [{ cardId: 'c', pionId: 'p', order: 1, image: { isRemote: true } }]],
  ['https://a.example/page', []],
])('a photo is added by the address %s', async (address, uploads) => {
  jest.mocked(readClipboard).mockResolvedValue('https://a.example/copied.png');
  const { sent } = showItem(PhotoPion, { type: 'photo', photos: photosOf('a') });
  await act(async () => press('Add photos'));
  wait(500);
  await act(async () => press('Link'));
  expect(lastDialog()?.input).toBe('https://a.example/copied.png');
  act(() => lastDialog()?.buttons.at(-1)?.onPress?.(address));
  expect(sent(uploadPhoto.prepare({ pionId: '', image: { path: '' } }))).toMatchObject(uploads);
});

// What counts is the number of files in the payload, not of photos: both rows have one photo, but
// only the row with one file offers the conversion. The description joins the caption and the
// description of that photo with a line break.
test.each([
  [['f'], true],
  [['f', 'g'], false],
])('an album of the files %j can become a receipt: %s', (files, isOffered) => {
  const place = { fromActivity: true, isActivityInboxTab: true };
  const photos = [{ id: 'f', caption: 'Lamp', description: 'Bo paid half' }];
  const { sent } = showItem(PhotoPion, { type: 'photo', card: null, payload: { files }, photos }, place);
  press('Options');
  const convert = lastDialog()?.buttons.find(({ text }) => text === 'Convert to receipt');
  act(() => convert?.onPress?.());
  const pion = { id: 'p', type: 'receipt', payload: { description: 'Lamp\nBo paid half' } };
  expect(sent(updatePion.fetch({ id: '' }))).toMatchObject(
    isOffered ? [{ pion, updatedInActivityTab: 'inbox' }] : [],
  );
});

// The folder's cover is set in the store first. Photo "a" is in the album, so deleting the album
// also clears the cover of folder "c", while the cover "other" stays.
test.each([
  ['a', ['c']],
  ['other', []],
])('with the album goes a cover of its folder that is in it: %s', async (cover, cards) => {
  const state = stateAfter(card.success({ card: { id: 'c', headerImage: { id: cover } } }));
  const { sent } = showItem(PhotoPion, { type: 'photo', photos: photosOf('a') }, { state });
  choose('Delete');
  await act(async () => press('Delete'));
  expect(sent(cache.deleteCardHeaderImage('')).map(({ cardId }) => cardId)).toEqual(cards);
});

// All three albums are newly created. Only the one that has both the default title and no photos
// is deleted; a photo or a title of its own is enough to keep it.
test.each([
  ['Album', [], 1],
  ['Album', photosOf('a'), 0],
  ['My album', [], 0],
])('a new album called %s with the photos %j is deleted as it leaves: %i', (title, photos, times) => {
  const del = jest.fn();
  const state = stateAfter(requestAction(TOGGLE_JUST_CREATED)({ id: 'p' }));
  showItem(PhotoPion, { type: 'photo', title, photos }, { state, del });
  // Drawing nothing in its place unmounts the album, which runs the cleanup under test.
  redrawScreen(null);
  expect(del).toHaveBeenCalledTimes(times);
});
