import { requestAction } from '@/core/actions/toolkit';
import { offerUpload, showPlainAlert } from '@/core/alerts/alerts';
import { logError } from '@/core/errors/report';
import { uploadFile } from '@/core/request/multipart';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import type { AppAction } from '@/core/store/types';
import { startEpics } from '@/tools/jest/epics';
import { deletePion, updatePion } from '../../pions/actions';
import { card, type PickedImage, type PickedVideo, uploadPhoto, uploadVideo } from '../actions';
import { cardsEpic } from '../epics';
import { getCardByIdJs, getUploadProgressByRequestId } from '../selectors';

// By default the offer to upload again is never answered, so a failed film stops there. A test
// that needs the decision supplies it.
jest.mock('@/core/alerts/alerts', () => ({
  showPlainAlert: jest.fn(),
  offerUpload: jest.fn(() => new Promise(() => {})),
}));
jest.mock('@/core/errors/report');
jest.mock('@/core/request/headers');
// Only the transfer is replaced; the module's other exports stay real.
jest.mock('@/core/request/multipart', () => ({
  ...jest.requireActual('@/core/request/multipart'),
  uploadFile: jest.fn(),
}));
jest.useFakeTimers();
// Clears the recorded calls but keeps the implementations, so the pending offer above holds for
// each test.
afterEach(() => jest.clearAllMocks());

const target = { cardId: 'a', pionId: 'p' };
const photo = (image: PickedImage = { path: '/roof.jpg' }) =>
  uploadPhoto.prepare({ ...target, image, order: 3 });
const film = (video: PickedVideo = {}) =>
  uploadVideo.prepare({ ...target, video: { path: '/roof.mp4', ...video } });
/**
 * What is expected when a film's upload is given up, cancelled or refused: its item goes too.
 */
const deleteItem = deletePion.fetch({ id: 'p', cardId: 'a' });

/** Starts an upload whose end the test decides. */
function upload(trigger: AppAction) {
  // Set only once uploadFile is called, so `answer` works only for an upload that has really
  // started.
  let resolve: (body: never) => void;
  jest.mocked(uploadFile).mockImplementation(() => {
    let cancel: (reason: string) => void = () => {};
    const answer = new Promise<never>((done, fail) => {
      resolve = done;
      // The reason becomes the message of the error that the upload fails with; the test of
      // cancelling checks for it.
      cancel = (reason) => fail(new Error(reason));
    });
    beforeSessionEnds(() => cancel('The session has ended'));
    return { answer, cancel };
  });
  // The folder and its item must be stored first, as the placeholder is put into that item.
  const app = startEpics(cardsEpic, {}, [
    card.success({ card: { id: 'a', pions: [{ id: 'p', type: 'photo' }] } }),
  ]);
  app.dispatch(trigger);
  // The trigger is action 0. The epic's first reply is action 1 and carries the request id, unless
  // the film is refused.
  return {
    ...app,
    post: jest.mocked(uploadFile).mock.lastCall?.[0],
    requestId: app.actions[1]?.payload.requestId as string,
    // Reads the state anew at each call, so one test can compare the item before and after the
    // answer.
    pion: () => getCardByIdJs(app.state(), 'a')?.pions?.[0],
    answer: (body: unknown) => {
      resolve(body as never);
      // Advancing by nothing still lets the waiting promise callbacks run.
      return jest.advanceTimersByTimeAsync(0);
    },
  };
}

test('a photo shows at once, tells its progress, and becomes the stored one', async () => {
  const { post, requestId, pion, state, answer } = upload(photo());
  expect(post?.variables).toEqual({ pionId: 'p', order: 3 });
  expect(pion()?.photos).toMatchObject([{ upload: true, requestId }]);

  // Two reports in a row leave the progress at 0 for now. After 200 ms the later one counts, 2 of
  // 4, which is 0.5.
  post?.onProgress?.(1, 4);
  post?.onProgress?.(2, 4);
  expect(getUploadProgressByRequestId(state(), requestId)).toBe(0);
  jest.advanceTimersByTime(200);
  expect(getUploadProgressByRequestId(state(), requestId)).toBe(0.5);

  await answer({ data: { pion: { id: 'p', photos: [{ id: 'stored', name: post?.file.name }] } } });
  expect(pion()?.photos).toMatchObject([{ id: 'stored', upload: false }]);
});

// The type follows the ending in either case, and a given name goes before the path. Without an
// ending it is JPEG, and the remote image keeps the type it came with. A bare path gains the file
// scheme.
test.each([
  [{ path: '/a.JPG' }, 'file:///a.JPG', 'image/jpeg'],
  [{ path: '/a.jpg', name: 'b.png' }, 'file:///a.jpg', 'image/png'],
  [{ path: 'content://media/7' }, 'content://media/7', 'image/jpeg'],
  [
    { path: 'https://home.example/a', isRemote: true, mime: 'image/webp' },
    'https://home.example/a',
    'image/webp',
  ],
])('the photo %j is sent under the id of its upload', (image, uri, type) => {
  const { post, requestId } = upload(photo(image));
  // Even a photo with a name of its own is sent under the request id.
  expect(post?.file).toEqual({ uri, type, name: requestId });
});

test.each([
  [{ name: 'Leak' }, 'Leak'],
  [{}, 'Uploaded on \n5 March 2021'],
  [{ uri: 'file:///camera.mp4' }, 'Recorded on \n5 March 2021'],
])('the film %j joins its item under a title', async (video: PickedVideo, urlTitle) => {
  // Noon in UTC is still 5 March in zones from twelve hours behind to just under twelve ahead, so
  // the expected title holds there.
  const { actions, requestId, answer } = upload(film({ ...video, recordedDate: '2021-03-05T12:00:00.000Z' }));
  await answer({ data: { file: { id: 'f' } } });
  // Without a name the description is undefined, which toEqual treats like a missing field.
  const payload = { file: 'f', urlTitle, description: video.name, videoSource: 'file' };
  expect(actions.slice(2)).toEqual([
    uploadVideo.success({ ...target, video: expect.anything(), file: { id: 'f' } }),
    updatePion.fetch({ id: 'p', payload, knownTexts: { urlTitle: ['', urlTitle] } }, null, requestId),
  ]);
});

// A film exactly at both limits passes; one unit more in either is refused.
test.each([
  [{ size: 524_288_000, duration: 180_000 }, []],
  [{ size: 524_288_001 }, [[{ message: expect.stringContaining('too big') }]]],
  [{ duration: 180_001 }, [[{ message: expect.stringContaining('too long') }]]],
])('a film of %j is held to the limits', (video, alerts) => {
  const { actions, post } = upload(film(video));
  expect(jest.mocked(showPlainAlert).mock.calls).toEqual(alerts);
  // A refused film is never posted, and the deletion of its item is the first reply.
  if (alerts.length) expect([post, actions[1]]).toEqual([undefined, deleteItem]);
  else expect(post?.file).toMatchObject({ uri: '/roof.mp4', type: 'video/mp4' });
});

// An empty answer and one with errors and null data must both count as failures.
describe.each([[undefined], [{ data: { pion: null, file: null }, errors: [{}] }]])(
  'the answer %j',
  (body) => {
    test('stores no photo', async () => {
      const { pion, answer } = upload(photo());
      await answer(body);
      // The placeholder is gone as well, so the item is left without photos.
      expect(pion()?.photos).toEqual([]);
      expect(logError).toHaveBeenCalledWith('FILE UPLOAD ERROR', expect.any(Error), { report: true });
    });

    test('stores no film, whose item goes again once it is given up', async () => {
      // The offer is declined once, which lets the epic go on to delete the item.
      jest.mocked(offerUpload).mockResolvedValueOnce(false);
      const { actions, requestId, answer } = upload(film());
      await answer(body);
      await jest.runAllTimersAsync();
      expect(actions.slice(2)).toEqual([
        uploadVideo.error({ ...target, requestId, error: expect.any(Error) }),
        deleteItem,
      ]);
    });
  },
);

test.each([
  ['photo', photo(), uploadPhoto, []],
  ['film', film(), uploadVideo, [deleteItem]],
])('a cancelled %s goes without a report or an alert', async (_, trigger, family, consequences) => {
  const { actions, dispatch, requestId } = upload(trigger);
  dispatch(family.cancel({ ...target, requestId }));
  await jest.advanceTimersByTimeAsync(0);
  // Three actions are skipped: trigger, start and cancel. The first error, without a cause, comes
  // from the cancel itself; the second follows when the aborted transfer fails.
  expect(actions.slice(3)).toEqual([
    family.error({ ...target, requestId, error: null }),
    ...consequences,
    family.error({ ...target, requestId, error: new Error('Operation canceled by the user') }),
  ]);
  // Logging as such is allowed here, only not with a report.
  expect(logError).not.toHaveBeenCalledWith(expect.anything(), expect.anything(), { report: true });
  expect(showPlainAlert).not.toHaveBeenCalled();
  expect(offerUpload).not.toHaveBeenCalled();
});

test('nothing of an upload reaches whoever signs in next', async () => {
  const { actions, dispatch, post, answer } = upload(film());
  // Progress and answer both arrive after signing out has begun. The request to sign out must
  // remain the last action, so neither may lead to another.
  dispatch(requestAction(DEAUTHENTICATE)());
  post?.onProgress?.(1, 1);
  await answer({ data: { file: { id: 'f' } } });
  expect(actions.at(-1)?.type).toBe(DEAUTHENTICATE.REQUEST);
});
