/*
 * Checks the form's rules without drawing it: which warning a form gets, how it turns into a
 * payload and back, and when the timeline switch is offered. `formWith` builds the full forms from
 * a few fields, while the test of changes passes partial ones, as an edit does.
 */
import { type EventForm, offersShowOnTimeline, payloadOf, placeOf, saveWarning, storedForm } from './form';

/**
 * Ten days apart within one month, so that swapping them is wrong by day and right by month.
 */
const [EARLY, LATE] = ['2020-03-10T12:00:00.000Z', '2020-03-20T12:00:00.000Z'];
const EMPTY = storedForm({}, null);
type Fields = Partial<Omit<EventForm, 'dates'>> & { dates?: Partial<EventForm['dates']> };
/**
 * Dates are merged field by field, so a case can name one date and keep the empty rest.
 */
const formWith = ({ dates, ...fields }: Fields): EventForm => ({
  ...EMPTY,
  ...fields,
  dates: { ...EMPTY.dates, ...dates },
});
const REVERSED = { useBothDates: true, startDate: LATE, endDate: EARLY };

// The fifth case lacks a title too, which shows that reversed dates are reported first.
test.each<[Fields, string | null]>([
  [{ dates: { endDate: EARLY } }, 'title'],
  [{ eventTitle: ' ', dates: { endDate: EARLY } }, 'title'],
  [{ eventTitle: 'Roof' }, 'date'],
  [{ eventTitle: 'Roof', dates: { useBothDates: true, startDate: EARLY } }, 'date'],
  [{ dates: { ...REVERSED, timeGranularity: 'date' } }, 'dateReversed'],
  [{ dates: { ...REVERSED, timeGranularity: 'month' }, eventTitle: 'Roof' }, null],
])('leaving %j warns of %s', (fields, warning) => {
  expect(saveWarning(formWith(fields))).toBe(warning);
});

test.each<[Partial<EventForm['dates']>, string, string | null]>([
  [{ endDate: LATE }, LATE, null],
  [{ useBothDates: true, endDate: LATE }, LATE, null],
  [{ useBothDates: true, startDate: EARLY, endDate: LATE }, EARLY, LATE],
])('%j is stored from %s to %s, and opens as it was stored', (dates, startDate, endDate) => {
  const payload = payloadOf(formWith({ dates }));
  expect(payload).toMatchObject({ startDate, endDate });
  // A period with one date filled is stored as a single date, so the second case opens with
  // `useBothDates` off.
  const useBothDates = Boolean(endDate);
  expect(storedForm(payload, null).dates).toMatchObject({ ...dates, useBothDates });
});

const card = { id: 'roof', title: 'Roof' };

test('a change names no more than its own fields, and a date all that says when it was', () => {
  const dates = { ...EMPTY.dates, endDate: LATE };
  // `toEqual` skips undefined fields, which stand for what is not sent. The folder is absent as
  // well: it travels through `placeOf`.
  expect([payloadOf({ description: '', card }), payloadOf({ dates })]).toEqual([
    { description: null },
    { startDate: LATE, endDate: null, timeGranularity: 'month' },
  ]);
  expect(payloadOf({ card: null })).toEqual({ showOnTimeline: true }); // it would stand nowhere
  expect([placeOf({ eventTitle: 'Roof' }), placeOf({ card: null })]).toEqual([
    {},
    { cardId: null, cardTitle: null },
  ]);
});

// On the tab a title or description is enough, elsewhere a complete date is needed; both need a
// folder. The last case wants two dates and has one, so it fails either way.
test.each<[Fields, boolean, boolean]>([
  [{ eventTitle: 'New', dates: { endDate: LATE } }, false, false],
  [{ card, description: 'Tiles' }, true, false],
  [{ card, dates: { endDate: LATE } }, false, true],
  [{ card, dates: { useBothDates: true, endDate: LATE } }, false, false],
])('%j can be taken off the timeline: when begun on the tab %s, else %s', (fields, fromTab, otherwise) => {
  expect([true, false].map((each) => offersShowOnTimeline(formWith(fields), each))).toEqual([
    fromTab,
    otherwise,
  ]);
});
