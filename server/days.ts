// A day that somebody has chosen (a purchase, an event, a due date) is kept as "2027-03-14": the same for everybody.

const HOUR = 3600_000;

/** Making one takes a hundred times as long as using it. */
const clocks = new Map<string | undefined, Intl.DateTimeFormat>();

/** "2027-03-14" and "12:00:00" */
function dayAndHour(time: Date, timeZone: string | undefined) {
  const clock =
    clocks.get(timeZone) ??
    new Intl.DateTimeFormat('sv', { timeZone, dateStyle: 'short', timeStyle: 'medium' });
  clocks.set(timeZone, clock);
  return clock.format(time).split(' ') as [day: string, hour: string];
}

/** "2027-03-14": the day that it is at this moment in a time zone. */
export const dayAt = (time: Date, timeZone: string | undefined) => dayAndHour(time, timeZone)[0];

/**
 * Earlier apps send a moment of the day. One that tells its distance from UTC begins with the day. One in UTC is read in the
 * home's zone, unless it is on the full minute: then it was midnight where it was chosen, perhaps in another zone. Eleven
 * hours later that day has also begun in UTC, and has not ended.
 */
export function dayOf(chosen: string, timeZone: string | undefined) {
  const time = new Date(chosen);
  if (!chosen.endsWith('Z') || Number.isNaN(time.getTime())) return chosen.slice(0, 10);
  const [day, hour] = dayAndHour(time, timeZone);
  return hour === '00:00:00' || !chosen.endsWith(':00.000Z')
    ? day
    : dayAt(new Date(time.getTime() + 11 * HOUR), 'UTC');
}

/** The fields of items, tasks and homes that hold a chosen day. */
const DAYS = [
  'purchased_at',
  'startDate',
  'endDate',
  'date',
  'due_date',
  'refinancingDateUpcoming',
  'refinancingDateFollowing',
];

/** For `JSON.parse`: gives the day in the place of each moment that an earlier app has sent for one. */
export const readDays = (timeZone: string | undefined) => (field: string, value: unknown) => {
  const isMoment =
    typeof value === 'string' && /^\d{4}-\d\d-\d\dT/.test(value) && !Number.isNaN(Date.parse(value));
  return isMoment && DAYS.includes(field) ? dayOf(value, timeZone) : value;
};

/** The same for an item or a task, whose days stand in its own fields: below them a long note has 200,000 others. */
export const withDays = (fields: Record<string, unknown>, timeZone: string | undefined) =>
  Object.fromEntries(
    Object.entries(fields).map(([field, value]) => [field, readDays(timeZone)(field, value)]),
  );

/** "14 March 2027" */
export const writtenDay = (
  day: string,
  locale: string,
  parts: Intl.DateTimeFormatOptions = { dateStyle: 'long' },
) => new Date(day).toLocaleDateString(locale, { ...parts, timeZone: 'UTC' });
