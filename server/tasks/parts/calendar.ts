import type { Language } from '../../messages.ts';

const LOCALES = { en: 'en-GB', sv: 'sv-SE' };

/** "3 March 2027" */
export const dayOf = (time: string, language: Language, timeZone: string | undefined) =>
  new Date(time).toLocaleDateString(LOCALES[language], { dateStyle: 'long', timeZone });

const monthOf = (time: Date, timeZone: string | undefined) =>
  time.toLocaleDateString('en', { year: 'numeric', month: 'numeric', timeZone });

// The two rules are the app's own, so that "Complete all" ticks just what is on the screen.

const GRACE = 12 * 3600_000;

export const isOverdue = (dueDate: string | null, now: Date) =>
  dueDate !== null && now.getTime() - Date.parse(dueDate) > GRACE;

export const isDueThisMonth = (dueDate: string | null, now: Date, timeZone: string | undefined) =>
  dueDate !== null &&
  !isOverdue(dueDate, now) &&
  monthOf(new Date(dueDate), timeZone) === monthOf(now, timeZone);
