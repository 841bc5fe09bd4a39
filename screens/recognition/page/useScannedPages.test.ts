import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { toImmutable } from '@/core/immutable';
import type { Pion } from '@/data/records';
import { useScannedPages } from './useScannedPages';

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
jest.spyOn(Analytics, 'logEvent').mockResolvedValue();
const tryAgain = () => act(async () => alert.mock.lastCall?.[2]?.[0]?.onPress?.());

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
