/*
 * Runs `PdfViewer` with the real cache and files behind it, and replaces only the download, the
 * digest and the layout event. `serve` queues what the next download writes, `open` renders and
 * waits for the outcome, and `shownContent` reads back the file that the renderer was given.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { File } from 'expo-file-system';
import { clearPdfCache } from '@/platform/viewers/pdfView';
import { PdfViewer } from './PdfViewer';

jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: {},
  digestStringAsync: async (_: unknown, text: string) => text.replace(/\W/g, ''),
}));

const download = jest.spyOn(File, 'downloadFileAsync');

/** The next download writes `content`, and then breaks off if there is an `error`. */
const serve = (content: string, error?: string) =>
  download.mockImplementationOnce(async (_url, file) => {
    // Written before the error is thrown, so that a broken download leaves part of a file behind.
    (file as File).write(content);
    if (error) throw new Error(error);
    return file as File;
  });

const renderer = () => screen.UNSAFE_queryByType('PdfRendererView' as never);
const shownContent = () => new File(renderer()?.props.source).textSync();
/**
 * Nothing is laid out in a test, so the width has to be reported by hand.
 */
const layOut = () =>
  fireEvent(screen.getByLabelText('Document'), 'layout', { nativeEvent: { layout: { width: 390 } } });

async function open(pages: number | null = 1) {
  const onLoadEnd = jest.fn();
  render(<PdfViewer url="https://home/files/manual.pdf" pages={pages} onLoadEnd={onLoadEnd} />);
  // `onLoadEnd` comes after a failure too, so this wait serves both outcomes. Only a shown
  // document has something to lay out.
  await waitFor(() => expect(onLoadEnd).toHaveBeenCalled());
  if (screen.queryByLabelText('Document')) layOut();
}

// All tests open the same address, so a file kept from one would answer the next.
beforeEach(() => {
  download.mockReset();
  clearPdfCache();
});

test('a document is fetched once, until the cache is cleared', async () => {
  serve('first');
  serve('second');
  await open();
  await open();
  // The second `open` took the cached file, which leaves `second` queued until the cache is
  // cleared.
  expect(shownContent()).toBe('first');
  clearPdfCache();
  await open();
  expect(shownContent()).toBe('second');
});

test('half a download is not taken for the document', async () => {
  serve('ha', 'Connection reset');
  await open();
  expect(screen.getByRole('alert')).toHaveTextContent(/could not be fetched/);

  serve('half and half');
  await act(async () => fireEvent.press(screen.getByText('Try again')));
  layOut();
  expect(shownContent()).toBe('half and half');
});

test('a document that the server no longer has says so', async () => {
  serve('', 'Unable to download a file: response has status: 404');
  await open();
  expect(screen.getByRole('alert')).toHaveTextContent(/no longer exists/);
});

test('what the renderer cannot read says so, and is not kept', async () => {
  serve('<html>');
  await open();
  // The download itself succeeded, so the damage comes to light only when the renderer reports it.
  // The next `open` must fetch again although nobody clears the cache.
  act(() => renderer()?.props.onError());
  expect(screen.getByRole('alert')).toHaveTextContent(/damaged/);

  serve('whole');
  await open();
  expect(shownContent()).toBe('whole');
});

test('an encrypted document reaches the renderer only if the server could count its pages', async () => {
  serve('trailer << /Encrypt 5 0 R >>');
  await open(null);
  expect(screen.getByRole('alert')).toHaveTextContent(/password/);
  // No further download is served: the same file, refused without a page count, is now shown with
  // one.
  await open(3);
  expect(renderer()).not.toBeNull();
});
