/*
 * Runs the combined account epics against scripted server answers and checks the actions they
 * emit, the token left behind and the calls that reach the mocked modules. Most tests go through
 * `run`, which starts the epics with a sign-in, dispatches one trigger, waits for the promises to
 * settle and returns what followed the trigger. Token and locale live outside the store and
 * outlast a test, so they are set afresh before each one. The tables hold one case per row, with
 * the expected outcome beside the answer that causes it.
 */
import { fromJS } from 'immutable';
import { EMPTY, Subject, throwError } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { showPlainAlert } from '@/core/alerts/alerts';
import { logAppOpenEvent } from '@/core/analytics/analytics';
import { getShortenedCurrentLocale, setCustomLocale } from '@/core/i18n/translate';
import { query, RequestError } from '@/core/request/query';
import { getToken, resetToken, saveToken } from '@/core/request/token';
import { AUTH_ERRORS, createEvent, DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { clearImageFiles, clearImageMemory } from '@/platform/persistence/imageCache';
import { updateMessagingUser } from '@/platform/services/messaging';
import { captureError } from '@/platform/services/reporting';
import { clearPdfCache } from '@/platform/viewers/pdfView';
import { startEpics } from '@/tools/jest/epics';
import { cache } from '../cards/actions';
import * as actions from '../general/actions';
import { homesCache } from '../homes/actions';
import { setBadge } from '../notification/actions';
import * as socket from '../socket/client';
import { accountEpics } from './epics';

jest.mock('@/core/alerts/alerts');
jest.mock('@/core/analytics/analytics');
// Only `query` is replaced. `RequestError` has to stay the real class, because the tests below
// construct it.
jest.mock('@/core/request/query', () => ({
  ...jest.requireActual('@/core/request/query'),
  query: jest.fn(),
}));
// Nothing is really written or read back here, so the token that `getToken` returns after
// `saveToken` is the one held in memory.
jest.mock('@/platform/persistence/credentials', () => ({
  readCredentials: async () => null,
  writeCredentials: async () => {},
  deleteCredentials: async () => {},
}));
jest.mock('@/platform/persistence/imageCache');
jest.mock('@/platform/services/messaging');
jest.mock('@/platform/viewers/pdfView');
jest.mock('@/platform/services/reporting');
jest.mock('../socket/client');

const TOKEN = 'the-first-token';
/**
 * Serves both as the payload of the sign-in and, with `token` overridden, as the stored slice in
 * the tests of the start.
 */
const person = { userId: 'u1', email: 'ann@example.com', token: TOKEN, language: 'en' };
const signIn = requestAction(actions.AUTHENTICATE)(person);
const signOut = requestAction(DEAUTHENTICATE)();
const deleteAccount = requestAction(DELETE_USER)({ id: 'u1' });
const offline = new HttpError('The server could not be reached');

/**
 * `setImmediate` fires after the pending promise callbacks have run, so a chain of awaits on
 * resolved promises is finished by then.
 */
const settled = () => new Promise((resolve) => setImmediate(resolve));
/**
 * `answers` is keyed by operation name. A plain value is the answer, an error makes the request
 * fail, and an observable such as `EMPTY` or a `Subject` decides for itself when and whether an
 * answer comes.
 */
async function run(trigger: AppAction, answers: Record<string, unknown> = {}) {
  const app = startEpics(accountEpics, answers, [signIn]);
  app.dispatch(trigger);
  await settled();
  // The first recorded action is the trigger itself. `emitted` is a copy taken now, so a test that
  // lets more time pass must read `app.actions` again.
  return { ...app, emitted: app.actions.slice(1) };
}

// `clearAllMocks` forgets calls but keeps implementations, so a one-time implementation that a
// test leaves unused would be served to the next test.
beforeEach(async () => {
  jest.clearAllMocks();
  setCustomLocale('en');
  await saveToken({ token: TOKEN });
});

describe('the start', () => {
  // No sign-in is passed here, as the session must come from the rehydrated slice alone. The slice
  // is an Immutable map because the epic calls `has` on it.
  const start = async (saved?: object) => {
    startEpics(accountEpics).dispatch({ type: REHYDRATE, payload: { general: saved && fromJS(saved) } });
    await settled();
  };

  test('resumes a stored session', async () => {
    // The slice holds only a flag in `token`. The socket must get the real token from the
    // credential store, hence `TOKEN` below and not `true`.
    await start({ ...person, token: true, lastName: 'Berg' });
    expect(socket.init).toHaveBeenCalledWith(TOKEN);
    expect(logAppOpenEvent).toHaveBeenCalled();
    expect(updateMessagingUser).toHaveBeenCalledWith({ email: person.email, name: 'Berg' });
  });

  test('resumes nothing unless the slice and the credential store agree', async () => {
    await start();
    // A key with a null value still passes `has('token')`, so this case gets as far as
    // `resumeSession` and has to be stopped there.
    await start({ ...person, token: null });
    // Comes after the first two starts, which must fail although a token is stored. The third has
    // a willing slice and no token.
    await resetToken();
    await start({ ...person, token: true });
    expect(socket.init).not.toHaveBeenCalled();
    expect(logAppOpenEvent).not.toHaveBeenCalled();
  });
});

describe('the end of a session', () => {
  // The last two columns count reports and alerts. `EMPTY` fails with null, which is neither
  // reported nor shown. A failed sign-out is reported but never alerted, while a failed deletion
  // is also alerted, except for the 500, which counts as already shown.
  test.each([
    [signOut, { LogoutUser: { logoutUser: {} } }, DEAUTHENTICATE.SUCCESS, 0, 0],
    [signOut, { LogoutUser: offline }, DEAUTHENTICATE.FAILURE, 1, 0],
    [signOut, { LogoutUser: EMPTY }, DEAUTHENTICATE.FAILURE, 0, 0],
    [deleteAccount, { DeleteUser: { deleteUser: { id: 'u1' } } }, DELETE_USER.SUCCESS, 0, 0],
    [deleteAccount, { DeleteUser: offline }, DELETE_USER.FAILURE, 1, 1],
    [deleteAccount, { DeleteUser: { deleteUser: null } }, DELETE_USER.FAILURE, 1, 1],
    [deleteAccount, { DeleteUser: new HttpError('500', 500) }, DELETE_USER.FAILURE, 1, 0],
    [deleteAccount, { DeleteUser: EMPTY }, DELETE_USER.FAILURE, 0, 0],
  ])(
    'leaves no token however it goes, and tells of a failure once (%#)',
    async (end, answers, outcome, reports, alerts) => {
      const { emitted } = await run(end, answers);
      // The exact list also proves that the clean-up, which listens to the same actions, emits
      // nothing of its own.
      expect(emitted.map(({ type }) => type)).toEqual([outcome]);
      expect(await getToken()).toBeNull();
      expect(captureError).toHaveBeenCalledTimes(reports);
      expect(showPlainAlert).toHaveBeenCalledTimes(alerts);
    },
  );

  test('closes the socket at once, and a late answer takes nothing from the next person', async () => {
    // A subject keeps the request open until the test answers it, which leaves room for the next
    // sign-in in between.
    const late = new Subject();
    const app = await run(signOut, { LogoutUser: late });
    expect(socket.disconnect).toHaveBeenCalledTimes(1);
    // The token has to outlive the trigger, since it signs the request that is still under way.
    expect(await getToken()).toBe(TOKEN);

    // Only the token changes and the state stays signed out, so it is the `isOutdated` check that
    // must hold the clean-up back, not `isAuthenticated`.
    await saveToken({ token: 'the-next-token' });
    late.next({ logoutUser: {} });
    await settled();
    expect(app.actions.at(-1)?.type).toBe(DEAUTHENTICATE.SUCCESS);
    expect(await getToken()).toBe('the-next-token');
    expect(socket.disconnect).toHaveBeenCalledTimes(1);
  });

  test('goes on cleaning up after a step has failed', async () => {
    // This step comes before the two expected below in the clean-up list, so they run only if its
    // rejection is caught.
    jest.mocked(clearImageMemory).mockRejectedValueOnce(new Error('Busy'));
    await run(signOut);
    expect(clearImageFiles).toHaveBeenCalled();
    expect(clearPdfCache).toHaveBeenCalled();
  });
});

describe.each([
  [
    'changePassword',
    actions.changePassword,
    actions.changePassword.fetch({ id: 'u1', oldPassword: 'a', newPassword: 'b' }),
  ],
  [
    'completeChangeEmail',
    actions.completeChangeEmail,
    actions.completeChangeEmail.fetch({ id: 'u1', newEmail: 'b@c.se', confirmationCode: '1', password: 'a' }),
  ],
])('%s', (name, family, trigger) => {
  test('gives the new token to requests and to the socket', async () => {
    // `name` is both the operation and the field in its answer, so the outer key picks the request
    // and the inner one is what the server returns.
    const { emitted } = await run(trigger, { [name]: { [name]: { token: 'the-new-token' } } });
    expect(emitted).toEqual([family.success()]);
    expect(await getToken()).toBe('the-new-token');
    expect(socket.init).toHaveBeenCalledWith('the-new-token');
  });

  // Three ways to get no token: no answer at all, a failure without a value, and an answer whose
  // record is null. The old token must survive each.
  test.each([EMPTY, throwError(() => undefined), { [name]: null }])(
    'ends in its error without one (%#)',
    async (answer) => {
      const { emitted } = await run(trigger, { [name]: answer });
      // The error differs from row to row, so only the type is compared. The null merely serves to
      // build an action of that type.
      expect(emitted.map(({ type }) => type)).toEqual([family.error({ error: null }).type]);
      expect(await getToken()).toBe(TOKEN);
    },
  );

  // The requests of these cases fail as `offline`, so nobody knows whether the change was made.
  // Signing in through `query` with the new credentials finds out: a refusal means it was not, and
  // a token for the same id means it was.
  const refused = new RequestError('Wrong', AUTH_ERRORS.WRONG_COMBINATION, 400);
  const renewed = { data: { user: { id: 'u1', token: 'the-new-token' } } };
  // Same shape as `renewed` but another id, so its token must not be taken over.
  const somebodyElse = { data: { user: { id: 'u2', token: 'another-token' } } };
  // Each row holds the title, the successive answers of `query`, the final action, the token left
  // and the alerts. In the second row two attempts fail before the third succeeds, so the person
  // is alerted meanwhile. The last row ends with the original `offline` error.
  test.each([
    ['been made if the new credentials let in', [renewed], family.success(), 'the-new-token', []],
    [
      'been made if they do so later',
      [offline, offline, renewed],
      family.success(),
      'the-new-token',
      [/As soon as/],
    ],
    [
      'not been made if they are refused',
      [refused],
      family.error({ error: refused }),
      TOKEN,
      [/has not been/],
    ],
    ['an unknown end otherwise', [somebodyElse], family.error({ error: offline }), TOKEN, [/may or may not/]],
  ])('whose answer was lost has %s', async (_, answers, expected, token, alerts) => {
    // Queues one implementation per answer, used up in order. Any further call gets undefined from
    // the bare mock.
    for (const answer of answers)
      jest.mocked(query).mockImplementationOnce(async () => {
        if (answer instanceof Error) throw answer;
        return answer;
      });
    // Must come before `run`, or the epics would set real timers. `setImmediate` stays real
    // because `settled` waits for it.
    jest.useFakeTimers({ doNotFake: ['setImmediate'] });
    const app = await run(trigger, { [name]: offline });
    await jest.advanceTimersByTimeAsync(10_000);
    jest.useRealTimers();
    expect(app.actions.slice(1)).toEqual([expected]);
    expect(await getToken()).toBe(token);
    const told = jest.mocked(showPlainAlert).mock.calls.map(([{ message }]) => message);
    expect(told).toEqual(alerts.map((text) => expect.stringMatching(text)));
  });
});

describe.each([
  ['validateFacebookSignUpData', actions.validateFacebookSignUpData.fetch({ facebookToken: 'f' })],
  [
    'validateGoogleSignUpData',
    actions.validateGoogleSignUpData.fetch({ googleTokens: { access_token: 'g' } }),
  ],
])('%s', (name, trigger) => {
  // Success returns the whole input with the flag added, so the expected payload is built from the
  // trigger.
  const valid = { ...trigger.payload, isSignUpDataValidated: true };
  const refused = { error: new Error('Validation failed') };

  // The last column counts reports. An existing account passes as valid, and a plain no or a
  // missing answer is refused unreported. Only a real failure keeps its own error and is reported.
  test.each([
    [{ validateSignUpData: true }, valid, 0],
    [new Error('User already exists'), valid, 0],
    [{ validateSignUpData: false }, refused, 0],
    [EMPTY, refused, 0],
    [offline, { error: offline }, 1],
  ])('always gives the screen something to go on with (%#)', async (answer, payload, reports) => {
    const { emitted } = await run(trigger, { [name]: answer });
    expect(emitted.map((action) => action.payload)).toEqual([payload]);
    expect(captureError).toHaveBeenCalledTimes(reports);
  });
});

test('the language changes only when the server has taken it', async () => {
  const swedish = actions.setLanguage.request({ userId: 'u1', language: 'sv' });
  await run(swedish, { UpdateUser: offline });
  expect(getShortenedCurrentLocale()).toBe('en');
  const { requests } = await run(swedish, { UpdateUser: { user: { id: 'u1' } } });
  // The action says `userId`, but the server is sent `id`.
  expect(requests[0]?.variables).toEqual({ id: 'u1', language: 'sv' });
  expect(getShortenedCurrentLocale()).toBe('sv');
});

const user = { id: 'u1', image: { id: 'f1' } };
/**
 * To-dos name their cards as well, which the cache update needs. Tips do without.
 */
const todos = { type: 'todo', ids: ['p1'], cards: ['c1'] };
const tips = { type: 'tips', ids: ['p2'] };
const { activity, badgesCount, fetchHomeTimeline } = actions;

// Each row gives a trigger, the answers and the exact actions in order. An empty list, as for the
// inbox without activity, means that nothing may be emitted.
test.each<[AppAction, Record<string, unknown>, AppAction[]]>([
  [
    actions.updateUserImage.fetch({ id: 'u1', image: 'f1' }),
    { UpdateUserImage: { user } },
    [actions.updateUserImage.success(user), homesCache.updateUserImageInUsers(user)],
  ],
  [
    actions.fetchUser.fetch({ id: 'u1' }),
    { FetchUser: { user: null } },
    [actions.fetchUser.error({ error: expect.any(Error) })],
  ],
  [
    fetchHomeTimeline.fetch({ homeId: 'h1' }),
    { timelines: { timelines: [] } },
    [fetchHomeTimeline.success({ homeId: 'h1', timelines: [] }), actions.updateTimelineFilters()],
  ],
  [
    badgesCount.fetch(),
    { Activity: { activity: { count: 3 } } },
    [setBadge({ badge: 3 }), badgesCount.success({ activity: { count: 3 } })],
  ],
  [
    activity.fetch(),
    { Activity: { activity: null } },
    [activity.error({ error: new Error('invalid data') })],
  ],
  [actions.inbox.fetch(), { Activity: { activity: null } }, []],
  [
    activity.dismissAll(todos),
    { DeletePions: { deletePions: [] } },
    [activity.dismissAllSuccess(todos), cache.updateCardActioPionStatus(todos)],
  ],
  [
    activity.dismissAll(tips),
    { PionsView: { pionsView: true } },
    [activity.dismissAllSuccess(tips), cache.updateCardPionsViewStatus(tips)],
  ],
  [activity.dismissAll(tips), { PionsView: offline }, [activity.dismissAllError({ error: offline })]],
  [
    requestAction(actions.DELETE_FILE)({ id: 'f1' }),
    { DeleteFile: offline },
    [createEvent.error({ error: offline })],
  ],
])('%j', async (trigger, answers, expected) => {
  expect((await run(trigger, answers)).emitted).toEqual(expected);
});
