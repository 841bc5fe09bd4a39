/*
 * Runs the home settings page against a store with two homes and checks what it shows and which
 * actions it sends. Each test opens the page through one helper, which signs in Anna, makes h1 the
 * current home and then starts recording actions. The tests act through labels and test ids, and
 * compare the payloads of the recorded actions with what should have been sent.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { watchActions } from '@/core/store/actionLog';
import type { AppAction } from '@/core/store/types';
import { AUTHENTICATE } from '@/data/general/actions';
import { home, homes } from '@/data/homes/actions';
import type { Home } from '@/data/records';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { openSettingsPage, registerSettingsPages } from '@/ui/settings/pages';
import { HomeSettingsScreen } from './HomeSettingsScreen';

const ANNA = { id: 'u1', firstName: 'Anna', email: 'anna@example.com' };
const BO = { id: 'u2', firstName: 'Bo', lastName: 'Ek', email: 'bo@example.com' };
const HOME: Home = { id: 'h1', title: 'The Cottage', owner: ANNA, users: [BO, ANNA], countryISO: 'SWE' };

let dispatched: AppAction[];
/**
 * Does nothing until a page is opened, so the cleanup can run even if a test fails before that.
 * Afterwards it ends the recording, and one test's watcher does not hear the next test's actions.
 */
let stopWatching = () => {};
afterEach(() => stopWatching());
/**
 * Matches a part of the type, so 'DELETE_HOME' finds any action whose type contains it. The
 * payloads come in the order of sending.
 */
const sent = (type: string) =>
  dispatched.filter((action) => action.type.includes(type)).map(({ payload }) => payload);

function openHome(changes: Partial<Home> = {}, params = {}) {
  // Must come before rendering, so that timers started by the page are fake ones too.
  jest.useFakeTimers();
  registerSettingsPages({ properties: () => HomeSettingsScreen });
  // The changes apply to h1 alone; h2 is there so that a test can switch to another home.
  const state = stateAfter(
    { type: AUTHENTICATE.REQUEST, payload: { userId: ANNA.id, token: 'secret' } },
    homes.success({
      homes: [
        { ...HOME, ...changes },
        { ...HOME, id: 'h2', title: 'The boat' },
      ],
    }),
    home.set({ id: 'h1' }),
  );
  const { store } = renderScreen(null, state);
  // Emptied after the first render, so the list holds what happens from the opening of the page
  // on.
  dispatched = [];
  stopWatching = watchActions((action) => dispatched.push(action));
  act(() => openSettingsPage('properties', { ...screenProps<'HomeStart'>(), ...params }));
  wait(500);
  return store;
}
/**
 * Hidden elements count as well, so a page covered by a dialog is still open.
 */
const isOpen = () => screen.queryByText('Users with access', { includeHiddenElements: true }) !== null;

test('the owner deletes the home by typing its name, anew at each opening of the dialog', () => {
  openHome();
  const type = (text: string) =>
    fireEvent.changeText(screen.getByTestId('Settings.SettingsModal.DeleteHomeName'), text);
  // The button in the dialog is 'Delete Home', while the one that opens it is 'Delete home'. The
  // names are matched by case, which keeps the two apart.
  const confirm = () => {
    fireEvent.press(screen.getByRole('button', { name: 'Delete Home' }));
    wait(500);
  };
  press('Delete home');
  type('the cottage');
  fireEvent.press(screen.getByText('Cancel'));
  press('Delete home');
  // The right name was typed before the dialog was cancelled. Confirming now must send nothing,
  // which shows that the text was not kept.
  confirm();
  // A space at the end is enough to refuse the name, whereas capitals do not matter: 'the cottage'
  // is accepted below for 'The Cottage'.
  type('the cottage ');
  confirm();
  expect([isOpen(), sent('DELETE_HOME')]).toEqual([true, []]);
  type('the cottage');
  confirm();
  expect([isOpen(), sent('DELETE_HOME')]).toEqual([false, [{ id: 'h1' }]]);
});

test('the owner invites whoever has no access yet', () => {
  openHome({}, { showInviteAlert: true });
  press('Continue');
  const typeMail = (text: string) => fireEvent.changeText(screen.getByLabelText('Email'), text);
  typeMail('cleo@example');
  expect(screen.getByLabelText('Send invitation')).toBeDisabled();

  // Bo already has access, and the spaces around his address must not hide that.
  typeMail(' bo@example.com ');
  press('Send invitation');
  expect(sent('SHARE_HOME')).toEqual([]);

  typeMail('cleo@example.com');
  press('Send invitation');
  expect(sent('SHARE_HOME')).toEqual([{ homeId: 'h1', email: 'cleo@example.com', firstName: '' }]);
  expect(screen.queryByTestId('InviteToShareDialog')).toBeNull();
});

test('a member sees who has access, and the pictures, the cover first, cannot invite, and leaves', () => {
  // Expected to be missing from the tiles below, although it is among the users.
  const bot = { id: 'b1', firstName: 'Robot', source: 'vorla:bot' };
  openHome({
    image: { id: 'cover' },
    images: [{ id: 'garden' }],
    owner: BO,
    users: [bot, { id: 'u3' }, BO, ANNA],
  });
  // Anna, who is signed in, comes first and the owner second, though the users were given in
  // another order.
  const tiles = screen.getAllByTestId(/^(InvitedUser|HomeImage)/).map(({ props }) => props.testID);
  expect(tiles).toEqual([
    'InvitedUser#u1',
    'InvitedUser#u2',
    'InvitedUser#u3',
    'InvitedUserAddNew',
    'HomeImageSquarePlate#cover',
    'HomeImageSquarePlate#garden',
    'HomeImageSquarePlate#capture',
  ]);
  // This is u3, who has no name.
  expect(screen.getByText('Anonymous')).toBeTruthy();
  press('Invite');
  expect(screen.queryByTestId('InviteToShareDialog')).toBeNull();
  expect(screen.queryByText('Delete home')).toBeNull();
  expect(screen.getByLabelText('Leave home')).toBeTruthy();
});

// Outside Sweden the municipality is a text field. No blur is fired after typing, so it is the
// change of home that triggers the saving, and it must go to h1 although h2 is current by then.
test('the page closes as another home comes into view, and saves what was typed in its own', () => {
  const store = openHome({ countryISO: 'GBR', basicInfo: { homeType: 'apartment' } });
  const row = screen.getByLabelText('Municipality');
  fireEvent(row, 'focus');
  fireEvent.changeText(row, 'Leeds');
  act(() => void store.dispatch(home.set({ id: 'h2' })));
  expect(sent('UPDATE_HOME')).toMatchObject([{ home: { id: 'h1', municipality: 'Leeds' } }]);
  expect(isOpen()).toBe(false);
});

test('a Swedish home chooses its municipality from the list, by the beginning of its name', () => {
  openHome();
  fireEvent.press(screen.getByRole('button', { name: 'Municipality' }));
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'sk');
  wait(500);
  // The search ignores case, and ö is sorted like o: Skövde comes before Skurup.
  expect(screen.getAllByText(/^Sk.* kommun$/).map(({ props }) => props.children)).toEqual([
    'Skara kommun',
    'Skellefteå kommun',
    'Skinnskattebergs kommun',
    'Skövde kommun',
    'Skurups kommun',
  ]);
  fireEvent.press(screen.getByText('Skövde kommun'));
  // What is saved is the key of the municipality, while the field goes on showing its name.
  expect(sent('UPDATE_HOME')).toMatchObject([
    { home: { id: 'h1', municipality: 'municipalitySwedenSkövdekommun' } },
  ]);
  expect(screen.getByLabelText('Municipality')).toHaveProp('value', 'Skövde kommun');
});
