/*
 * Runs `deletePhoto` and `convertToReceipt` against real epics and a small server that remembers
 * the album's photos. The app starts with three photos while the server has a fourth, `byBo`, so a
 * list made from the app's copy would lose it and fail the checks. Each test opens a fresh app,
 * may replace single answers or the next query, and then compares the requests in the order they
 * were made. Failures are seen by the alert.
 */
import { Alert } from 'react-native';
import { combineEpics } from 'redux-observable';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import type { Variables } from '@/core/request/document';
import { accountEpics } from '@/data/account/epics';
import { card, uploadPhoto } from '@/data/cards/actions';
import { pionsEpic } from '@/data/pions/epics';
import type { ImmutablePion, Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { editsOf } from '@/ui/forms/edits';
import { convertToReceipt, deletePhoto } from './album';

/**
 * `clearAllMocks` forgets the calls but keeps this empty implementation, so one spy serves all
 * tests.
 */
const alert = jest.spyOn(Alert, 'alert').mockImplementation();
beforeEach(() => jest.clearAllMocks());

/**
 * Given as the answer to a request, it makes that request fail.
 */
const offline = new HttpError('offline');
const withPhotos = (...ids: string[]): Pion => ({
  id: 'p',
  type: 'photo',
  card: 'a',
  home: 'h',
  title: 'Tap',
  photos: ids.map((id) => ({ id, name: id })),
});

/** An album of three photos, and a server that has one more and does what it is asked, unless `answers` differ. */
function open(answers: Record<string, unknown> = {}) {
  // The server's copy of the album. The query reads it when called and `update` replaces it, so a
  // later query sees what earlier updates left.
  let stored = withPhotos('f1', 'g1', 'h1', 'byBo');
  jest.spyOn(client, 'query').mockImplementation(async () => ({ data: { pion: stored } }));
  const update = ({ payload }: { payload: { files: string[] } }) => {
    stored = withPhotos(...payload.files);
    return { pion: stored };
  };
  const server = { UpdatePion: update, CreatePion: { pion: { id: 'r', type: 'receipt' } }, DeleteFile: {} };
  const known = withPhotos('f1', 'g1', 'h1');
  const app = startEpics(combineEpics(pionsEpic, accountEpics), { ...server, ...answers }, [
    card.success({ card: { id: 'a', pions: [known] } }),
  ]);
  return {
    ...app,
    album: toImmutable(known) as ImmutablePion,
    // Pairs each request with its list of files, or with its id if it has none: `['UpdatePion',
    // ['g1', 'h1', 'byBo']]`, but `['DeleteFile', 'f1']`.
    asked: () =>
      app.requests.map(({ name, variables }) => [
        name,
        (variables as Variables & Partial<Pion>).payload?.files ?? variables?.id,
      ]),
  };
}

test('deleted photos go one after another, once those on their way have arrived, and all others stay', async () => {
  const { album, asked, dispatch, requests } = open();
  const image = { path: '/new.jpg', name: 'new' };
  // With this upload on its way, both deletions have to wait, and not even the query may go out.
  // The success below releases them.
  dispatch(uploadPhoto.start({ cardId: 'a', pionId: 'p', image, requestId: 'n' }));
  const deletions = [deletePhoto(album, 'f1'), deletePhoto(album, 'g1')];
  expect(client.query).not.toHaveBeenCalled();
  dispatch(uploadPhoto.success({ cardId: 'a', pionId: 'p', image, updatedPion: withPhotos('new') }));
  await Promise.all(deletions);
  // The first deletion reads four photos and writes three, and the second reads those three and
  // writes two. If both had started from the same list, the second would have put `f1` back.
  expect(asked().filter(([name]) => name === 'UpdatePion')).toEqual([
    ['UpdatePion', ['g1', 'h1', 'byBo']],
    ['UpdatePion', ['h1', 'byBo']],
  ]);
  // By that the server knows what others add meanwhile. Without a key it is not made later, when the person was told of a failure.
  const [first] = requests.filter(({ name }) => name === 'UpdatePion');
  expect(first?.variables?.replaces).toEqual({ files: ['f1', 'g1', 'h1', 'byBo'] });
  expect(first?.options?.headers).toBeUndefined();
  expect(asked().filter(([name]) => name === 'DeleteFile')).toEqual([
    ['DeleteFile', 'f1'],
    ['DeleteFile', 'g1'],
  ]);
});

test('a photo that could not be taken out of its album is not deleted, and the person is told', async () => {
  const { album, asked } = open({ UpdatePion: offline });
  await deletePhoto(album, 'f1');
  // No `DeleteFile` follows: the file goes only after the album has let go of it, so a failure
  // leaves the photo whole.
  expect(asked()).toEqual([['UpdatePion', ['g1', 'h1', 'byBo']]]);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('an album that somebody has turned into a receipt keeps its pages', async () => {
  const { album, asked } = open();
  jest.spyOn(client, 'query').mockResolvedValueOnce({ data: { pion: { id: 'p', type: 'receipt' } } });
  await deletePhoto(album, 'f1');
  expect(asked()).toEqual([]);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('an album of the inbox goes with its last photo, but not with those that others have added', async () => {
  const alone = { ...withPhotos('f1'), card: null };
  const { album, asked } = open({ DeletePion: {} });
  // Only the next query gets this answer, in which the inbox album holds a second photo. So `f1`
  // is taken out and the album stays.
  jest
    .spyOn(client, 'query')
    .mockResolvedValueOnce({ data: { pion: { ...withPhotos('f1', 'byBo'), card: null } } });
  await deletePhoto(album, 'f1');
  jest.spyOn(client, 'query').mockResolvedValueOnce({ data: { pion: alone } });
  // The same three-photo `album` is passed again, yet now the whole album is deleted. What counts
  // is the server's answer, which has `f1` alone.
  await deletePhoto(album, 'f1');
  expect(asked().filter(([name]) => name !== 'DeleteFile')).toEqual([
    ['UpdatePion', ['byBo']],
    ['DeletePion', 'p'],
  ]);
});

test('an album that could not be deleted with its last photo keeps it, and the person is told', async () => {
  const { album, asked } = open({ DeletePion: offline });
  jest.spyOn(client, 'query').mockResolvedValueOnce({ data: { pion: { ...withPhotos('f1'), card: null } } });
  await deletePhoto(album, 'f1');
  // Here the album is deleted before the file, so when that fails the file is not touched.
  expect(asked()).toEqual([['DeletePion', 'p']]);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('a photo leaves its album for a new receipt only once that is there, and is not deleted', async () => {
  const { album, asked } = open();
  await convertToReceipt(album, 'g1');
  // The receipt is created first, so the photo belongs to one of the two throughout. There is no
  // `DeleteFile`, since the receipt now uses the file.
  expect(asked()).toEqual([
    ['CreatePion', ['g1']],
    ['UpdatePion', ['f1', 'h1', 'byBo']],
  ]);

  // A new app and server, whose requests are counted apart from those above. The failed creation
  // must leave the album without an update.
  const failing = open({ CreatePion: offline });
  await convertToReceipt(album, 'g1');
  expect(failing.asked()).toEqual([['CreatePion', ['g1']]]);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('only an album that has no other photo on the server becomes a receipt itself, with what is written about the photo', async () => {
  const one = { ...withPhotos('f1'), photos: [{ id: 'f1', caption: 'Lamp', description: 'Bo paid half' }] };
  const { album, asked, requests } = open({ UpdatePion: { pion: { id: 'p', type: 'receipt' } } });
  const answer = jest.spyOn(client, 'query').mockResolvedValueOnce({ data: { pion: one } });
  // This is still being saved.
  editsOf('f1').change({ caption: 'Lamp, guaranteed' }, { caption: 'Lamp' });
  await convertToReceipt(album, 'f1');
  // The unsaved caption wins over the stored "Lamp", and the description follows on a line of its
  // own. The item keeps its id `p` and only changes its type.
  expect(requests[0]?.variables).toMatchObject({
    id: 'p',
    type: 'receipt',
    payload: { description: 'Lamp, guaranteed\nBo paid half' },
  });
  // From here on the server reports a second photo, so the same call creates a separate receipt
  // and leaves `byBo` in the album. `slice(1)` skips the request of the first conversion.
  answer.mockResolvedValue({ data: { pion: withPhotos('f1', 'byBo') } });
  await convertToReceipt(album, 'f1');
  expect(asked().slice(1)).toEqual([
    ['CreatePion', ['f1']],
    ['UpdatePion', ['byBo']],
  ]);
});
