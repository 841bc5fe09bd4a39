/*
 * Both tests run the hook with operations of their own, which fail in a set order, and check which
 * item the pages end up in. The first goes through the dialog that offers another try and then
 * cancels in the middle of a creation. The second has the upload fail because the item is gone,
 * which the hook mends without asking. An empty act lets the pending promises settle between the
 * steps.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { Analytics } from '@/core/analytics/analytics';
import { toImmutable } from '@/core/immutable';
import type { Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import { answerDialog } from '@/tools/jest/dialogs';
import { useScannedPages } from './useScannedPages';

type Filled = Parameters<PageOperations['uploadAndAssociate']>[0];

jest.spyOn(Analytics, 'logEvent').mockResolvedValue();
// The hook calls endUpload when it is cancelled. Here that does nothing, so the tests see the
// operations alone.
jest.mock('@/core/request/keptUploads', () => ({ keepUpload: () => {}, endUpload: () => {} }));
const tryAgain = () => act(async () => answerDialog('Try again'));

test('each try asks for the same item, and who deletes the scan also gets rid of one that is still being made', async () => {
  const deletePion = jest.fn();
  let make = () => {};
  const asked: (string | undefined)[] = [];
  // The first try gets no item and fails, the second gets one whose upload fails, and the third
  // hangs until make is called.
  const createPionByType = async ({ creationId }: { creationId?: string }) => {
    asked.push(creationId);
    if (asked.length === 1) return null;
    if (asked.length === 3) await new Promise<void>((resolve) => (make = resolve));
    return toImmutable<Pion>({ id: 'p', type: 'typePlate' });
  };
  const uploadAndAssociate = async ({ onFailed }: { onFailed?: (error: unknown) => void }) =>
    onFailed?.(new Error('offline'));
  const operations = { createPionByType, uploadAndAssociate, deletePion };

  const { result } = renderHook(() =>
    useScannedPages({
      uris: [{ path: '/a.jpg' }],
      type: 'typePlate',
      cardId: 'c',
      onMade: () => {},
      operations,
    }),
  );
  await act(async () => {});
  await tryAgain();
  await tryAgain();
  act(() => result.current.cancel());
  // This deletion is of the item that the second try left without its pages. The third creation
  // has not answered yet.
  expect(deletePion).toHaveBeenCalledTimes(1);
  await act(async () => make());
  // The creation that ends after the cancel finds the flag set and deletes what it has just made,
  // instead of uploading to it.
  expect(deletePion).toHaveBeenCalledTimes(2);
  expect([asked.length, new Set(asked).size]).toEqual([3, 1]);
});

test('where somebody has deleted the item meanwhile, the pages get another', async () => {
  const made = ['first', 'second'].map((id) => toImmutable<Pion>({ id, type: 'receipt' }));
  const createPionByType = async () => made.shift() ?? null;
  const uploadAndAssociate = async ({ pion, onFailed }: Filled) => {
    // A 404 counts as gone, so sendPages runs a second time and shifts the next item from the
    // list. No dialog is answered here.
    if (pion.get('id') === 'first') onFailed?.(new HttpError('gone', 404));
  };
  const edits = { id: 'scan', becomes: jest.fn() };
  const { result } = renderHook(() =>
    useScannedPages({
      uris: [{ path: '/a.jpg' }],
      type: 'receipt',
      cardId: 'c',
      onMade: () => {},
      edits,
      operations: { createPionByType, uploadAndAssociate, deletePion: jest.fn() },
    }),
  );
  await act(async () => {});
  expect(await result.current.whenStored()).toBe('second');
  // Whoever opens the item finds what is being typed here.
  expect(edits.becomes).toHaveBeenLastCalledWith('second');
});
