/*
 * Presses a wrapped screen to start an upload, then reads what each request was given and plays
 * its progress back. Only `uploadFile` is mocked, so addresses and types come from the real
 * `toFormFile`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { use } from 'react';
import { Text } from 'react-native';
import { uploadFile } from '@/core/request/multipart';
import { type MultipartUploadProps, UploadContext, withMultipartUpload } from './multipartUpload';

// The answers never settle, which keeps the upload under way for the whole test.
jest.mock('@/core/request/multipart', () => ({
  ...jest.requireActual('@/core/request/multipart'),
  uploadFile: jest.fn(() => ({ answer: new Promise(() => {}) })),
}));

const files = [
  { path: '/storage/scan.JPG' },
  { path: 'content://files/7' },
  { path: 'blob:7', mime: 'image/png' },
];

const Screen = withMultipartUpload(({ multipartUpload }: MultipartUploadProps) => (
  <Text onPress={() => void multipartUpload({ files, pionId: 'receipt' })}>
    {use(UploadContext).progress}
  </Text>
));

test('each file goes with its place, address and type, and the screen follows the progress', () => {
  render(<Screen />);
  fireEvent.press(screen.getByText('0'));
  const posts = jest.mocked(uploadFile).mock.calls.flat();
  expect(posts.map(({ variables, file }) => [variables?.order, file.uri, file.type])).toEqual([
    [0, 'file:///storage/scan.JPG', 'image/jpeg'],
    [1, 'content://files/7', 'application/pdf'],
    [2, 'blob:7', 'image/png'],
  ]);

  // The second file reports 1 of 4 bytes, and the screen shows that share alone, not a sum over
  // the three.
  act(() => posts[1]?.onProgress?.(1, 4));
  expect(screen.getByText('0.25')).toBeTruthy();
});
