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
const tryAgain = () => act(async () => answerDialog('Try again'));

test('who deletes a scan also gets rid of what its other tries have made, and are still making', async () => {
  const deletePion = jest.fn();
  let made = 0;
  let make = () => {};
  const asked: (string | undefined)[] = [];
  const createPionByType = async ({ creationId }: { creationId?: string }) => {
    asked.push(creationId);
    if (asked.length === 1) return null;
    const id = `p${++made}`;
    if (made === 3) await new Promise<void>((resolve) => (make = resolve));
    return toImmutable<Pion>({ id, type: 'typePlate' });
  };
  const uploadAndAssociate = async ({ onFailed }: { onFailed?: (error: unknown) => void }) =>
    onFailed?.(new Error('offline'));
  const operations = { createPionByType, uploadAndAssociate, deletePion };

  const { result, rerender } = renderHook(
    (pionId: string | null) =>
      useScannedPages({
        uris: [{ path: '/a.jpg' }],
        type: 'typePlate',
        cardId: 'c',
        pionId,
        onMade: () => {},
        operations,
      }),
    { initialProps: null as string | null },
  );
  await act(async () => {});
  await tryAgain();
  await tryAgain();
  rerender('p2');
  await tryAgain();
  act(() => result.current.cancel());
  await act(async () => make());
  expect(deletePion.mock.calls.map(([{ id }]) => id)).toEqual(['p1', 'p3']);
  // The first try may have made an item all the same. The others are known to have made one each.
  expect(asked[1]).toBe(asked[0]);
  expect(new Set(asked).size).toBe(3);
});

test('where somebody has deleted the item meanwhile, the pages get another', async () => {
  const made = ['first', 'second'].map((id) => toImmutable<Pion>({ id, type: 'receipt' }));
  const createPionByType = async () => made.shift() ?? null;
  const uploadAndAssociate = async ({ pion, onFailed }: Filled) => {
    if (pion.get('id') === 'first') onFailed?.(new HttpError('gone', 404));
  };
  const edits = { becomes: jest.fn() };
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
