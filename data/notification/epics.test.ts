/*
 * Runs the notification epic with scripted server answers and checks what it requests, what it
 * dispatches and what ends up in the store. The third argument of `startEpics` prepares the state:
 * its actions are reduced first and do not show up in `app.actions`. Nothing here answers a
 * `card.fetch`, so a folder counts as loading until a test dispatches `card.success` itself.
 */
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { startEpics } from '@/tools/jest/epics';
import { card } from '../cards/actions';
import { AUTHENTICATE } from '../general/actions';
import { pion, TOGGLE_ACTION_PION, tipPions } from '../pions/actions';
import type { Pion } from '../records';
import * as actions from './actions';
import { notificationEpic } from './epics';
import { getItemsToNotify } from './selectors';

const { prefetchCard, prefetchPion } = actions;
/**
 * Gives the state a person, `me`, against whom the creator of a pion is compared and whose leaving
 * ends the waiting refreshes.
 */
const signedIn = [requestAction(AUTHENTICATE)({ userId: 'me', token: 'token' })];

describe('the device', () => {
  const device = { deviceId: 'd1', deviceType: 'android', deviceToken: 'push' };

  test('is unregistered and has its badge reset only once it has been registered', () => {
    // The answer to `SetDevice` has a `user` too, which the success action expected below does not
    // carry on.
    const app = startEpics(notificationEpic, {
      SetDevice: { setDevice: { ...device, user: 'me' } },
      UnsetDevice: { unsetDevice: device },
      ResetDeviceBadge: {},
    });
    const both = [actions.unsetDevice.fetch(), actions.resetDeviceBadge.fetch()];
    // The first pair comes while the store has no device id and must send nothing. The badge is
    // set to 3 because 0 is also its initial value, so the last check would otherwise prove
    // nothing.
    for (const action of [...both, actions.setDevice.set(device), actions.setBadge({ badge: 3 }), ...both])
      app.dispatch(action);

    expect(app.requests).toMatchObject([
      { name: 'SetDevice', variables: device },
      { name: 'UnsetDevice', variables: { deviceId: 'd1' } },
      { name: 'ResetDeviceBadge', variables: { deviceId: 'd1' } },
    ]);
    expect(app.actions).toEqual(
      expect.arrayContaining([actions.setDevice.success(device), actions.unsetDevice.success(device)]),
    );
    expect(app.state().getIn(['notification', 'badge'])).toBe(0);
  });
});

// The columns are the trigger, the actions that came before it, and what must follow. A running
// fetch of another folder or pion is enough to hold a refresh back.
test.each([
  [prefetchCard({ id: 'c1' }), [], [card.fetch({ id: 'c1' })]],
  [prefetchCard({}), [], []],
  [prefetchCard({ id: 'c1' }), [card.fetch({ id: 'c2' })], []],
  [prefetchPion({ cardId: 'c1', pionId: 'p1' }), [], [card.fetch({ id: 'c1' })]],
  [prefetchPion({ cardId: 'c1', pionId: 'p1' }), [pion.fetch({ id: 'p2' })], []],
  [actions.fetchTipPions({ card: 'c1' }), [], [tipPions.fetch({ card: 'c1', showNotification: true })]],
  [
    actions.dismissActionPion({ cardId: 'c1', actionPionType: 'manual' }),
    [],
    [requestAction(TOGGLE_ACTION_PION)({ id: 'c1', actionPionType: 'manual', dismiss: true })],
  ],
])('a refresh is passed on unless a fetch is running (%#)', (trigger, before, expected) => {
  const app = startEpics(notificationEpic, {}, before);
  app.dispatch(trigger);
  // The first action is the trigger itself.
  expect(app.actions.slice(1)).toEqual(expected);
});

test('refreshes that come while a folder loads follow it, each folder once, but outlast no sign-out', () => {
  const app = startEpics(notificationEpic, {}, [...signedIn, card.fetch({ id: 'c1' })]);
  const fetched = () => app.actions.filter(({ type }) => type === card.fetch({ id: '' }).type);
  // The second `c1` arrives while the first is still waiting, and is dropped.
  for (const id of ['c1', 'c2', 'c1']) app.dispatch(prefetchCard({ id }));
  app.dispatch(card.success({ card: { id: 'c1' } }));
  // The fetches of `c1` and `c2` now keep the state busy, so `c3` waits until the sign-out ends
  // it.
  app.dispatch(prefetchCard({ id: 'c3' }));
  app.dispatch(requestAction(DEAUTHENTICATE)());
  expect(fetched()).toEqual([card.fetch({ id: 'c1' }), card.fetch({ id: 'c2' })]);
});

describe('the queue', () => {
  const note = (id: string, creator: string, payload: Pion['payload']): Pion => ({
    id,
    type: 'note',
    payload,
    createdBy: { id: creator },
  });
  // `blank` has an empty list and an empty text, which both count as no content.
  const pions = [
    note('theirs', 'other', { content: 'Hi' }),
    note('mine', 'me', { content: 'Hi' }),
    note('blank', 'other', { files: [], content: '' }),
  ];
  const queued = (app: ReturnType<typeof startEpics>) =>
    getItemsToNotify(app.state())
      .toArray()
      .map((item) => `${item.get('type')} ${item.get('id')}`);

  // A created id goes before an updated one, and only a creation is checked for content, which is
  // why `blank` is announced as updated but not as created.
  test.each([
    [{ createdPionId: 'theirs', updatedPionId: 'mine' }, 'c1', ['PION_CREATED theirs']],
    [{ updatedPionId: 'blank' }, 'c1', ['PION_UPDATED blank']],
    [{ createdPionId: 'blank' }, 'c1', []],
    [{ createdPionId: 'gone' }, 'c1', []],
    [{ updatedPionId: 'mine' }, 'c1', []],
    [{ createdPionId: 'theirs', skipInternal: true }, 'c1', []],
    [undefined, 'c1', []],
    [{ createdPionId: 'theirs' }, 'c2', []],
  ])('after %j and the arrival of %s holds %j', (infoData, arrived, expected) => {
    const app = startEpics(notificationEpic, {}, signedIn);
    app.dispatch(prefetchCard({ id: 'c1', infoData }));
    // In the last row `c2` uses up the single look at the next arrival, so `c1` comes too late. In
    // the others `c1` arrives twice and must not be announced twice.
    for (const id of [arrived, 'c1']) app.dispatch(card.success({ card: { id, pions } }));
    expect(queued(app)).toEqual(expected);
  });

  test('holds nothing twice, and the newest first', () => {
    const tips = actions.addCardBatchNotifications('c1', pions.slice(0, 2));
    const app = startEpics(notificationEpic, {}, [
      tips,
      actions.addCardToNotify('c1', { createdPionId: 'p1' }),
      actions.addCardToNotify('c1', { updatedPionId: 'p1' }),
      tips,
      actions.removeCardFromNotify('mine'),
    ]);
    // The repeated batch goes to the front again, ahead of `p1`, and `mine` is then removed. The
    // update of `p1` found it waiting and changed nothing.
    expect(queued(app)).toEqual(['PION_CREATED theirs', 'PION_CREATED p1']);
  });
});
