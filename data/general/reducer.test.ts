/*
 * Runs the real reducer on lists of actions, starting from `initialState`, and checks the state
 * that comes out. Most checks compare plain copies of the state, while those for edits that bring
 * nothing new compare the objects themselves, as such an edit must return the very state it was
 * given. The blocks follow the slice: the start of the app, the session, loading and errors, the
 * activity feed, and the timelines with their filters.
 */
import { fromJS } from 'immutable';
import { requestAction, success } from '@/core/actions/toolkit';
import { dayjs } from '@/core/dates/dayjs';
import { getShortenedCurrentLocale, setCustomLocale } from '@/core/i18n/translate';
import { appError, DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction } from '@/core/store/types';
import { deleteHome, home, homesCache, leaveHome } from '../homes/actions';
import type { Pion } from '../records';
import * as actions from './actions';
import { initialState } from './parts/state';
import { reducer } from './reducer';

const { activity, generalCache } = actions;

/**
 * Without any steps this is `initialState` itself, which makes `plain()` the expected value after
 * a full reset.
 */
const stateAfter = (...steps: AppAction[]) => steps.reduce(reducer, initialState);
// biome-ignore lint/suspicious/noExplicitAny: each test reads what it needs
const plain = (...steps: AppAction[]): any => stateAfter(...steps).toJS();
/**
 * The stored slice is immutable when it arrives, hence `fromJS`. Without an argument there is no
 * slice at all, as on a first start.
 */
const restore = (saved?: object) => ({ type: REHYDRATE, payload: { general: saved && fromJS(saved) } });
/**
 * Leaving out `homesCount` stands for an answer that does not tell it, which sign-in treats as
 * having no home.
 */
const signIn = (homesCount?: number) =>
  requestAction(actions.AUTHENTICATE)({
    userId: 'u1',
    email: 'a@b.se',
    token: 'a-secret-token',
    language: 'sv',
    homesCount,
  });

// Restoring a language sets the locale for the whole module, so without this 'sv' would leak into
// the tests that follow.
afterEach(() => setCustomLocale('en'));

describe('the start', () => {
  // Any stored `appInit` or `userId` shows that the app has run before, which is why even a stored
  // 'firstInit' becomes 'inited'. In the last row two homes outweigh the stored `onboarding:
  // true`.
  test.each([
    [undefined, 'firstInit', false],
    [{ appInit: 'firstInit' }, 'inited', false],
    [{ userId: 'u1', userData: { homesCount: 0 } }, 'inited', true],
    [{ userId: 'u1', userData: { homesCount: 2 }, onboarding: true }, 'inited', false],
  ])('with %j stored is "%s", onboarding %s', (saved, appInit, onboarding) => {
    expect(plain(restore(saved))).toMatchObject({ initialized: true, appInit, onboarding });
  });

  test('brings back the language of texts and dates, but nothing that was under way', () => {
    const state = plain(
      restore({ language: 'sv', loading: 2, activityLoading: true, signedUp: true, hints: { a: 3 } }),
    );
    // The hints show that the rest of the stored slice is kept. A stored `loading` of 2 would
    // otherwise never get back to 0.
    expect(state).toMatchObject({ loading: 0, activityLoading: false, signedUp: false, hints: { a: 3 } });
    // Texts and dates each have a locale of their own, and both must follow.
    expect([getShortenedCurrentLocale(), dayjs.locale()]).toEqual(['sv', 'sv']);
  });
});

describe('the session', () => {
  test('keeps a flag in the place of the token, and sends somebody without a home to onboarding', () => {
    expect(plain(signIn())).toMatchObject({ userId: 'u1', token: true, onboarding: true });
    expect(plain(signIn(3)).onboarding).toBe(false);
    // Searches the whole state as text, so the token is found under whatever key it might end up.
    expect(JSON.stringify(stateAfter(signIn()))).not.toContain('a-secret-token');
  });

  test.each([requestAction(DEAUTHENTICATE)(), requestAction(DELETE_USER)({ id: 'u1' })])(
    '$type leaves only what belongs to the device',
    (end) => {
      // Each of these changes a key that `signOut` keeps, away from its initial value, so that a
      // lost key shows up.
      const ofDevice = [
        actions.toggleAppLock('useAppLockOnStart', true),
        actions.toggleExternalLinking({ state: true }),
        actions.setDisclaimerSlider(),
        requestAction(actions.TOGGLE_HOME_KITCHEN_SLIDER)({ completed: true }),
      ];
      // These change what must be gone afterwards, such as the user, the home in view, a hint and
      // a timeline.
      const ofPerson = [
        signIn(1),
        actions.fetchUser.success({
          id: 'u1',
          firstName: 'Ann',
          hasPassword: true,
          settings: { tips: true },
        }),
        home.set({ id: 'h1' }),
        home.setCountry({ country: 'Sweden' }),
        actions.switchHaptickFeedback(false),
        requestAction(actions.SET_HINT_COUNTER)({ id: 'tags', count: 2 }),
        actions.fetchHomeTimeline.success({ homeId: 'h1', timelines: [] }),
      ];
      // The expected state comes from the device's actions alone, so anything left of the person
      // fails the comparison. The language came with the sign-in but is kept, and `signOut` itself
      // sets the last two keys.
      expect(plain(restore(), ...ofDevice, ...ofPerson, end)).toEqual({
        ...plain(...ofDevice),
        language: 'sv',
        initialized: true,
        appInit: 'inited',
      });
    },
  );

  test('counts homes, never below none, and has none in view after leaving the one that was', () => {
    // The initial state has no `homesCount`, so a missing count is taken as 0 before one is added.
    expect(plain(generalCache.increaseUserDataHomesCount()).userData.homesCount).toBe(1);
    // Three removals follow on a count of 1, and the result must still be 0.
    const gone = [homesCache.deleteHome({ id: 'h1' }), leaveHome.success(), deleteHome.success()];
    // Removing h1 clears the home in view only when that is h1. With h2 in view, h2 stays.
    for (const [id, currentHomeId] of [
      ['h1', null],
      ['h2', 'h2'],
    ] as const)
      expect(plain(signIn(1), home.set({ id }), ...gone)).toMatchObject({
        currentHomeId,
        userData: { homesCount: 0 },
      });
  });

  test('holds what was validated, and how a password change ended, until the screen has seen it', () => {
    const ended = [
      actions.validateFacebookSignUpData.success({ isSignUpDataValidated: true, facebookToken: 'f' }),
      actions.changePassword.success(),
    ];
    // Read straight from the map and not through `toJS`, since the data must be held as a plain
    // object. The flag that came with it is stored apart.
    expect(stateAfter(...ended).get('validatedSignUpData')).toEqual({ facebookToken: 'f' });
    expect(plain(...ended)).toMatchObject({ isSignUpDataValidated: true, passwordChanged: true });
    // The two resets together must lead all the way back to the initial state.
    expect(plain(...ended, actions.validateSignUpData.reset(), actions.changePassword.reset())).toEqual(
      plain(),
    );
  });
});

test('loads are counted, and only an error that is to be shown is kept', () => {
  const begin = requestAction(actions.LOADING)();
  // Two begin and one ends, 2 - 1 = 1, so the app is still waiting.
  expect(plain(begin, begin, success(actions.LOADING)()).loading).toBe(1);
  const alert = { viewType: 'alert', message: 'No' };
  // Neither the silent error nor the empty one may push out the alert that is already there.
  expect(plain(appError.set(alert), appError.set({ viewType: 'silent' }), appError.set()).appError).toEqual(
    alert,
  );
});

describe('activity', () => {
  const entry = (id: string, card: string): Pion => ({ id, card, type: 'note' });
  const tab = (...items: Pion[]) => ({ count: items.length, items });
  const [a, b, c, d] = [entry('a', 'c1'), entry('b', 'c2'), entry('c', 'c1'), entry('d', 'c1')];
  const items = { new: tab(a, b), todo: tab(c), inbox: tab(d) };
  const fetched = activity.success({ activity: { count: 4, items } });
  const renamed = { ...b, title: 'New name' };

  test.each([
    [activity.dismissActivityItem({ type: 'new', pionId: 'a' }), 3, { new: tab(b) }],
    [activity.dismissAllSuccess({ type: 'new' }), 2, { new: tab() }],
    [
      actions.badgesCount.success({ activity: { count: 5, items: { new: { count: 3 } } } }),
      5,
      { new: { ...tab(a, b), count: 3 } },
    ],
    [generalCache.deleteCard({ id: 'c1' }), 2, { new: tab(b), todo: tab() }],
    [
      generalCache.updateActivityPion({ updatedPion: renamed, updatedInActivityTab: 'new' }),
      4,
      { new: tab(a, renamed) },
    ],
    [actions.inbox.success({ activity: { items: { inbox: tab() } } }), 4, { inbox: tab() }],
  ])('%j', (edit, count, changed) => {
    // A tab named in the row replaces the fetched one whole, and the others must come through as
    // they were fetched.
    expect(plain(fetched, edit).activity).toEqual({ count, items: { ...items, ...changed } });
  });

  test.each([
    activity.dismissActivityItem({ type: 'tips', pionId: 'a' }),
    activity.dismissAllSuccess({ type: 'tips' }),
    generalCache.updateActivityPion({ updatedPion: a, updatedInActivityTab: 'todo' }),
    fetched,
  ])('$type that brings nothing new changes nothing', (edit) => {
    const before = stateAfter(fetched);
    // `toBe` asks for the same object. An equal copy would fail, and would make selectors that go
    // by identity work again.
    expect(reducer(before, edit)).toBe(before);
  });

  // What has just been read is marked and goes before the tips read earlier, here `c`.
  test.each([
    [activity.dismissActivityItem({ type: 'tips', pionId: 'a' }), [b], [{ ...a, read: true }, c]],
    [activity.dismissAllSuccess({ type: 'tips' }), [], [{ ...a, read: true }, { ...b, read: true }, c]],
  ])('a tip that is read joins the read ones: %j', (edit, unread, read) => {
    const tips = { ...tab(a, b), readItems: [c] };
    const feed = activity.success({ activity: { items: { tips } } });
    expect(plain(feed, edit).activity.items.tips).toMatchObject({ items: unread, readItems: read });
  });

  test('a total that is not known stays so, and a failed fetch ends the loading', () => {
    const state = plain(
      activity.success({ activity: { items } }),
      activity.dismissAllSuccess({ type: 'new' }),
      activity.fetch(),
      activity.error({ error: null }),
    );
    // Taking the dismissed ones from an unknown total would give NaN, so `activityDismissAll`
    // leaves it undefined.
    expect([state.activity.count, state.activityLoading]).toEqual([undefined, false]);
  });
});

describe('a timeline', () => {
  // Leaving out the date gives an event without one, and `more` can override whatever is set
  // before it.
  const event = (id: string, date?: string, more?: Partial<Pion>): Pion => ({
    id,
    type: 'timeline',
    home: 'h1',
    startDate: date && `${date}T12:00`,
    ...more,
  });
  // `long` begins in 2020 but belongs to 2021, as the end date goes before the start date.
  // `undated` must never show up, since a fetch drops events without a date. Only `yule` has a
  // type of its own, so the other events make up the category 'default'.
  const events = [
    event('may', '2019-05-01', { card: 'c1' }),
    event('long', '2020-03-01', { endDate: '2021-01-10T12:00', card: 'c1' }),
    event('yule', '2019-12-24', { eventTypes: ['other'] }),
    event('undated'),
  ];
  const fetch = (timelines: Pion[]) => actions.fetchHomeTimeline.success({ homeId: 'h1', timelines });
  // The home is set first because deleting an event and all filter edits go by the home in view.
  const start = [home.set({ id: 'h1' }), fetch(events)];
  // Puts each section into one line, such as '2019: yule,may', so that the years and the order
  // within them are checked together.
  const outline = (...steps: AppAction[]) =>
    plain(...start, ...steps).timelines.h1.map(
      ({ title, data }: { title: string; data: Pion[] }) => `${title}: ${data.map(({ id }) => id)}`,
    );
  const add = (timelinePion: Pion) => generalCache.addHomeTimeline({ timelinePion });

  // In the third case `noel` moves to the day of `yule`, and its later `createdAt`, 2020-02
  // against 2020-01, puts it first. In the fourth, `december` counts as 2019-12 and so comes after
  // 2019-12-24 but before May. `move` and `built` both count as 2019, where the building of the
  // home is placed last.
  test.each([
    ['is grouped by the year it ends in, latest first', [], ['2021: long', '2019: yule,may']],
    [
      'takes events in at their place',
      [add(event('x', '2020-02-02')), add(event('y', '2019-07-07'))],
      ['2021: long', '2020: x', '2019: yule,y,may'],
    ],
    [
      'has the newest first of those of one day, also when another is changed',
      [
        add(event('noel', '2019-12-01', { createdAt: '2020-02' })),
        add(event('yule', '2019-12-24', { createdAt: '2020-01' })),
        add({ ...event('noel', undefined, { createdAt: '2020-02' }), startDate: '2019-12-24' }),
      ],
      ['2021: long', '2019: noel,yule,may'],
    ],
    [
      'has what is known to the year or month where that begins, and at first that the home was built',
      [
        add(event('move', '2019-12-29', { timeGranularity: 'year' })),
        add(event('built', '2019-12-30', { timeGranularity: 'year', eventTypes: ['homeCreated'] })),
        add(event('december', '2019-12-31', { timeGranularity: 'month' })),
      ],
      ['2021: long', '2019: yule,december,may,move,built'],
    ],
    [
      'loses a year with its last event',
      [generalCache.deleteHomeTimeline({ pionId: 'long' })],
      ['2019: yule,may'],
    ],
    [
      'loses the events of a deleted folder',
      [generalCache.clearTimelinesByDeletedCard({ cardId: 'c1', homeId: 'h1' })],
      ['2019: yule'],
    ],
  ])('%s', (_, steps, expected) => {
    expect(outline(...steps)).toEqual(expected);
  });

  const update = actions.updateTimelineFilters();
  const toggle = (filter: string) => actions.toggleTimelineFilter({ filter });

  // Covers each way of finding nothing: the same events fetched again, unchanged categories, an
  // unknown event, an order that is already right, and a home without a timeline.
  test.each([
    fetch(events),
    update,
    generalCache.deleteHomeTimeline({ pionId: 'unknown' }),
    generalCache.resortHomeTimeline({ homeId: 'h1' }),
    generalCache.clearTimelinesByDeletedCard({ cardId: 'c1', homeId: 'h2' }),
  ])('$type that brings nothing new changes nothing', (edit) => {
    // The filters are made beforehand, or the `update` among the edits would rightly create them.
    const before = stateAfter(...start, update);
    expect(reducer(before, edit)).toBe(before);
  });

  // Toggling 'default' twice puts it at the end, as it is taken out and then appended. 'selectAll'
  // empties the choice only when everything is chosen, and otherwise chooses all. After the new
  // fetch, 'other' is gone, 'default' stays hidden and 'insurance' is new, so it alone is shown.
  // An added event brings a hidden category back at once, while one new to the timeline waits for
  // `update`. In the last row `yule` already exists, so this is a change and not an addition, and
  // nothing is shown.
  test.each([
    [[], ['default', 'other']],
    [[toggle('default')], ['other']],
    [
      [toggle('default'), toggle('default')],
      ['other', 'default'],
    ],
    [[toggle('selectAll')], []],
    [
      [toggle('other'), toggle('selectAll')],
      ['default', 'other'],
    ],
    [
      [
        toggle('default'),
        fetch([event('a', '2020-01-05'), event('b', '2019-01-05', { eventTypes: ['insurance'] })]),
        update,
      ],
      ['insurance'],
    ],
    [[toggle('selectAll'), add(event('new', '2020-01-05', { eventTypes: ['other'] })), update], ['other']],
    [
      [toggle('selectAll'), add(event('new', '2020-01-05', { eventTypes: ['insurance'] })), update],
      ['insurance'],
    ],
    [[toggle('selectAll'), add(event('yule', '2019-12-24', { eventTypes: ['other'] })), update], []],
  ])('shows the categories that are chosen, and new ones (%#)', (steps, selected) => {
    // The first `update` makes the filters that the toggles need. The comparison also covers the
    // order of the names.
    expect(plain(...start, update, ...steps).timelineFilters.h1.selected).toEqual(selected);
  });
});
