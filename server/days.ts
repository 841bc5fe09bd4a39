// A day that somebody has chosen (a purchase, an event, a due date) is kept as "2027-03-14", and is that day for
// everybody. Earlier apps sent a moment of it: one in UTC is read in the home's time zone, any other tells its day itself.

export const dayOf = (chosen: string, timeZone: string | undefined) =>
  chosen.endsWith('Z') ? new Date(chosen).toLocaleDateString('sv', { timeZone }) : chosen.slice(0, 10);

/** The day that it is in a home. */
export const today = (now: Date, timeZone: string | undefined) => dayOf(now.toISOString(), timeZone);

const DAY = 24 * 3600_000;

/** 1 is tomorrow, -1 yesterday. */
export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY;

/** "14 March 2027" */
export const writtenDay = (
  day: string,
  locale: string,
  parts: Intl.DateTimeFormatOptions = { dateStyle: 'long' },
) => new Date(day).toLocaleDateString(locale, { ...parts, timeZone: 'UTC' });
