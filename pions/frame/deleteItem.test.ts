import { Alert } from 'react-native';
import { pionsEpic } from '@/data/pions/epics';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { deleteItem } from './deleteItem';

test('an item that could not be deleted is told of', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  startEpics(pionsEpic, { DeletePion: new HttpError('offline') });
  deleteItem({ id: 'p' });
  await Promise.resolve();
  expect(alert).toHaveBeenCalledTimes(1);
});
