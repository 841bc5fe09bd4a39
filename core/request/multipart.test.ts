import { send } from '@/platform/connection/http';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { gql } from './document';
import { uploadFile } from './multipart';

jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/platform/persistence/credentials', () => ({
  readCredentials: async () => ({ username: '{}', password: 'long-enough' }),
}));
jest.mock('@/platform/connection/formFile', () => ({ appendFile: jest.fn() }));
jest.mock('@/platform/lifecycle/closing', () => ({ askBeforeClosing: jest.fn() }));

const DOCUMENT = gql`mutation CreateFile { file }`;
const PDF = new Blob(['%PDF'], { type: 'application/pdf' });

beforeEach(() => {
  // Keeps the fields as they were added, which neither the phone's form nor the browser's shows.
  globalThis.FormData = class {
    fields: unknown[][] = [];
    append(...field: unknown[]) {
      this.fields.push(field);
    }
  } as never;
  globalThis.fetch = jest.fn(async () => ({ ok: true, blob: async () => PDF })) as never;
});
test.each([
  [
    'phone',
    { uri: 'file:///a/b.pdf', type: 'application/pdf' },
    [{ uri: 'file:///a/b.pdf', type: 'application/pdf', name: 'b.pdf' }],
  ],
  ['browser', { uri: 'blob:http://home/5f2c' }, [PDF, 'file.pdf']],
  [
    'browser',
    { uri: 'blob:http://home/5f2c', name: 'Kvitto.pdf', type: 'image/png' },
    [expect.objectContaining({ type: 'image/png' }), 'Kvitto.pdf'],
  ],
  ['browser', { uri: 'https://shop/manual.pdf?v=2' }, [PDF, 'manual.pdf']],
])('on the %s, %j is sent by its place in the operation', async (world, file, sent) => {
  const module =
    world === 'phone' ? '@/platform/connection/formFile.ts' : '@/platform/connection/formFile.web.ts';
  jest
    .mocked(jest.requireMock('@/platform/connection/formFile').appendFile)
    .mockImplementation(jest.requireActual(module).appendFile);
  jest.mocked(send).mockReturnValue({
    answer: Promise.resolve({ status: 200, statusText: '', body: { data: 1 } }),
    cancel: jest.fn(),
  });

  expect(await uploadFile({ document: DOCUMENT, variables: { order: 0 }, file }).answer).toEqual({ data: 1 });
  const { body, headers, timeout } = jest.mocked(send).mock.lastCall?.[1] ?? {};
  const { fields } = (await body) as unknown as { fields: [string, ...unknown[]][] };
  expect(fields[1]).toEqual(['variables.upload', ...sent]);
  expect(fields[0]?.[0]).toBe('operations');
  expect(JSON.parse(fields[0]?.[1] as string)).toMatchObject({
    variables: { order: 0 },
    operationName: 'CreateFile',
  });
  expect(await headers).toMatchObject({ Authorization: 'Bearer long-enough' });
  expect(await headers).not.toHaveProperty('Content-Type');
  expect(timeout).toBeUndefined();
});

test('three files go at a time, and the next when one has ended or was given up', async () => {
  const [begun, ends] = [[] as number[], [] as ((ended: object) => void)[]];
  jest.mocked(send).mockImplementation((_, { body } = {}) => {
    const number = ends.length;
    void Promise.resolve(body).then(() => begun.push(number));
    const answer = new Promise<never>((_resolve, reject) => ends.push(reject));
    return { answer, cancel: (reason) => ends[number]?.(new Error(reason)) };
  });
  const uploads = Array.from({ length: 6 }, () => {
    const { answer, cancel } = uploadFile({ document: DOCUMENT, file: { uri: 'file:///a.pdf' } });
    return { ended: answer.catch(() => {}), cancel };
  });
  const settled = () => new Promise(setImmediate);
  await settled();
  expect(begun).toEqual([0, 1, 2]);

  uploads[3]?.cancel('Changed my mind');
  ends[1]?.(new Error('The server could not be reached'));
  await settled();
  expect(begun).toEqual([0, 1, 2, 4]);
  expect(askBeforeClosing).toHaveBeenLastCalledWith(true);

  for (const end of ends) end(new Error('The server could not be reached'));
  await Promise.all(uploads.map(({ ended }) => ended));
  expect(askBeforeClosing).toHaveBeenLastCalledWith(false);
});
