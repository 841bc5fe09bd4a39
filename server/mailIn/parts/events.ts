/*
 * Words a booking for the note, without a line for what is not known.
 */
import type { CalendarEvent } from '../readMails.ts';

const LOCALES: Record<string, string> = { en: 'en-GB', sv: 'sv-SE' };

/** What, when and where, a line each. */
export function tellEvent(event: CalendarEvent, language: string, timeZone: string | undefined) {
  // A start of 18:30 without a Z was read as if in UTC, so UTC gives 18:30 back.
  const format = new Intl.DateTimeFormat(LOCALES[language] ?? LOCALES.en, {
    dateStyle: 'long',
    timeStyle: event.isDay ? undefined : 'short',
    timeZone: event.isUtc ? timeZone : 'UTC',
  });
  return [event.what, format.formatRange(event.start, event.end), event.where].filter(Boolean).join('\n');
}
