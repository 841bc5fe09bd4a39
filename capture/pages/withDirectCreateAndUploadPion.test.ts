/*
 * Fills a receipt with three pages whose uploads answer with different page lists, and checks that
 * the item put in the store has the complete list in its order. The faked answers are queued in
 * the order in which the files are sent.
 */
import { toImmutable } from '@/core/immutable';
import { uploadFile } from '@/core/request/multipart';
import { setStore } from '@/core/store/storeRef';
import type { Pion } from '@/data/records';
import { stateAfter } from '@/tools/jest/state';
import { uploadAndAssociate } from './withDirectCreateAndUploadPion';

jest.mock('@/core/request/multipart', () => ({
  ...jest.requireActual('@/core/request/multipart'),
  uploadFile: jest.fn(),
}));

test('the pages of a receipt keep their order, whichever arrives first', async () => {
  // The third page came first, and the second one last.
  const answers = [['1', '3'], ['1', '2', '3'], ['3']].map((ids) => ids.map((id) => ({ id })));
  for (const files of answers)
    jest.mocked(uploadFile).mockReturnValueOnce({
      answer: Promise.resolve({ data: { pion: { id: 'r', type: 'receipt', files, pages: files } } }),
    } as never);
  const dispatch = jest.fn();
  setStore({ getState: () => stateAfter(), dispatch } as never);

  // With a card the result goes to the card's cache and not through the inbox.
  const pion = toImmutable<Pion>({ id: 'r', type: 'receipt', card: 'shed' });
  const uris = [{ path: '/1.png' }, { path: '/2.png' }, { path: '/3.png' }];
  await uploadAndAssociate({ pion, type: 'receipt', uris });
  // The second answer is the one with three files; the others have two and one, so it wins as the
  // fullest.
  const [, files] = answers;
  expect(dispatch).toHaveBeenCalledWith(
    expect.objectContaining({ payload: { updatedPion: expect.objectContaining({ files, pages: files }) } }),
  );
});
