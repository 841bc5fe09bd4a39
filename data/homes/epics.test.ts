/*
 * Runs the homes' epics against prepared answers and checks the actions, the requests and the
 * resulting state. `startEpics` takes the answers by operation name and, if need be, actions that
 * set up the state first. A `Subject` as an answer keeps a request open, so that a test can change
 * the state before the answer or failure arrives. Most of the cases here concern such overlaps,
 * and answers that lack their record.
 */
import { Subject } from 'rxjs';
import { Analytics } from '@/core/analytics/analytics';
import { startEpics } from '@/tools/jest/epics';
import { AUTHENTICATE, fetchHomeTimeline, generalCache, SIGNED_UP } from '../general/actions';
import type { Home } from '../records';
import {
  createHome,
  createShortcut,
  home,
  homeFeeds,
  homeImages,
  homeInvites,
  homes,
  homesCache,
  reorderHomes,
  shareHome,
  updateHome,
} from './actions';
import { homesEpic } from './epics';
import {
  getHomeByIdJs,
  getHomeCreateLoading,
  getHomeId,
  getHomeImageJS,
  getHomeImagesJS,
  getHomes,
  getPendingHomeInvite,
  getPendingHomeInvites,
} from './selectors';

// Holds the clock still, and has to come before `newHome` reads it: the 1500 milliseconds would
// otherwise grow by the time the test takes, and the exact 1.5 seconds below would not match.
jest.useFakeTimers();

/**
 * Both start with empty tags, so the shortcut test can tell a home that was left alone from one
 * that was changed.
 */
const [cabin, flat]: Home[] = [
  { id: 'cabin', tags: [] },
  { id: 'flat', tags: [] },
] as [Home, Home];
/**
 * The starting point of several tests: two homes are stored, and the cabin is the one in view.
 */
const inCabin = [homes.success({ homes: [cabin, flat] }), home.set({ id: 'cabin' })];
const newHome = { title: 'Cabin', timeScreenOpened: Date.now() - 1500 };

// The order is part of the check: the home is stored before it becomes the current one, and its
// timeline is asked for last. The opening time goes to the statistics, as (now - (now - 1500)) /
// 1000 = 1.5 seconds.
test('a new home is stored, becomes the current one and gets its timeline', () => {
  const logged = jest.spyOn(Analytics, 'logEvent').mockResolvedValue();
  const createdHome = { id: 'cabin', country: 'Sweden' };
  const app = startEpics(homesEpic, { CreateHome: { home: createdHome } });
  app.dispatch(createHome.fetch(newHome));
  expect(app.actions).toEqual([
    createHome.fetch(newHome),
    createHome.success({ createdHome }),
    homesCache.addHome({ createdHome }),
    home.set({ id: 'cabin' }),
    home.setCountry({ country: 'Sweden' }),
    generalCache.increaseUserDataHomesCount(),
    fetchHomeTimeline.fetch({ homeId: 'cabin' }),
  ]);
  expect(getHomes(app.state()).size).toBe(1);
  expect(logged.mock.calls).toEqual([['created_home', { time_taken: 1.5 }]]);
});

/**
 * Matches an error whatever its text, for the cases where the wording doesn't matter.
 */
const missing = { error: expect.any(Error) };
// The last row differs from the rest: a missing feed is a success with nothing in it. For
// `ReorderHomes` the whole answer is null, while the others are objects without a usable record.
test.each([
  ['Home', { home: null }, home.fetch({ id: 'x' }), home.error({ error: new Error('FetchHomeError') })],
  [
    'ReorderHomes',
    null,
    homes.reorderAll({ homeIds: [] }),
    reorderHomes.error({ error: new Error('Null response') }),
  ],
  ['CreateHome', { home: null }, createHome.fetch(newHome), createHome.error(missing)],
  ['UpdateHome', {}, updateHome.fetch({ id: 'x' }), updateHome.error(missing)],
  ['CreateShortcut', {}, createShortcut.fetch({ home: 'x', tag: 't' }), createShortcut.error(missing)],
  ['HomeFeed', {}, homeFeeds.fetch({ homeId: 'x' }), homeFeeds.success({ homeFeed: [] })],
])('an answer to %s without its record', (operation, answer, trigger, outcome) => {
  const app = startEpics(homesEpic, { [operation]: answer });
  app.dispatch(trigger);
  // Compares the trigger and its direct outcome; actions that follow, such as those that undo a
  // change, are left open.
  expect(app.actions.slice(0, 2)).toEqual([trigger, outcome]);
});

test('an order of the homes that the server did not take is taken back', () => {
  const app = startEpics(homesEpic, { ReorderHomes: null }, [
    homes.success({ homes: ['villa', 'cabin'].map((id) => ({ id })) as never }),
  ]);
  app.dispatch(homes.reorderAll({ homeIds: ['cabin', 'villa'] }));
  expect(
    getHomes(app.state())
      .map((one) => one.get('id'))
      .toArray(),
  ).toEqual(['villa', 'cabin']);
});

// The new order puts the sauna first, which would make it the cover. The roof is added while the
// request is open, so restoring a saved copy of the old list would lose it. After the failure the
// cover is back, and the rest are lake, sauna and roof.
test('an order of pictures that was not saved is taken back, but not what another member has added', () => {
  const answer = new Subject();
  const [cover, lake, sauna] = [
    { id: 'cover' },
    { id: 'lake', orderInHome: 0 },
    { id: 'sauna', orderInHome: 1 },
  ];
  const app = startEpics(homesEpic, { ReorderHomeImages: answer }, [
    homes.success({ homes: [{ id: 'cabin', image: cover, images: [lake, sauna] }] }),
  ]);
  const items = [sauna, cover, lake];
  app.dispatch(homeImages.reorderAll({ items, homeId: 'cabin', knownImageIds: ['cover', 'lake', 'sauna'] }));
  const added = { id: 'roof', orderInHome: 2 };
  const { images } = getHomeByIdJs(app.state(), 'cabin') as Home;
  app.dispatch(homesCache.updateHome({ updatedHome: { id: 'cabin', images: [...(images ?? []), added] } }));
  answer.error(new Error('Refused'));
  expect(getHomeImageJS(app.state(), 'cabin')).toEqual(cover);
  expect(getHomeImagesJS(app.state(), 'cabin')).toEqual([lake, sauna, added]);
});

// No answer is set up here. The error is null, as there is nothing left to tell, but the action
// must still come, or `getHomeCreateLoading` would stay true.
test('no screen waits for ever when a failure was dealt with elsewhere', () => {
  const app = startEpics(homesEpic);
  app.dispatch(createHome.fetch(newHome));
  expect(app.actions[1]).toEqual(createHome.error({ error: null }));
  expect(getHomeCreateLoading(app.state())).toBe(false);
});

// The cabin is in view, but the fetched list lacks it. The second case has no stored list at all,
// so the epics can't rely on finding the cabin there first.
test.each([
  ['goes on in the first that is left', inCabin, [flat], 'flat'],
  ['does so too when the stored list lacks it', [home.set({ id: 'cabin' })], [flat], 'flat'],
  ['is in none when none is left', inCabin, [], null],
])('somebody who was removed from the home in view %s', (_, before, left, current) => {
  const app = startEpics(homesEpic, { Homes: { homes: left } }, before);
  app.dispatch(homes.fetch());
  expect(getHomeId(app.state())).toBe(current);
});

// The barn is missing from the answer because it was added after the request went out, not because
// the person was removed. The success must be the last action: a `home.set` after it would move
// the person out of the barn.
test('a home that was chosen while an older list was on its way stays', () => {
  const answer = new Subject();
  const app = startEpics(homesEpic, { Homes: answer }, inCabin);
  app.dispatch(homes.fetch());
  app.dispatch(homesCache.addHome({ createdHome: { id: 'barn' } }));
  app.dispatch(home.set({ id: 'barn' }));
  answer.next({ homes: [cabin, flat] });
  expect(app.actions.at(-1)).toEqual(homes.success({ homes: [cabin, flat] }));
});

// The flat is in view when the answer arrives, yet the tags must go to the cabin, and the flat's
// must stay empty.
test('shortcuts stay with the home that they were asked for', () => {
  const answer = new Subject();
  const app = startEpics(homesEpic, { CreateShortcut: answer }, inCabin);
  const tags = [{ id: 'roof', title: 'Roof' }];
  app.dispatch(createShortcut.fetch({ home: 'cabin', tag: 'roof' }));
  app.dispatch(home.set({ id: 'flat' }));
  answer.next({ createUserHomeTag: { tags } });
  expect(['cabin', 'flat'].map((id) => getHomeByIdJs(app.state(), id)?.tags)).toEqual([tags, []]);
});

// Both requests are open at once, and the second is answered first. If a new request cancelled the
// one before, Ann's invitation would be missing; the list follows the order of the answers.
test('two people invited in a row are both listed', () => {
  const answers: Record<string, Subject<unknown>> = { ann: new Subject(), bo: new Subject() };
  const app = startEpics(homesEpic, { ShareHome: ({ email }: { email: string }) => answers[email] });
  for (const email of ['ann', 'bo']) app.dispatch(shareHome.fetch({ homeId: 'cabin', email }));
  for (const id of ['bo', 'ann']) answers[id]?.next({ shareHome: { id } });
  expect(
    getPendingHomeInvites(app.state())
      .map((invite) => invite.get('id'))
      .toJS(),
  ).toEqual(['bo', 'ann']);
});

describe('an invitation that waits on the server', () => {
  const waiting = (...ids: string[]) => ({ shareHomeInvites: ids.map((id) => ({ id })) });
  const signIn = (checkHomeInvites = false) => ({
    type: AUTHENTICATE.REQUEST,
    payload: { token: 'secret', checkHomeInvites },
  });
  // Signed in, with an invitation already on the screen.
  const shown = [signIn(), homeInvites.add({ homeInvite: { id: 'shown' } })];

  // In the first case `shown` still waits, so it stays although `older` comes before it, and no
  // homes are fetched. In the other two it is gone, perhaps accepted elsewhere, so the homes are
  // asked for again.
  test.each([
    [['older', 'shown'], 'shown', []],
    [['other'], 'other', ['Homes']],
    [[], undefined, ['Homes']],
  ])('of %j, %s is offered; one that is gone may have brought a home', (ids, offered, asked) => {
    const app = startEpics(homesEpic, { ShareHomeInvites: waiting(...ids) }, shown);
    app.dispatch(homeInvites.check());
    expect(getPendingHomeInvite(app.state())?.id).toBe(offered);
    // Skips the request for the invitations themselves. The lengths must agree too, so an empty
    // list means that no other request was made.
    expect(app.requests.slice(1)).toMatchObject(asked.map((name) => ({ name })));
  });

  // Checks before the sign-in and during the sign-up offer nothing. `SIGNED_UP.REQUEST` then
  // brings the invitation without another `check`.
  test('is not offered in the middle of a sign-up, but at its end', () => {
    const app = startEpics(homesEpic, { ShareHomeInvites: waiting('i1') });
    for (const action of [homeInvites.check(), signIn(true), homeInvites.check()]) app.dispatch(action);
    expect(getPendingHomeInvite(app.state())).toBeNull();
    app.dispatch({ type: SIGNED_UP.REQUEST });
    expect(getPendingHomeInvite(app.state())?.id).toBe('i1');
  });

  // The answer still lists the invitation, as it was asked for before the removal; storing it
  // would show the person again what they had just dismissed.
  test('does not come back with an answer that was on its way when it was declined', () => {
    const answer = new Subject();
    const app = startEpics(homesEpic, { ShareHomeInvites: answer }, shown);
    app.dispatch(homeInvites.check());
    app.dispatch(homeInvites.remove());
    answer.next(waiting('shown'));
    expect(getPendingHomeInvite(app.state())).toBeNull();
  });
});
