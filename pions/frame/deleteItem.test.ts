/*
 * Checks `deleteItem` against the real epics with scripted answers: a failure raises one alert,
 * and a save still under way cannot bring the item back.
 */
import { Alert } from 'react-native';
import { Subject } from 'rxjs';
import { pionsEpic } from '@/data/pions/epics';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { editsOf } from '@/ui/forms/edits';
import { deleteItem } from './deleteItem';
import { itemSender } from './itemEdits';

test('an item that could not be deleted is told of', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  startEpics(pionsEpic, { DeletePion: new HttpError('offline') });
  deleteItem({ id: 'p' });
  // `deleteItem` is not awaited above, so this gives its catch a turn to run before the alert is
  // counted.
  await Promise.resolve();
  expect(alert).toHaveBeenCalledTimes(1);
});

test('a save that ends after that does not make the item anew', async () => {
  // Stays silent until the test makes it fail, which keeps the save open while the item is
  // deleted.
  const answer = new Subject();
  const app = startEpics(pionsEpic, { UpdatePion: answer, DeletePion: { deletePion: { id: 'p' } } });
  const edits = editsOf<{ title: string }>('p');
  edits.change({ title: 'Boat' }, {});
  const whole = () => ({ type: 'note' });
  const saving = edits.save(itemSender({ edits, payloadOf: (values) => values, whole }));
  deleteItem({ id: 'p' });
  // The 404 arrives after the edits were dropped, so the save just fails.
  answer.error(new HttpError('gone', 404));
  await expect(saving).rejects.toThrow('gone');
  expect(app.requests.map(({ name }) => name)).not.toContain('CreatePion');
});
