/*
 * Plays the scanner through as a person would: opened from a screen, worked by its labels, closed
 * or finished. Recognition of paper, the final hand-over and the store of kept uploads are mocked,
 * and time moves only when a test waits. The mocked paper numbers the pages it straightens and
 * adds the contrast to the name when it colours them, so a path handed over tells which picture it
 * was and what was done to it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { logger } from '@/core/store/actionLog';
import type { Card } from '@/data/records';
import type { Outline } from '@/platform/paper/outline';
import type { Paper } from '@/platform/paper/usePaper';
import type { LocalImage } from '@/platform/pictures/localFile';
import { pressBack } from '@/tools/jest/backButton';
import { Camera as permissions } from '@/tools/jest/camera';
import { answerDialog } from '@/tools/jest/dialogs';
import { launchImageLibraryAsync } from '@/tools/jest/pickers';
import { press, renderScreen } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import {
  type DirectDocumentScannerProps,
  type ScanRequest,
  withDirectDocumentScanner,
} from './directDocumentScanner';
import { ScanColorPresets } from './parts/presets';
import { processImages } from './parts/processImages';
import { partInFrame } from './parts/scanPage';

/**
 * Jest lets a mock factory use outer variables only if their names start with `mock`. It has to be
 * one object for every drawing: a new `findOutline` would restart the effect in `useStillPage` and
 * its count.
 */
const mockPaper: jest.Mocked<Paper> = {
  findOutline: jest.fn(),
  straighten: jest.fn(),
  applyColors: jest.fn(),
  hiddenView: null,
};
jest.mock('@/platform/paper/usePaper', () => ({ usePaper: () => mockPaper }));
jest.mock('./parts/processImages', () => ({
  asUpload: (pages: unknown) => ({ kind: 'pages', work: pages }),
  processImages: jest.fn(async () => {}),
}));
jest.mock('@/core/request/keptUploads', () => ({
  keepUpload: jest.fn(() => () => true),
  endUpload: jest.fn(),
}));
jest.useFakeTimers();

const CLOSE = 'Close';
const MORE = 'Scan more pages';
/**
 * As long as the pause between two looks in `useStillPage`.
 */
const LOOK = 250;

const outlineAt = (shift: number) => [0.1, 0.3, 0.6, 0.8].map((x) => ({ x: x + shift, y: x })) as Outline;
/**
 * Even with 0 milliseconds this lets pending promises settle, and the drawings they cause.
 */
const wait = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

const Screen = withDirectDocumentScanner(
  ({ openDirectDocumentScanner, request }: DirectDocumentScannerProps & { request: ScanRequest }) => (
    <Text onPress={() => openDirectDocumentScanner(request)}>Open</Text>
  ),
);
async function open(type: ScanRequest['type'] = 'pdf') {
  // The request names no folder; its `cardId` has to come from the card.
  renderScreen(<Screen request={{ type }} card={toImmutable<Card>({ id: 'shed' })} />);
  fireEvent.press(screen.getByText('Open'));
  await wait();
}
/** Presses these in one go, then waits for what the device answers. */
function tap(...labels: string[]) {
  // Nothing is awaited between the presses.
  labels.forEach(press);
  return wait();
}
/**
 * One inner list for each hand-over, so the outer length also tells how often it happened.
 */
const results = () => jest.mocked(processImages).mock.calls.map(([files]) => files.map(({ path }) => path));

beforeEach(() => {
  jest.clearAllMocks();
  setCustomLocale('en');
  // Counts anew in each test. Deleted pages use up a number too.
  let scans = 0;
  mockPaper.findOutline.mockResolvedValue(null);
  mockPaper.straighten.mockImplementation(async (image) => ({
    ...image,
    uri: `page ${++scans}`,
    width: 300,
    height: 400,
  }));
  mockPaper.applyColors.mockImplementation(
    async ({ uri }, colors) => ({ uri: `${uri}, contrast ${colors.contrast}` }) as LocalImage,
  );
});

test('a document captures itself once it has lain still for four looks', async () => {
  mockPaper.findOutline
    .mockResolvedValueOnce(outlineAt(0))
    .mockResolvedValueOnce(outlineAt(0.1))
    .mockResolvedValueOnce(null)
    .mockResolvedValue(outlineAt(0.2));
  await open();
  // The first look comes with `open`, the others 250 ms apart. The outline moves at the second
  // look and is gone at the third, so counting starts over at the fourth, after 750 ms. After 1250
  // ms the count is 3, and one look later it is 4.
  await wait(5 * LOOK);
  expect(mockPaper.straighten).not.toHaveBeenCalled();
  await wait(LOOK);
  expect(screen.getByLabelText(MORE)).toBeTruthy();
  // Neither the capture nor the review after it may set off another capture.
  await wait(10 * LOOK);
  expect(mockPaper.straighten).toHaveBeenCalledTimes(1);
});

test('each page is handed over once, as it is shown: retaken in its place, or not at all when deleted', async () => {
  await open();
  await tap('Scan');
  for (const page of [2, 3]) {
    await tap(MORE);
    expect(screen.getByText(`${page} of ${page}`)).toBeTruthy();
    await tap('Scan');
  }
  // Page 3 goes, which leaves page 2 in view to be retaken.
  await tap('Delete page');
  await tap('Retake');
  expect(screen.getByText('2 of 2')).toBeTruthy();
  // Leaving the camera without a picture keeps the old page 2. The next picture is added behind
  // it, as page 4, because `addMore` drops the place that was to be retaken.
  await tap(CLOSE);
  await tap(MORE);
  await tap('Scan');
  const done = screen.getByLabelText('Done');
  // Both presses come before a redraw, so a button that is merely drawn as disabled could not stop
  // the second.
  act(() => {
    fireEvent.press(done);
    fireEvent.press(done);
  });
  await wait();
  expect(results()).toEqual([['page 1, contrast 1.4', 'page 2, contrast 1.4', 'page 4, contrast 1.4']]);
  // Under another id they would arrive twice if the app ended now.
  const id = jest.mocked(keepUpload).mock.lastCall?.[0].id;
  expect(processImages).toHaveBeenCalledWith(expect.anything(), { type: 'pdf', cardId: 'shed' }, id);
  // The kept copy must outlive the scanner, as the uploads go on after it has closed.
  expect(endUpload).not.toHaveBeenCalled();
  expect(screen.queryByLabelText(MORE)).toBeNull();
});

test('turns and colours are made into the file when the person is done; what fails is left out', async () => {
  await open();
  await tap('Scan');
  // Three presses leave the page at 270.
  for (const _ of [90, 180, 270]) await tap('Rotate');
  await tap(MORE);
  await tap('Scan');
  await tap('Colour type');
  fireEvent.press(screen.getByText('Greyscale'));
  // Cancelling drops Greyscale, so the page gets only the colours of Graphics chosen next.
  fireEvent.press(screen.getByText('Cancel'));
  await tap('Colour type');
  fireEvent.press(screen.getByText('Graphics'));
  // This ends the choice of colours. The pages are handed over by the last press of the same
  // label, hence the single result below.
  await tap('Done');
  await tap(MORE);
  await tap('Scan');
  // Hits the first page, as that is coloured first.
  mockPaper.applyColors.mockRejectedValueOnce(new Error('The page is too large'));
  await tap('Done');

  const { BW, COLOR } = ScanColorPresets;
  // Turning writes a new file, so the name `page 1` is gone before the colours are applied.
  const turned = expect.stringMatching(/^file:.*jpg$/);
  expect(mockPaper.applyColors.mock.calls).toMatchObject([
    [{ uri: turned, width: 4000 }, BW],
    [{ uri: 'page 2' }, COLOR],
    [{ uri: 'page 3' }, COLOR],
  ]);
  // The first page keeps its turn though its colours failed. Page 3 was never recoloured itself,
  // but takes over the colours chosen for page 2.
  expect(results()).toEqual([[turned, 'page 2, contrast 1.5', 'page 3, contrast 1.5']]);
});

test('Back loses no page that is being made', async () => {
  await open();
  await tap('Scan');
  mockPaper.applyColors.mockReturnValueOnce(
    new Promise((resolve) => setTimeout(resolve, 1000, { uri: 'page' } as LocalImage)),
  );
  await tap('Done');
  // The page needs a second to be coloured, so Back comes in the middle of it.
  act(() => void pressBack());
  await wait(1000);
  expect([results().length, screen.queryByRole('progressbar')]).toEqual([1, null]);
});

test('pages that nobody has yet stand on the device while they are made or the app is out of sight, and after the session', async () => {
  await open();
  await tap('Scan');
  // Never settles, so the page stays in the making for the rest of the test.
  mockPaper.applyColors.mockReturnValueOnce(new Promise(() => {}));
  await tap('Done');
  // The path has no contrast in it: what is kept is the page as it was before colouring.
  const kept = { kind: 'pages', id: expect.any(String), work: [{ path: 'page 1' }] };
  expect(jest.mocked(keepUpload).mock.calls).toMatchObject([[kept]]);
  tellPresence(false);
  tellPresence(true);
  expect(endUpload).toHaveBeenCalledWith(jest.mocked(keepUpload).mock.lastCall?.[0].id);
  // The store's middleware is called by hand to announce the end of the session. This is the third
  // time the pages are kept, after Done and after the app went out of sight.
  logger({} as never)(() => {})({ type: DEAUTHENTICATE.REQUEST });
  expect(keepUpload).toHaveBeenCalledTimes(3);
});

test('Back asks before it loses pages', async () => {
  await open();
  await tap('Scan');
  act(() => void pressBack());
  act(() => answerDialog('Stay'));
  expect(screen.getByLabelText(MORE)).toBeTruthy();
  act(() => void pressBack());
  act(() => answerDialog('Discard the photos'));
  expect(screen.queryByLabelText(MORE)).toBeNull();
});

test('the light stays on from page to page', async () => {
  await open();
  await tap('Flash');
  await tap('Scan');
  await tap(MORE);
  // Documents use the lasting torch; the flash is for type plates.
  expect(screen.getByTestId('CameraView').props.enableTorch).toBe(true);
});

test('a camera that fails at a further page leads back to the others', async () => {
  await open();
  await tap('Scan');
  await tap(MORE);
  fireEvent(screen.getByTestId('CameraView'), 'mountError');
  expect(screen.getByText(/return to your pages/)).toBeTruthy();
  // Close leads to the pages here, not out of the scanner, since one was already taken.
  await tap(CLOSE);
  expect(screen.getByLabelText(MORE)).toBeTruthy();
});

test('the instructions for receipts are read before anything is looked for, until they are not wanted any more', async () => {
  const isLooking = () => screen.queryByTestId('CameraView') !== null;
  await open('receipt');
  expect(isLooking()).toBe(false);
  await tap('Never show again');
  expect(isLooking()).toBe(true);
  await tap(CLOSE);
  fireEvent.press(screen.getByText('Open'));
  await wait();
  // The choice outlasts the scanner, which was closed and opened again.
  expect(isLooking()).toBe(true);
});

test('without leave to use the camera, a photo can still be picked, and a cancelled pick changes nothing', async () => {
  permissions.getCameraPermissionsAsync.mockResolvedValue({ granted: false, canAskAgain: true });
  await open();
  expect(screen.getByText(/needs access to your camera/)).toBeTruthy();
  await tap('Fetch from Camera roll');
  // The picker's usual answer in these tests is a cancelled pick.
  expect(results()).toEqual([]);
  launchImageLibraryAsync.mockResolvedValueOnce({ assets: [{ uri: 'file:///a.png' }] } as never);
  await tap('Fetch from Camera roll');
  // A picked photo is handed over as it is, neither straightened nor coloured.
  expect(results()).toEqual([['file:///a.png']]);
});

test('the frame of a type plate covers this much of the picture', () => {
  // Shares of 0.1 and 0.2. Upright, 200 of 2000 are cut at the top and 400 at the bottom, which
  // leaves 1400. Sideways, 0.2 of the width goes at both ends, so 1200 of 2000 stay, and only the
  // top 150 of the height are cut.
  const insets = { top: 80 / 800, bottom: 160 / 800 };
  expect(partInFrame({ width: 1500, height: 2000 }, insets, false)).toEqual({
    x: 0,
    y: 200,
    width: 1500,
    height: 1400,
  });
  expect(partInFrame({ width: 2000, height: 1500 }, insets, true)).toEqual({
    x: 400,
    y: 150,
    width: 1200,
    height: 1350,
  });
});
