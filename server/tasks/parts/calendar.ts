// Days are texts such as "2027-03-14": the later one is the greater.

const DAY = 24 * 3600_000;

const toDay = (time: number) => new Date(time).toISOString().slice(0, 10);

export const addDays = (day: string, days: number) => toDay(Date.parse(day) + days * DAY);

/** A month before 31 March is the last of February. */
export function addMonths(day: string, months: number) {
  const date = new Date(day);
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth() + months];
  return toDay(Math.min(Date.UTC(year, month, date.getUTCDate()), Date.UTC(year, month + 1, 0)));
}

/** Nine o'clock on that day, where the clock shows this time zone. */
export function morningOf(day: string, timeZone: string | undefined) {
  const nineInUtc = Date.parse(`${day}T09:00Z`);
  const shownThere = new Date(nineInUtc).toLocaleString('sv', { timeZone });
  return nineInUtc - (Date.parse(`${shownThere}Z`) - nineInUtc);
}

// The two rules are the app's own, so that "Complete all" ticks just what is on the screen.

export const isOverdue = (dueDay: string, today: string) => dueDay < today;

export const isDueWithinMonth = (dueDay: string, today: string) =>
  dueDay >= today && dueDay <= addMonths(today, 1);
