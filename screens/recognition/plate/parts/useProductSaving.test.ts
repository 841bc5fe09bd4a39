/*
 * Lets the making of a product fail, then saves again from a second `useProductSaving` that takes
 * over what the first left unsaved. Three requests are expected: the lost one, its repetition and
 * a change.
 */
import { renderHook } from '@testing-library/react-native';
import { pionsEpic } from '@/data/pions/epics';
import { startEpics } from '@/tools/jest/epics';
import { textsOf } from '../../brand/productFields';
import { openSheet } from '../sheet/sheetState';
import { useProductSaving } from './useProductSaving';

test('a product whose making was not answered is not made twice when its plate is opened again', async () => {
  const answers: Record<string, unknown> = { CreatePion: new Error('offline') };
  const app = startEpics(pionsEpic, answers);
  const open = (draft: object, unsaved?: { creationId?: string }) =>
    renderHook(() =>
      useProductSaving({
        sheet: { current: openSheet(null, {}, { draft, isRecognizeMode: false }) },
        cardId: 'c',
        product: { values: textsOf() },
        setBuiltFrom: () => {},
        unsaved,
      }),
    ).result.current;

  const first = open({ brand: 'Asko', serial: '7711' });
  await expect(first.save()).rejects.toThrow('offline');

  const pion = { id: 'p', type: 'brand', card: 'c' };
  // `startEpics` was given this very object, so the answers are changed in place.
  Object.assign(answers, { CreatePion: { pion }, UpdatePion: { pion } });
  await open({ brand: 'Asko' }, first.unsaved()).save();
  const [lost, again, change] = app.requests;
  // The repetition must carry the options of the lost request, which the `creationId` from
  // `first.unsaved()` makes possible.
  expect(again?.options).toEqual(lost?.options);
  // The second sheet has no serial, so the change sends an empty one against the 7711 of the
  // first.
  expect(change?.variables).toMatchObject({ id: 'p', payload: { brand: 'Asko', serial: '' } });
});
