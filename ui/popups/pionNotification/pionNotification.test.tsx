/*
 * Opens the popup with pions in different places and checks which buttons it offers, which
 * callback a press reaches and that the sheet closes. Each test first registers simple views for
 * the types it uses, so that the chip or the reported press can be observed without the real ones.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { card } from '@/data/cards/actions';
import type { Pion } from '@/data/records';
import { isSheetShown, press, renderPopup } from '@/tools/jest/popups';
import { PopupType } from '../types';
import { registerPionViews } from './pionViews';

/**
 * With neither a source nor a folder, this receipt is `unplaced` until a test adds one.
 */
const base: Pion = {
  id: '1',
  type: 'receipt',
  title: 'Oven',
  createdAt: '2024-05-03',
  updatedAt: '2024-05-03',
};
/**
 * The popup decides by `cardInfo` that a pion lies in a folder; the id in `card` alone would not
 * do.
 */
const inFolder = (title: string) => ({ card: 'c', cardInfo: { id: 'c', title } });

// Each row holds the changes to the base pion, the buttons expected after the two that close the
// sheet, the button to press and the option it must call. The two folder titles lie on either side
// of the limit: 15 characters stay, 16 become "Sixteen lett...".
test.each<[Partial<Pion>, string[], string, string]>([
  [{ source: 'email' }, ['Inbox', 'Save', 'Save in folder', 'Delete'], 'Save', 'savePion'],
  [{}, ['Maybe later', 'Save in folder', 'Delete'], 'Delete', 'deletePion'],
  [inFolder('Fifteen letters'), ['Fifteen letters'], 'Fifteen letters', 'navigateToCardScreen'],
  [inFolder('Sixteen letters!'), ['Sixteen lett...'], 'Sixteen lett...', 'navigateToCardScreen'],
  [{ type: 'timeline' }, ['No folder'], 'No folder', 'navigateToMoveScreen'],
])('a pion with %j offers %j', (pion, offers, label, option) => {
  const callback = jest.fn();
  // The view draws nothing but the chip it is given, so any button between "Close" and the lower
  // ones comes from the chip.
  registerPionViews(() => ({ [pion.type ?? base.type]: ({ richTag }) => richTag }));
  renderPopup({ type: PopupType.PION_NOTIFICATION, pion: { ...base, ...pion }, [option]: callback });
  const buttons = screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel);
  expect(buttons).toEqual(['Dismiss', 'Close', ...offers]);

  press(label);
  expect(callback).toHaveBeenCalledTimes(1);
  expect(isSheetShown()).toBe(false);
});

test('what somebody else puts into a folder meanwhile can only be followed there', () => {
  registerPionViews(() => ({ receipt: ({ richTag }) => richTag }));
  const navigateToCardScreen = jest.fn();
  const pion: Pion = { ...base, source: 'email' };
  const { store } = renderPopup({ type: PopupType.PION_NOTIFICATION, pion, navigateToCardScreen });
  const filed = { ...pion, card: 'c' };
  // The card arrives with the pion inside it, as if somebody had filed it while the popup is open.
  act(() => void store.dispatch(card.success({ card: { id: 'c', title: 'Kitchen', pions: [filed] } })));
  expect(screen.queryByLabelText('Delete')).toBeNull();
  press('Kitchen');
  // The opened pion had no `card`, so this shows that the callback gets the one from the store.
  expect(navigateToCardScreen).toHaveBeenCalledWith(expect.objectContaining({ card: 'c' }));
});

test('a kind that has a component is drawn by it, and what it reports is handed on', () => {
  registerPionViews(() => ({
    // Reading the id with `get` also checks that the view receives an immutable record.
    note: ({ pion, onPress }) => <Text onPress={() => onPress('page 2')}>Note {pion.get('id')}</Text>,
  }));
  const onPionPress = jest.fn();
  renderPopup({ type: PopupType.PION_NOTIFICATION, pion: { ...base, type: 'note' }, onPionPress });
  fireEvent.press(screen.getByText('Note 1'));
  // The view's argument must arrive unchanged after passing through `closeThen`.
  expect(onPionPress).toHaveBeenCalledWith('page 2');
});
