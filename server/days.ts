// A day that somebody has chosen (a purchase, an event, a due date) is kept as "2027-03-14", and is that day for everybody.

const HOUR = 3600_000;

/** "2027-03-14": the day that it is at this moment in a time zone. */
export const dayAt = (time: Date, timeZone: string | undefined) =>
  time.toLocaleDateString('sv', { timeZone });

/**
 * Earlier apps sent a moment of the day: with the distance from UTC it tells its day itself. On the full minute it is
 * midnight in whichever zone it was chosen, so the day is that of the hours after. Any other is read in the home's zone.
 */
export function dayOf(chosen: string, timeZone: string | undefined) {
  if (!chosen.endsWith('Z')) return chosen.slice(0, 10);
  const time = new Date(chosen);
  return chosen.endsWith(':00.000Z')
    ? dayAt(new Date(time.getTime() + 11 * HOUR), 'UTC')
    : dayAt(time, timeZone);
}

/** 1 is tomorrow, -1 yesterday. */
export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / (24 * HOUR);

/** "14 March 2027" */
export const writtenDay = (
  day: string,
  locale: string,
  parts: Intl.DateTimeFormatOptions = { dateStyle: 'long' },
) => new Date(day).toLocaleDateString(locale, { ...parts, timeZone: 'UTC' });
