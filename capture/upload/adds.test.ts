/*
 * Checks that addsEnded waits for adds entered after the wait began, ignores other folders and
 * resolves even after a failure.
 */
import { addsEnded, enterAdd } from './adds';

/** Lets everything run that waits for nothing else. */
const settle = () => new Promise(setImmediate);

test('a folder is waited for until the last of its adds has ended, whatever became of them', async () => {
  const ended = jest.fn();
  let finish = () => {};
  let fail = (_: Error) => {};
  const photo = enterAdd('attic', new Promise<void>((resolve) => (finish = resolve)));
  void addsEnded('attic').then(ended);
  await addsEnded('cellar');

  // Entered while the wait for the photo is already running, so addsEnded has to look again.
  const note = enterAdd('attic', new Promise<void>((_, reject) => (fail = reject)));
  finish();
  await photo;
  await settle();
  expect(ended).not.toHaveBeenCalled();

  fail(new Error('offline'));
  await expect(note).rejects.toThrow('offline');
  await settle();
  expect(ended).toHaveBeenCalled();
});
