/*
 * Checks the selectors of the general slice, its activity and its timeline against states produced
 * by actions instead of states written by hand. `stateAfter` turns a list of actions into a state,
 * so reducers and selectors are tested together and the order of the actions matters. Small
 * helpers in each group build the entries and shrink the result to short arrays or strings that
 * can be compared at a glance.
 */
import { requestAction } from '@/core/actions/toolkit';
import type { AppAction } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { card } from '../cards/actions';
import { home, homes } from '../homes/actions';
import { actionPions } from '../pions/actions';
import type { Pion } from '../records';
import { rootReducer } from '../rootReducer';
import * as actions from './actions';
import {
  getAllActivityJS,
  getInboxActivityCountersJS,
  getReadTipsActivityByHome,
  getTodoIds,
} from './activitySelectors';
import * as selectors from './selectors';
import { getTimelineByHomeId } from './timelineSections';

/**
 * The tag has to count as a kitchen tag, because `renderActionTileBMSlider` is due only in a
 * folder tagged that way.
 */
const stove = card.success({
  card: { id: 'c1', title: 'Stove', home: 'h1', tags: [{ id: 'k', title: 'Kök' }] },
});

test('on Android the lock is full without the setting for an inactive app', () => {
  // Switches on the given locks and returns full and partial, in that order. The two are never
  // true together.
  const lock = (...keys: Parameters<typeof actions.toggleAppLock>[0][]) => {
    const state = stateAfter(...keys.map((key) => actions.toggleAppLock(key, true)));
    return [selectors.hasFullAppLock(state), selectors.hasPartialAppLock(state)];
  };
  expect(lock('useAppLockOnStart', 'useAppLockOnSwitch')).toEqual([true, false]);
  expect(lock('useAppLockOnSwitch')).toEqual([false, true]);
  // This lock is not among those the two selectors look at, so alone it counts neither as full nor
  // as partial.
  expect(lock('useAppLockOnInactive')).toEqual([false, false]);
});

test('a slider is due in its own folder, until it has been seen', () => {
  // Each call starts from a fresh state with the stove folder, so no step leaks into the next
  // expectation. The results stand in the order back, teaser, action tile.
  const due = (...steps: AppAction[]) => {
    const state = stateAfter(stove, ...steps);
    const { renderBackSlider, renderTeaserSlider, renderActionTileBMSlider } = selectors;
    return [renderBackSlider, renderTeaserSlider, renderActionTileBMSlider].map((isDue) =>
      isDue(state, 'c1'),
    );
  };
  // `kitchenId` holds the id of a folder; the flow is open only for the folder whose id it equals.
  const kitchen = requestAction(actions.SET_KITCHEN_SLIDER_ID)({ kitchenId: 'c1' });
  const tile = actionPions.success({
    card: 'c1',
    actionPions: [{ id: 'p', type: 'action', actionType: 'enterBrandAndModel' }],
  });
  expect(due()).toEqual([false, false, false]);
  // Without a word about being at home the back slider is due. Being at home, as in the next case,
  // swaps it for the teaser, and leaving out `tile` turns the third one off.
  expect(due(kitchen, tile)).toEqual([true, false, true]);
  expect(due(kitchen, requestAction(actions.SET_USER_IS_AT_HOME)({ userIsAtHome: true }))).toEqual([
    false,
    true,
    false,
  ]);
  expect(due(kitchen, tile, requestAction(actions.HIDE_ALL_SLIDERS)())).toEqual([false, false, false]);
});

describe('activity', () => {
  // `more` is spread last, so it can override the type and the home as well as add fields.
  const entry = (id: string, cardId: string | null, more?: Partial<Pion>): Pion => ({
    id,
    card: cardId,
    type: 'note',
    home: 'h1',
    ...more,
  });
  // Only the year varies, so the order by age can be read from the years alone.
  const read = (id: string, cardId: string, year: number, homeId = 'h1') =>
    entry(id, cardId, { createdAt: `${year}-01-01`, home: homeId });
  // Of the three inbox entries only `i` has a source. The read tips come newest first, and `x`
  // belongs to another home, so neither sorting nor filtering can pass by luck.
  const feed = actions.activity.success({
    activity: {
      items: {
        new: { items: [entry('n', 'c1')] },
        todo: { items: [entry('t', 'c1')] },
        inbox: {
          items: [entry('i', null, { source: 'email' }), entry('j', null), entry('k', null, { type: 'pdf' })],
        },
        tips: {
          items: [],
          readItems: [
            read('r3', 'c1', 2023),
            read('r2', 'c2', 2022),
            read('r1', 'c1', 2021),
            read('x', 'c3', 2020, 'h2'),
          ],
        },
      },
    },
  });
  const twoHomes = homes.success({
    homes: [
      { id: 'h1', title: 'Flat' },
      { id: 'h2', title: 'Cabin' },
    ],
  });

  test('is grouped by folder without what nobody sent in, and names the home only to somebody who has several', () => {
    // `toMatchObject` also compares the length of arrays, so this proves that `j` and `k` are
    // absent. `n` and `t` come from different tabs but share a folder, hence one section.
    expect(getAllActivityJS(stateAfter(stove, feed))).toMatchObject([
      {
        card: { title: 'Stove' },
        home: null,
        data: [
          { id: 'n', cardInfo: { id: 'c1' } },
          { id: 't', tab: 'todo' },
        ],
      },
      { card: { title: null }, home: null, data: [{ id: 'i', tab: 'inbox', cardInfo: null }] },
    ]);
    expect(getAllActivityJS(stateAfter(twoHomes, feed))[0]?.home).toBe('Flat');

    // No folder `c9` is in the state, so the section has to take its title from the `cardInfo`
    // that the entry brings along.
    const cardInfo = { id: 'c9', title: 'Shed' };
    const elsewhere = { items: { new: { items: [entry('e', 'c9', { cardInfo })] } } };
    const [section] = getAllActivityJS(stateAfter(actions.activity.success({ activity: elsewhere })));
    expect(section?.card).toEqual(cardInfo);
  });

  test('gives the folder of each to-do, the types in the inbox, and the read tips of one home by folder and age', () => {
    const state = stateAfter(feed);
    expect(getTodoIds(state)).toEqual({ t: 'c1' });
    // The counters include `j` and `k`, which the grouped list leaves out: two notes and one pdf.
    expect(getInboxActivityCountersJS(state)).toEqual({ note: 2, pdf: 1 });
    // Within `c1` the oldest comes first, 2021 before 2023, though the feed lists them the other
    // way round.
    expect(getReadTipsActivityByHome(state, 'h1').map(({ id }) => id)).toEqual(['r1', 'r3', 'r2']);
  });
});

describe('the timeline on 15 June 2024', () => {
  // Months count from 0, so 5 is June. It is nine in the morning, while the events below are at
  // noon: one on this very day is later by the clock and still expected not to lie ahead.
  const now = new Date(2024, 5, 15, 9);
  // The date doubles as id, which lets `outline` show which event stands where.
  const on = (date: string, ...eventTypes: string[]): Pion => ({
    id: date,
    type: 'timeline',
    startDate: `${date}T12:00`,
    eventTypes,
  });
  // The filter is updated once the events are stored, and the steps come last so that a toggle has
  // something to act on. An empty selection would hide each row that has an id.
  const stateOf = (timelines: Pion[], ...steps: AppAction[]) =>
    stateAfter(
      home.set({ id: 'h1' }),
      actions.fetchHomeTimeline.success({ homeId: 'h1', timelines }),
      actions.updateTimelineFilters(),
      ...steps,
    );
  const sections = (timelines: Pion[], ...steps: AppAction[]) =>
    getTimelineByHomeId(stateOf(timelines, ...steps), now);
  // A row without an id shows its first event type, as the moving-in placeholder does, or `today`
  // for the marker. A section without a heading prints as `null`.
  const outline = (timelines: Pion[], ...steps: AppAction[]) =>
    sections(timelines, ...steps).map(
      ({ title, data }) => `${title}: ${data.map((row) => row.id ?? row.eventTypes?.[0] ?? 'today')}`,
    );

  test.each([
    [[], []],
    [['2023-02-02'], ['2023: 2023-02-02']],
    [['2024-03-01'], ['null: 2024-03-01']],
    [
      ['2025-02-02', '2023-02-02'],
      ['2025: 2025-02-02', 'null: today', '2023: 2023-02-02'],
    ],
    [
      ['2025-02-02', '2024-03-01'],
      ['2025: 2025-02-02', 'null: today', 'null: 2024-03-01'],
    ],
    [['2024-12-01'], ['2024: 2024-12-01', 'null: today']],
    [
      ['2024-12-01', '2024-06-15'],
      ['2024: 2024-12-01', 'null: today,2024-06-15'],
    ],
  ])('marks today among %j', (dates, expected) => {
    expect(outline(dates.map((date) => on(date)))).toEqual(expected);
  });

  test('puts the rows on alternating sides, past the marker, and says what lies ahead', () => {
    // The sides go left, right, left: the marker takes no turn. The section of 2024 is not
    // `isFuture` although its row is, because a section is judged by its year and a row by its
    // day.
    expect(
      sections([{ ...on('2025-02-02'), card: 'c1' }, on('2024-12-01'), on('2024-06-15')], stove),
    ).toMatchObject([
      { isFuture: true, data: [{ position: 'left', isFuture: true, cardInfo: { title: 'Stove' } }] },
      { isFuture: false, data: [{ position: 'right', isFuture: true, cardInfo: null }] },
      {
        hasPastEventsInCurrentYear: true,
        hasAnyFutureEvents: true,
        data: [{ type: 'ADD_TIMELINE_BUTTON' }, { position: 'left', isFuture: false }],
      },
    ]);
  });

  test('asks for the day of moving in above the building, unless it is known or the building is hidden', () => {
    const built = on('1970-06-01', 'homeCreated');
    const hide = (filter: string) => actions.toggleTimelineFilter({ filter });
    expect(outline([built])).toEqual(['1970: movedIn,1970-06-01']);
    // The moving-in event is hidden but known, so nothing is asked for, and its section stays with
    // no rows.
    expect(outline([built, on('2001-06-01', 'movedIn')], hide('movedIn'))).toEqual([
      '2001: ',
      '1970: 1970-06-01',
    ]);
    // The placeholder is put in next to the building's row, so hiding that row leaves no place for
    // it.
    expect(sections([built], hide('homeCreated'))).toMatchObject([{ data: [], hasMovedInPion: true }]);
  });

  test('is not built again for a change elsewhere', () => {
    const state = stateOf([on('2023-02-02')]);
    const first = getTimelineByHomeId(state, now);
    // `toBe` compares identity. `now` is one of the selector's inputs, so the same `Date` object
    // has to be passed both times.
    expect(getTimelineByHomeId(rootReducer(state, actions.switchHaptickFeedback(false)), now)).toBe(first);
  });
});
