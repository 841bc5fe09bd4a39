/*
 * Opens the sheet for adding to a folder under a fake clock and checks the rules around its lines.
 * `open` renders it with a given folder and given inbox items, and returns the mocks that the
 * tests look at.
 */
import { screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { toImmutable } from '@/core/immutable';
import { inbox } from '@/data/general/actions';
import type { ImmutableCard, Pion } from '@/data/records';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { AddInformationPicker } from './AddInformationPicker';

const BOILER = { id: 'boiler', title: 'Boiler', home: 'home' };

function open(card: object = BOILER, waiting: string[] = []) {
  jest.useFakeTimers();
  // Clears the calls of earlier tests, since `lastCall` is read below.
  const alert = jest.spyOn(Alert, 'alert').mockReset();
  const navigate = jest.fn();
  const openInboxPicker = jest.fn();
  // Only the kinds are given; the index becomes the id, so two notes stay two items. None of them
  // has any content.
  const items = waiting.map((type, id) => ({ id: `${id}`, type }) as Pion);
  renderScreen(
    <AddInformationPicker
      visible
      card={toImmutable(card) as unknown as ImmutableCard}
      navigation={screenProps<'Card'>({ navigate }).navigation as never}
      toggleIsAddInformationPickerOpened={() => {}}
      toggleVideoSource={() => {}}
      openInboxPicker={openInboxPicker}
    />,
    stateAfter(inbox.success({ activity: { items: { inbox: { items } } } })),
  );
  wait(100);
  return { alert, navigate, openInboxPicker };
}

test('while the folder is being made nothing starts, and the person is told to wait', () => {
  const { alert, navigate } = open({ ...BOILER, id: null });
  press('Note');
  // The clock runs on before the checks, so a navigation that merely came late would be caught
  // too.
  wait(1000);
  expect(alert.mock.lastCall?.[1]).toMatch(/^Please hold on/);
  expect(navigate).not.toHaveBeenCalled();
});

test('a second product in one folder is asked about', () => {
  const { alert, navigate } = open({ ...BOILER, pions: [{ id: 'b', type: 'brand' }] });
  press('Brand');
  wait(1000);
  expect(navigate).not.toHaveBeenCalled();
  // The third argument holds the buttons: the first one cancels and the second confirms.
  alert.mock.lastCall?.[2]?.[1]?.onPress?.();
  // The brand screen waits for the sheet to close and then for a further delay, so it does not
  // open at once.
  wait(1000);
  expect(navigate).toHaveBeenCalledWith('Brand', { cardId: 'boiler', title: 'Boiler' });
});

test('what waits in the inbox is offered, together and by its kind, but not what has lost its content', () => {
  const { openInboxPicker } = open(BOILER, ['note', 'note', 'arNote', 'photo']);
  press('Fetch from Inbox, 2');
  wait(1000);
  expect(openInboxPicker.mock.lastCall).toEqual(['note']);
  expect(screen.getByLabelText('Fetch from Inbox')).toBeTruthy();
  // The sheet has no line for `arNote`, so a badge with a count of one could only be the photo's,
  // and that has no content.
  expect(screen.queryByLabelText('Fetch from Inbox, 1')).toBeNull();
});
