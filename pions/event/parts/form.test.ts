import { type EventForm, folderOf, offersShowOnTimeline, openingForm, payloadOf, saveWarning } from './form';

const [EARLY, LATE] = ['2020-03-10T12:00:00.000Z', '2020-03-20T12:00:00.000Z'];
const formWith = (fields: Partial<EventForm>) => ({ ...openingForm({}, null), ...fields });
const REVERSED = { useBothDates: true, startDate: LATE, endDate: EARLY };

test.each<[Partial<EventForm>, string | null]>([
  [{ endDate: EARLY }, 'title'],
  [{ eventTitle: ' ', endDate: EARLY }, 'title'],
  [{ eventTitle: 'Roof' }, 'date'],
  [{ eventTitle: 'Roof', useBothDates: true, startDate: EARLY }, 'date'],
  [{ ...REVERSED, timeGranularity: 'date' }, 'dateReversed'],
  [{ ...REVERSED, timeGranularity: 'month', eventTitle: 'Roof' }, null],
])('leaving %j warns of %s', (fields, warning) => {
  expect(saveWarning(formWith(fields))).toBe(warning);
});

test.each<[Partial<EventForm>, string, string | null]>([
  [{ endDate: LATE }, LATE, null],
  [{ useBothDates: true, endDate: LATE }, LATE, null],
  [{ useBothDates: true, startDate: EARLY, endDate: LATE }, EARLY, LATE],
])('%j is stored from %s to %s, and opens as it was stored', (fields, startDate, endDate) => {
  const payload = payloadOf(formWith(fields), {}, formWith({}));
  expect(payload).toMatchObject({ startDate, endDate });
  expect(openingForm(payload, null)).toMatchObject({ ...fields, useBothDates: Boolean(endDate) });
});

const card = { id: 'roof', title: 'Roof' };

test.each<[Partial<EventForm>, object]>([
  [{ description: '', card: { ...card, backgroundColor: 'red' } }, { payload: { description: null } }],
  [
    { endDate: LATE, eventTypes: [] },
    { payload: { startDate: LATE, endDate: null, timeGranularity: 'year', eventTypes: [] } },
  ],
  [{ timeGranularity: 'date' }, { payload: { startDate: EARLY, endDate: null, timeGranularity: 'date' } }],
  [{ card: null }, { payload: {}, cardId: null, cardTitle: null }],
])('of a stored event the change %j sends no more than %j', (changes, sent) => {
  const dates = { startDate: EARLY, timeGranularity: 'year' };
  const record = {
    id: 'e',
    eventTitle: 'Roof',
    timelineDescription: 'Tiles',
    eventTypes: ['other'],
    ...dates,
  };
  const opening = openingForm(record, card);
  const form = { ...opening, ...changes };
  expect({ payload: payloadOf(form, record, opening), ...folderOf(form.card, record, opening) }).toEqual(
    sent,
  );
});

test.each<[Partial<EventForm>, boolean, boolean]>([
  [{ eventTitle: 'New', endDate: LATE }, false, false],
  [{ card, description: 'Tiles' }, true, false],
  [{ card, endDate: LATE }, false, true],
  [{ card, useBothDates: true, endDate: LATE }, false, false],
])('%j can be taken off the timeline: when begun on the tab %s, else %s', (fields, fromTab, otherwise) => {
  expect([true, false].map((each) => offersShowOnTimeline(formWith(fields), each))).toEqual([
    fromTab,
    otherwise,
  ]);
});
