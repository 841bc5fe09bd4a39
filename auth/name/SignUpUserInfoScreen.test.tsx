/*
 * Drives the name screen in a first run and checks the store: a name is kept and the sign-up ended
 * only after a successful save, while skipping ends it without one.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { httpRequest } from '@/core/request/cancellable';
import { client } from '@/core/request/client';
import { firstName, signedUp } from '@/data/general/selectors';
import { openInFirstRun, press } from '@/tools/jest/firstRun';
import { SignUpUserInfoScreen } from './SignUpUserInfoScreen';

jest.mock('@/core/request/cancellable');

const SAVED = { data: { user: { id: 'u1', firstName: 'Anna', lastName: '' } } };
const save = jest.spyOn(client, 'mutate');

beforeEach(() => {
  save.mockReset();
  // No invitations are waiting, so the check after the name can finish by itself and end the
  // sign-up.
  jest.mocked(httpRequest).mockResolvedValue({ data: { shareHomeInvites: [] } });
});

test('a name that the server refuses is not kept, and the sign-up ends only when it has been saved', async () => {
  const { state } = openInFirstRun(SignUpUserInfoScreen);
  fireEvent(screen.getByLabelText('First name'), 'focus');
  expect(screen.getByText(/We use your name/)).toBeTruthy();
  fireEvent.changeText(screen.getByLabelText('First name'), 'Anna');
  await press('Next');
  // "Next" only moves on to the last name.
  expect(save).not.toHaveBeenCalled();
  // The focus event is fired by hand, since the saving button appears only once the last name has
  // reported focus.
  fireEvent(screen.getByLabelText('Last name'), 'focus');

  // The first press fails and the second succeeds, from the same screen.
  save.mockRejectedValueOnce(new Error('No')).mockResolvedValueOnce(SAVED);
  await press("Let's get started");
  expect([firstName(state()), signedUp(state())]).toEqual(['', false]);
  await press("Let's get started");
  expect([firstName(state()), signedUp(state())]).toEqual(['Anna', true]);
});

test('skipping saves nothing of what was typed', async () => {
  const { state } = openInFirstRun(SignUpUserInfoScreen);
  fireEvent.changeText(screen.getByLabelText('First name'), 'Anna');
  await press('Skip this');
  expect(save).not.toHaveBeenCalled();
  expect(signedUp(state())).toBe(true);
});
