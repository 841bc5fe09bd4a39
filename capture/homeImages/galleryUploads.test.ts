/*
 * Runs gallery uploads against a faked multipart upload and a faked server, so that a test decides
 * when a picture arrives and what the server answers. addPictures starts the uploads and hands
 * back the functions that end them. A test calls these in an order of its choice, waits for the
 * promises to settle, then looks at the gallery, the requests and the dialog.
 */
import { uploadFile } from '@/core/request/multipart';
import { home, homes } from '@/data/homes/actions';
import { homesEpic } from '@/data/homes/epics';
import { getHomeImagesJS } from '@/data/homes/selectors';
import { HttpError } from '@/platform/connection/http';
import { answerDialog, dialogButtons } from '@/tools/jest/dialogs';
import { startEpics } from '@/tools/jest/epics';
import { addGalleryImages } from './galleryUploads';

jest.mock('@/core/request/multipart', () => ({
  ...jest.requireActual('@/core/request/multipart'),
  uploadFile: jest.fn(),
}));

const upload = jest.mocked(uploadFile);
/**
 * A timer fires after the queued promise callbacks and those they queue in turn, so one wait
 * carries an ended upload through its chain of awaits.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

/** Adds these pictures to the cabin, and gives the functions that end their uploads. */
function addPictures(...paths: string[]) {
  // Also clears the calls of earlier tests, without which the count of two uploads further down
  // would be too high.
  upload.mockReset();
  // Filled as uploads start, so ends[1] belongs to the second path.
  const ends: ((answer: unknown) => void)[] = [];
  upload.mockImplementation(() => ({
    answer: new Promise((resolve) => ends.push(resolve as (answer: unknown) => void)),
    cancel: () => {},
  }));
  // Handed back as the same object, so a test can change an answer while the app runs.
  const server: Record<string, unknown> = { AddToHomeImages: { home: { id: 'cabin' } } };
  const app = startEpics(homesEpic, server, [
    homes.success({ homes: [{ id: 'cabin', images: [] }, { id: 'flat' }] }),
    home.set({ id: 'cabin' }),
  ]);
  const pictures = () => getHomeImagesJS(app.state(), 'cabin');
  addGalleryImages(
    'cabin',
    paths.map((path) => ({ path, mime: 'image/png' })),
  );
  return { ...app, server, ends, pictures };
}

test('a picture goes to the home that it was taken for', async () => {
  const { ends, pictures, dispatch, requests } = addPictures('/shed.png');
  dispatch(home.set({ id: 'flat' }));
  ends[0]?.({ data: { file: { id: 'shed' } } });
  await settle();
  expect(pictures()).toMatchObject([{ id: 'shed', upload: false, url: '/shed.png' }]);
  expect(requests.map(({ variables }) => variables)).toEqual([{ home: 'cabin', image: 'shed' }]);
});

test('pictures that go together join the gallery in their order, whichever arrives first', async () => {
  const { ends, requests } = addPictures('/a.png', '/b.png', '/c.png');
  ends[2]?.({ data: { file: { id: 'c' } } });
  ends[1]?.({ data: { file: null } });
  await settle();
  // The file of c is stored by now, but its request waits for a.
  expect(requests).toEqual([]);
  ends[0]?.({ data: { file: { id: 'a' } } });
  await settle();
  // The upload of b gave no record and failed, which must not hold c back.
  expect(requests.map(({ variables }) => variables?.image)).toEqual(['a', 'c']);
  answerDialog('Discard');
});

test('of two pictures only the one that did not join the gallery goes, and joins it later without being sent again', async () => {
  const { server, ends, pictures, requests } = addPictures('/a.png', '/b.png');
  const { AddToHomeImages } = server;
  server.AddToHomeImages = new HttpError('offline');
  ends[0]?.({ data: { file: { id: 'a' } } });
  await settle();
  // The failed request took a out of the gallery, so only the placeholder of b is left, under its
  // path.
  expect(pictures()).toMatchObject([{ id: '/b.png', upload: true }]);

  server.AddToHomeImages = AddToHomeImages;
  ends[1]?.({ data: { file: { id: 'b' } } });
  await settle();
  answerDialog('Try again');
  await settle();
  expect(pictures()).toMatchObject([{ id: 'b' }, { id: 'a' }]);
  // The three are a refused, b accepted and a once more. The uploads stay at two because the retry
  // reuses the stored file of a.
  expect(requests.filter(({ name }) => name === 'AddToHomeImages')).toHaveLength(3);
  expect(upload).toHaveBeenCalledTimes(2);
});

test('pictures that the server did not keep are taken back, and told of together', async () => {
  const { ends, pictures } = addPictures('/a.png', '/b.png');
  for (const end of ends) end({ data: { file: null }, errors: [{ message: 'full' }] });
  await settle();
  expect([pictures(), dialogButtons()]).toEqual([[], ['Try again', 'Discard']]);
  answerDialog('Discard');
  await settle();
  // One answer closes everything, so both failures shared a single dialog.
  expect(dialogButtons()).toBeUndefined();
});
