/*
 * Runs the folder hook against a server that refuses every mutation, once for a receipt with a
 * local id and once for one with a real id. The same failure must stay silent in the first case
 * and raise an alert in the second.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import { setStore } from '@/core/store/storeRef';
import type { PickedTag } from '@/pions/tagging/types';
import { HttpError } from '@/platform/connection/http';
import { stateAfter } from '@/tools/jest/state';
import { useReceiptFolder } from './useReceiptFolder';

test('a receipt that could not be made yet is made in the folder that is chosen, and only one that is there can fail to move', async () => {
  setStore({ getState: () => stateAfter(), dispatch: jest.fn() } as never);
  jest.spyOn(client, 'mutate').mockRejectedValue(new HttpError('gone', 404));
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const setParams = jest.fn();
  // The hook reads the id from this object anew for each move, so changing it below is enough to
  // turn the receipt into a made one.
  const edits = { id: 'LocalID-scan' };
  const { result } = renderHook(() =>
    useReceiptFolder({ params: {}, navigation: { setParams } as never, cardId: 'kitchen', edits }),
  );
  const choose = (id: string) =>
    act(async () => result.current.choose(toImmutable<PickedTag[]>([{ id, title: id }])));
  await choose('boiler');
  // With a local id the new folder goes into the route params before the request, so its failure
  // does not undo the choice.
  expect([setParams.mock.calls, alert.mock.calls]).toEqual([
    [[{ cardId: 'boiler', cardTitle: 'boiler' }]],
    [],
  ]);
  edits.id = 'made';
  await choose('car');
  // The second move adds an alert but no params, as these would change only after a successful
  // move.
  expect([setParams, alert].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
