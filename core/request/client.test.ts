/*
 * Runs operations through the real `client`, with the transport, the credentials and the store
 * replaced, and checks what is sent, what comes back and what is dispatched. Tests that send
 * something set their own answer first, since only `dispatch` is cleared between them.
 * `dataIdFromObject` is called directly, without a request.
 */
import { fromJS } from 'immutable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { setStore } from '@/core/store/storeRef';
import { type HttpOptions, send, TimeoutError } from '@/platform/connection/http';
import { client, dataIdFromObject } from './client';
import { gql } from './document';
import { postForm } from './multipart';

jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/platform/persistence/credentials', () => ({ readCredentials: async () => null }));
jest.mock('./multipart', () => ({ postForm: jest.fn() }));

const dispatch = jest.fn();
beforeEach(() => {
  dispatch.mockClear();
  setStore({ getState: () => fromJS({ general: { userId: 'u1' } }), dispatch } as never);
});

test('files leave the variables and travel under their place', async () => {
  jest.mocked(postForm).mockReturnValue({ answer: Promise.resolve({ data: { pdf: 1 } }), cancel: jest.fn() });
  const pages = ['0.jpg', '1.jpg'].map((name) => ({ uri: `file:///${name}`, type: 'image/jpeg', name }));
  const mutation = gql`mutation CreatePDF($upload: [UploadType]) { pdf(upload: $upload) }`;
  // `takeFiles` needs a `uri`, a `type` and a `name` to see a file. So `size` stays as it is,
  // while each page leaves a null at its index and the second travels as `variables.upload.1`.
  await client.mutate({ mutation, variables: { upload: pages, size: { uri: 'kept' } } });
  const form = jest.mocked(postForm).mock.lastCall?.[1];
  expect(form?.files).toEqual({ 'variables.upload.0': pages[0], 'variables.upload.1': pages[1] });
  expect(JSON.parse(form?.operations ?? '').variables).toEqual({
    upload: [null, null],
    size: { uri: 'kept' },
  });
});

test('records without an id stay apart', async () => {
  // Both notes get the cache key `ARSceneNote:undefined`, so the cache could not tell Valve from
  // Meter. The `no-cache` policy hands back the answer itself.
  const notes = ['Valve', 'Meter'].map((caption) => ({ __typename: 'ARSceneNote', caption }));
  const body = { data: { file: { __typename: 'ARSceneFile', id: 'f', notes } } };
  jest
    .mocked(send)
    .mockReturnValue({ answer: Promise.resolve({ status: 200, statusText: 'OK', body }), cancel: jest.fn() });
  const mutation = gql`mutation UpdateFile { file { id notes { caption } } }`;
  expect((await client.mutate({ mutation })).data).toEqual(body.data);
});

test('a change that the line has swallowed does not hold up the next one of its record for ever', async () => {
  // Settles only when `ask` passes a timeout, as it does for a mutation outside `FILE_OPERATIONS`.
  // Without one the first save would stay open, and the second, for the same `p1`, would wait
  // behind it.
  const lost = jest.fn(async ({ timeout }: HttpOptions) =>
    timeout ? Promise.reject(new TimeoutError('Too late')) : new Promise<never>(() => {}),
  );
  const success = { status: 200, statusText: 'OK', body: { data: { a: 1 } } };
  jest
    .mocked(send)
    .mockImplementationOnce((_, options = {}) => ({ answer: lost(options), cancel: jest.fn() }))
    .mockReturnValue({ answer: Promise.resolve(success), cancel: jest.fn() });
  const save = () =>
    client.mutate({ mutation: gql`mutation Rename($id: ID) { a }`, variables: { id: 'p1' } });
  const first = save().catch((error) => error.message);
  expect([(await save()).data, await first]).toEqual([{ a: 1 }, 'Too late']);
});

test.each([
  [401, [DEAUTHENTICATE.REQUEST]],
  [403, []],
])('status %i', async (status, expected) => {
  jest
    .mocked(send)
    .mockReturnValue({ answer: Promise.resolve({ status, statusText: 'No' }), cancel: jest.fn() });
  // The caller gets the error in both rows; a 401 also ends the session, as no newer token has
  // replaced the one used.
  await expect(client.query({ query: gql`query Homes { homes }` })).rejects.toThrow(`${status} (No)`);
  expect(dispatch.mock.calls.map(([action]) => action.type)).toEqual(expected);
});

// A key field that is missing is written as the text `undefined`, as `untagged` is here, and tags
// are joined by commas. `ImageFile` is known by its `url` only while it has no id.
test.each([
  [{ __typename: 'Card', id: 'c1', title: 'Kitchen' }, 'Card:c1:Kitchen'],
  [
    { __typename: 'Cards', homeId: 'h1', orderBy: 'recent', tags: ['a', 'b'] },
    'Cards:h1:recent:a,b:undefined',
  ],
  [{ __typename: 'ImageFile', url: 'u' }, 'ImageFile:u'],
  [{ __typename: 'Home', id: 'h1' }, 'Home:h1'],
])('%j is kept as %s', (record, id) => expect(dataIdFromObject(record)).toBe(id));
