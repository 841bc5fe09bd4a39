/*
 * Checks the product item in three tables: what it shows for the fields it has, what its menu
 * hands to the outside, and when its photo is deleted. The first two render `BrandPion` alone,
 * while the last wraps it in `connectPion` and follows a delete from the menu to the answer.
 * Clipboard, sharing and the opening of links are mocked, so their calls can be read.
 */
import { act, screen } from '@testing-library/react-native';
import { requestAction } from '@/core/actions/toolkit';
import { openLinkInBrowser } from '@/core/links';
import { DELETE_FILE } from '@/data/general/actions';
import { deletePion } from '@/data/pions/actions';
import type { ImageFile, Pion } from '@/data/records';
import { connectPion } from '@/pions/frame/connectPion';
import { copyText } from '@/platform/input/clipboard';
import { choose, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { shareText } from '@/ui/device/share';
import { BrandPion } from './BrandPion';

jest.mock('@/platform/input/clipboard');
jest.mock('@/ui/device/share');
// Only the opening is replaced. The rest of the module stays real, so the item still builds its
// search query with the real function.
jest.mock('@/core/links', () => ({ ...jest.requireActual('@/core/links'), openLinkInBrowser: jest.fn() }));
beforeEach(() => {
  jest.useFakeTimers();
  // The mocks are shared by the whole file, and the searches are counted per row; calls left from
  // an earlier row would spoil the count.
  jest.clearAllMocks();
});

const photo = (fields: Partial<ImageFile>): ImageFile => ({ id: 'f', ...fields });

// Each row gives the fields, the texts expected and what stands in the place of the photo. The
// last row is pending and has a `smallUrl` as well: the picture wins over the spinner.
test.each<[Partial<Pion>, string[], 'picture' | 'spinner' | undefined]>([
  [{ brand: 'Bosch', productInfo: 'Dishwasher' }, ['Bosch', 'Dishwasher'], undefined],
  [
    { model: 'S4', serial: '12', productPhoto: photo({ status: 'pending' }) },
    ['S4', 'Serial: 12'],
    'spinner',
  ],
  [
    { productInfo: 'White', serial: '12', productPhoto: photo({ status: 'pending', smallUrl: '/f' }) },
    ['White • Serial: 12'],
    'picture',
  ],
])('a product with %j', (fields, texts, picture) => {
  showItem(BrandPion, { type: 'brand', ...fields });
  for (const text of texts) expect(screen.getByText(text)).toBeVisible();
  // Both lines run for each row, so a row with `undefined` demands neither picture nor spinner.
  expect(screen.queryByLabelText('Photo of the product') !== null).toBe(picture === 'picture');
  expect(screen.queryByRole('progressbar') !== null).toBe(picture === 'spinner');
});

// A brand without a model keeps its line break. With neither, copying still happens, with the bare
// break, while sharing and searching do nothing.
test.each<[Partial<Pion>, string, unknown[][], number]>([
  [{ brand: 'Bosch', model: 'S4' }, 'Bosch\nS4', [['B&M pion', 'Bosch\nS4']], 1],
  [{ brand: 'Bosch' }, 'Bosch\n', [['B&M pion', 'Bosch\n']], 1],
  [{}, '\n', [], 0],
])('the menu of %j', (fields, copied, shared, searches) => {
  showItem(BrandPion, { type: 'brand', ...fields });
  for (const item of ['Copy text', 'Share', 'Google this']) choose(item);
  expect(copyText).toHaveBeenCalledWith(copied);
  expect(jest.mocked(shareText).mock.calls).toEqual(shared);
  expect(openLinkInBrowser).toHaveBeenCalledTimes(searches);
});

// Each row gives the photo, the answer to the delete and the photo deletes expected after it.
test.each([
  ['goes with it', { id: 'f' }, deletePion.success({ id: 'p' }), [{ id: 'f' }]],
  [
    'stays when the product could not be deleted',
    { id: 'f' },
    deletePion.error({ id: 'p', error: null }),
    [],
  ],
  ['that does not exist is not deleted', null, deletePion.success({ id: 'p' }), []],
])('the photo of a deleted product %s', async (_, productPhoto, answer, deleted) => {
  const { sent, store } = showItem(connectPion(BrandPion), { type: 'brand', productPhoto });
  choose('Delete');
  await act(async () => press('Delete'));
  expect(sent(deletePion.fetch({ id: '' }))).toMatchObject([{ id: 'p' }]);
  // The delete is confirmed but not yet answered, so the photo must still be there.
  expect(sent(requestAction(DELETE_FILE)({ id: '' }))).toEqual([]);
  // Plays the part of the server. The async `act` lets the code that waits for the answer run on
  // before the last check.
  await act(async () => void store.dispatch(answer));
  expect(sent(requestAction(DELETE_FILE)({ id: '' }))).toEqual(deleted);
});
