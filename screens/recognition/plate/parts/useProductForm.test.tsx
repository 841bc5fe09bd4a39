/*
 * Runs `useProductForm` for a scanned plate that has already been read, in three folders that
 * differ by the products they hold. The folder and the read texts go into the store first, the
 * hook then shows them in its sheet, and `save` is called without anything typed.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getStore } from '@/core/store/storeRef';
import { card as folder } from '@/data/cards/actions';
import { detectTypePlateContent } from '@/data/pions/actions';
import { pionsEpic } from '@/data/pions/epics';
import type { Card, Pion } from '@/data/records';
import { startEpics } from '@/tools/jest/epics';
import type { Plate } from './usePlate';
import { useProductForm } from './useProductForm';

const READ = { brand: 'Bosch', model: 'SMV46KX' };
const ASKO = { id: 'p', type: 'brand', card: 'c', brand: 'Asko', model: 'W1' } as Pion;
const BOSCH = { ...ASKO, ...READ, id: 'q', serial: '1' };

// The first column is both the title and the `plateId`, so each row gets its own id for a new
// product and none meets another's edits.
test.each([
  ['makes the first product of a folder', [], [READ]],
  ['makes another beside others', [ASKO], [READ]],
  ['is remembered by the same', [ASKO, BOSCH], [{}]],
])('what was read on a plate and only looked at %s', async (plateId, pions, made) => {
  const app = startEpics(pionsEpic, {}, [
    folder.success({ card: { id: 'c', pions } as Card }),
    detectTypePlateContent.success({ id: 'photo', typePlateContent: READ as never }),
  ]);
  const plate = { cardId: 'c', isInFolder: true, isTypePlate: true, remoteKey: 'photo' } as Plate;
  const { result } = renderHook(
    () => useProductForm({ plate, plateId, isRead: true, isScan: true, openAgain: () => {} }),
    {
      wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
    },
  );
  expect(result.current.sheet.values).toMatchObject(READ);
  await act(async () => void result.current.save());
  // `toMatchObject` also compares the length of arrays, so each row expects exactly one request.
  // `{}` asks for no particular field.
  expect(app.requests.map(({ variables }) => variables?.payload)).toMatchObject(made);
});
