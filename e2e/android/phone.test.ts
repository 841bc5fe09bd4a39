/*
 * Checks the harness itself: an upload gets through, and a complaint makes the next wait fail.
 */
import { CreateFile } from '@/data/cards/documents';
import { see, startSignedIn } from './phone';

test('a story can upload a file, and fails on a warning and on a slip that the app only logs', async () => {
  await startSignedIn();

  const file = { uri: `file://${require.resolve('../gallery/qrCode.png')}`, type: 'image/png' };
  const { answer } = require('@/core/request/multipart').uploadFile({ document: CreateFile, file });
  expect((await answer).data.file.id).toEqual(expect.any(String));

  console.warn('Something is amiss');
  await expect(see('Start')).rejects.toThrow('Something is amiss');

  // The failure above emptied the list of complaints, so the next wait can fail only on something
  // new.
  require('@/core/errors/report').logError('epic', new TypeError('list.toSorted is not a function'));
  await expect(see('Start')).rejects.toThrow('toSorted');
});
