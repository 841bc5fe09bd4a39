/*
 * Tests `usePaper` through its hidden web view, with files, image tools and the view itself
 * replaced by mocks. A call on `paper` queues a job, which expo's DOM wrapper injects as a script
 * into the mocked view. `currentJob` reads the job back from that script, and `answer` plays the
 * page by sending a native message with the job's id. Timers are fake, so each step must be let
 * through with `wait` before its effects can be seen.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { Job } from './parts/CanvasPage';
import { type Paper, usePaper } from './usePaper';

/**
 * Files by path, shared by the mocks of the file system and of `saveJpeg`. Jest lifts its mock
 * factories above the imports and lets them use outside variables only if their names begin with
 * `mock`.
 */
const mockFiles = new Map<string, string>();
/** What expo's wrapper has sent into the web view. */
const mockScripts: string[] = [];

jest.mock('@expo/dom-webview', () => ({
  WebView({ ref, ...props }: { ref: never }) {
    const { useImperativeHandle, createElement } = require('react');
    useImperativeHandle(ref, () => ({ injectJavaScript: (script: string) => mockScripts.push(script) }));
    return createElement('DomWebView', { ...props, testID: 'webView' });
  },
}));
jest.mock('expo/src/dom/base', () => ({ getBaseURL: () => 'file:///android_asset/www.bundle' }));
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache', document: 'documents' },
  File: class {
    uri: string;
    constructor(...path: string[]) {
      this.uri = path.join('/');
    }
    base64 = async () => mockFiles.get(this.uri) ?? Promise.reject(new Error('No such file'));
    write = (content: string) => mockFiles.set(this.uri, content);
    delete = () => mockFiles.delete(this.uri);
  },
}));
jest.mock('../parts/saveJpeg', () => ({
  loadBitmap: async (uri: string) => uri,
  async saveJpeg() {
    mockFiles.set('cache/small', 'SMALL');
    return { uri: 'cache/small', base64: 'SMALL' };
  },
}));

const PHOTO = { uri: 'cache/photo', name: 'photo.jpg', mime: 'image/jpeg', width: 3000, height: 4000 };
const GREY = { saturation: 0, contrast: 1, brightness: 1 };
const OUTLINE = [0.1, 0.2, 0.3, 0.4].map((x) => ({ x, y: x }));
const drawing = (base64: string) => ({ result: { base64, width: 2100, height: 2970 } });

let paper: Paper;
function Scanner({ isOpen = true }) {
  paper = usePaper();
  return isOpen && paper.hiddenView;
}

const webView = () => screen.getByTestId('webView', { includeHiddenElements: true });
/**
 * Even 0 milliseconds lets settled promises and the state updates that follow them run through.
 */
const wait = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
/**
 * Catches at once, so that a call which fails before the test awaits it is not an unhandled
 * rejection.
 */
const outcome = <Result,>(call: Promise<Result>) => call.catch((error: Error) => `Failed: ${error.message}`);

/** The job that the page in the web view was last given. */
async function currentJob(): Promise<Job & { id: number }> {
  await wait();
  // Scripts pile up over the tests, so the last one with props counts.
  const event = mockScripts.findLast((script) => script.includes('"$$props"'))?.match(/\{"detail".*\}/);
  return JSON.parse(String(event)).detail.data.props.job;
}

/**
 * Without an `id` the reply goes to the job now in the view; a given `id` can play a page that
 * answers late.
 */
async function answer(reply: object, id?: number) {
  const data = { actionId: 'onAnswer', args: [id ?? (await currentJob()).id, reply] };
  webView().props.onMessage({ nativeEvent: { data: JSON.stringify({ type: '$$native_action', data }) } });
}

beforeEach(() => {
  jest.useFakeTimers();
  mockFiles.clear();
  mockFiles.set(PHOTO.uri, 'PHOTO');
  render(<Scanner />);
});

test('a page is looked for in a small still, and cut from the photo itself', async () => {
  const page = paper.straighten(PHOTO);
  expect(await currentJob()).toMatchObject({ kind: 'findOutline', picture: 'data:image/jpeg;base64,SMALL' });
  await answer({ result: OUTLINE });
  expect(await currentJob()).toMatchObject({ picture: 'data:image/jpeg;base64,PHOTO', outline: OUTLINE });
  await answer(drawing('PAGE'));

  const { name, ...rest } = await page;
  expect(rest).toEqual({ uri: `cache/${name}`, mime: 'image/jpeg', width: 2100, height: 2970 });
  // Comparing the whole map also proves that the small still was deleted after use.
  expect(Object.fromEntries(mockFiles)).toEqual({ [PHOTO.uri]: 'PHOTO', [`cache/${name}`]: 'PAGE' });

  // Without an outline there is no second job: the very same object comes back.
  const whole = paper.straighten(PHOTO);
  await answer({ result: null });
  expect(await whole).toBe(PHOTO);
});

test('calls made together each get their own file or their own failure', async () => {
  const sources = [PHOTO, { uri: 'cache/gone' }, PHOTO, PHOTO];
  const calls = sources.map((image) =>
    outcome(paper.applyColors(image, GREY).then(({ uri }) => uri.startsWith('documents/') && uri)),
  );
  // Three replies serve four calls: the second fails while its file is read, so it never reaches
  // the view and the queue moves on to the third.
  for (const reply of [drawing('FIRST'), { error: 'No picture' }, drawing('LAST')]) await answer(reply);

  const results = (await Promise.all(calls)).map((result) => mockFiles.get(String(result)) ?? result);
  expect(results).toEqual(['FIRST', 'Failed: No such file', 'Failed: No picture', 'LAST']);
});

// The 30 seconds match `TIMEOUT` in the job queue, which starts to count when a call's turn comes.
test.each([
  ['crashes', () => webView().props.onRenderProcessGone()],
  ['never answers', () => wait(30_000)],
])('when the web view %s all calls fail, and the next call gets a new view', async (_, breakDown) => {
  const calls = [outcome(paper.findOutline(PHOTO)), outcome(paper.applyColors(PHOTO, GREY))];
  const [lost, broken] = [await currentJob(), webView()];
  await breakDown();
  for (const call of calls) expect(await call).toMatch('Failed: The scanner stopped working');

  const again = paper.findOutline(PHOTO);
  await wait();
  expect(webView() === broken).toBe(false);
  // A late reply to the lost job must be ignored. If it were taken, `again` would resolve to null
  // instead of the outline.
  await answer({ result: null }, lost.id);
  await answer({ result: OUTLINE });
  expect(await again).toEqual(OUTLINE);
});

test('without the hidden view, calls fail at once: those under way, and later ones', async () => {
  const underWay = outcome(paper.straighten(PHOTO));
  await wait();
  // The hook stays mounted and only its view goes, which disconnects the queue: the waiting call
  // fails, and a later one is refused before its picture is read.
  screen.rerender(<Scanner isOpen={false} />);
  expect(await underWay).toMatch('Failed: The scanner was closed');
  expect(await outcome(paper.findOutline(PHOTO))).toMatch('Failed: The scanner is not open');
});
