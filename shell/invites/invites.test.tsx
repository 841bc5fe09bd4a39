/*
 * Tests `CheckInvitesOverlay`, which fetches invitations, and `PendingInvitePrompt`, which offers
 * the one in the store, together in one signed-in tree. `start` sets what the mocked request
 * answers, `pushInvitation` puts an invitation straight into the store, and the answers go out
 * through the spied `client.mutate`. Steps run inside `settle`, so that their promises and state
 * updates are done before anything is expected.
 */
import { act, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { CheckInvitesOverlay } from '@/auth/invites/CheckInvitesOverlay';
import { requestAction } from '@/core/actions/toolkit';
import { httpRequest } from '@/core/request/cancellable';
import { client } from '@/core/request/client';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { dispatch, getState } from '@/core/store/storeRef';
import { homeInvites } from '@/data/homes/actions';
import { getHomeId } from '@/data/homes/selectors';
import { captureError } from '@/platform/services/reporting';
import { hideKeyboard, showKeyboard } from '@/tools/jest/keyboard';
import { press } from '@/tools/jest/popups';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { LayerHost } from '@/ui/layers/LayerHost';
import { PendingInvitePrompt } from './PendingInvitePrompt';

jest.mock('@/core/request/cancellable');
jest.mock('@/platform/services/analytics');
jest.mock('@/platform/services/reporting');
jest.useFakeTimers();

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
const mutate = jest.spyOn(client, 'mutate');
const onFinish = jest.fn();

/**
 * The title is the id as well, so 'Cabin' can be looked for in the text, in the variables sent and
 * as the current home.
 */
const inviteTo = (title: string) => ({
  id: title,
  home: { id: title, title },
  inviteOwner: { id: 'u2', firstName: 'Anna' },
});
const ACCEPTED = { data: { acceptShareHomeInvite: { home: { id: 'Cabin', country: 'SE' } } } };

const settle = (step?: () => unknown) => act(async () => void (await step?.()));
/**
 * Hidden elements count too, or a second offer beneath the first would go unseen.
 */
const offers = () => screen.queryAllByText(/has invited you/, { includeHiddenElements: true }).length;

/**
 * Titles become the fetched list, and an empty list means no invitation; an Error makes the
 * request fail instead.
 */
async function start(waiting: string[] | Error) {
  jest.mocked(httpRequest).mockImplementation(async () => {
    if (waiting instanceof Error) throw waiting;
    return { data: { shareHomeInvites: waiting.map(inviteTo) } };
  });
  renderSignedIn(
    <LayerHost>
      <CheckInvitesOverlay onFinish={onFinish} />
      <PendingInvitePrompt />
    </LayerHost>,
  );
  await settle();
}

async function pushInvitation() {
  await start([]);
  await settle(() => dispatch(homeInvites.add({ homeInvite: inviteTo('Cabin') })));
}

// Forgets calls but keeps implementations: `mutate` would still answer as in the test before, so
// each test that presses a button sets its own answer first.
beforeEach(() => jest.clearAllMocks());

test('a check that fails is reported and counts as no invitation', async () => {
  await start(new Error('No network'));
  expect(onFinish).toHaveBeenCalledTimes(1);
  expect(jest.mocked(captureError).mock.lastCall?.[1].message).toBe(
    '[HomeInvites:fetchRequestError], No network',
  );
});

// Each row holds the button, the server's answer, the current home afterwards and the number of
// alerts. A `home` of null is an accept that failed: the check ends all the same, but with one
// alert.
test.each([
  ['Accept', ACCEPTED, 'Cabin', 0],
  ['Accept', { data: { acceptShareHomeInvite: { home: null } } }, null, 1],
  ['Decline', { data: {} }, null, 0],
])(
  'a check offers the first invitation and ends after %s with %j',
  async (button, answer, homeId, alerts) => {
    mutate.mockResolvedValue(answer);
    // Two are waiting, yet once 'Cabin' is answered no offer is left: this check does not go on to
    // 'Flat'.
    await start(['Cabin', 'Flat']);
    expect(screen.getByText('Bo, Anna has invited you to share the home Cabin')).toBeTruthy();
    expect(onFinish).not.toHaveBeenCalled();

    await settle(() => press(button));
    expect(mutate.mock.lastCall?.[0].variables).toEqual({ inviteId: 'Cabin' });
    expect([offers(), getHomeId(getState())]).toEqual([0, homeId]);
    expect(onFinish).toHaveBeenCalledTimes(1);
    expect(alert).toHaveBeenCalledTimes(alerts);
  },
);

test('an invitation that is both fetched and pushed is offered once; declining needs no server', async () => {
  // The server fails each answer, so the offer can go only if closing it does not depend on
  // success.
  mutate.mockRejectedValue(new Error('No network'));
  await start(['Cabin']);
  await settle(() => dispatch(homeInvites.add({ homeInvite: inviteTo('Cabin') })));
  expect(offers()).toBe(1);
  await settle(() => press('Decline'));
  expect(offers()).toBe(0);
});

test('an invitation that comes while somebody types waits until the keyboard has gone', async () => {
  await start([]);
  showKeyboard();
  await settle(() => dispatch(homeInvites.add({ homeInvite: inviteTo('Cabin') })));
  expect(offers()).toBe(0);
  hideKeyboard();
  expect(offers()).toBe(1);
});

test('an accept that gets no answer is sent once, and given up with the invitation still there', async () => {
  // Never settles, so the accept stays under way until the wait for it is given up.
  mutate.mockReturnValue(new Promise(() => {}));
  await pushInvitation();
  await settle(() => press('Accept'));
  await settle(() => press('Accept'));
  expect(mutate).toHaveBeenCalledTimes(1);

  await settle(() => jest.advanceTimersByTimeAsync(30_000));
  expect(alert).toHaveBeenCalledTimes(1);
  expect(screen.getByLabelText('Accept')).toBeEnabled();
});

test('a home that arrives after signing out is not kept for the next person', async () => {
  mutate.mockImplementation(async () => {
    // Signs out while the accept is under way: its answer then belongs to a session that is over,
    // and must not set the current home.
    dispatch(requestAction(DEAUTHENTICATE)());
    return ACCEPTED;
  });
  await pushInvitation();
  await settle(() => press('Accept'));
  expect(getHomeId(getState())).toBeNull();
});
