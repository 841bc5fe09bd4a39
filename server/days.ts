// A day that somebody has chosen (a purchase, an event, a due date) is kept as "2027-03-14", and is that day for everybody.

const HOUR = 3600_000;

/** "2027-03-14": the day that it is at this moment in a time zone. */
export const dayAt = (time: Date, timeZone: string | undefined) =>
  time.toLocaleDateString('sv', { timeZone });

/**
 * Earlier apps sent a moment of the day: with the distance from UTC it tells its day itself, and any other is read in the
 * home's zone. But what is on the full minute is midnight wherever it was chosen: unless that was in the home's zone, the day
 * is that of the hours after.
 */
export function dayOf(chosen: string, timeZone: string | undefined) {
  if (!chosen.endsWith('Z')) return chosen.slice(0, 10);
  const time = new Date(chosen);
  const [day = '', hour] = time.toLocaleString('sv', { timeZone }).split(' ');
  return hour === '00:00:00' || !chosen.endsWith(':00.000Z')
    ? day
    : dayAt(new Date(time.getTime() + 11 * HOUR), 'UTC');
}

/** "14 March 2027" */
export const writtenDay = (
  day: string,
  locale: string,
  parts: Intl.DateTimeFormatOptions = { dateStyle: 'long' },
) => new Date(day).toLocaleDateString(locale, { ...parts, timeZone: 'UTC' });
