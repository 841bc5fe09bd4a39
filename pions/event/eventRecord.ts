import type { Pion } from '@/data/records';

/**
 * An event as its opener has it. Any field may be missing: the Start tab's records are short ones, and the
 * timeline's two placeholders have no id, and a title that follows the language.
 */
export type EventRecord = Partial<Omit<Pion<'timeline'>, 'eventTitle' | 'eventTypes'>> & {
  eventTitle?: string | null | (() => string);
  eventTypes?: readonly string[] | null;
};

export const titleOf = ({ eventTitle }: Pick<EventRecord, 'eventTitle'>) =>
  (typeof eventTitle === 'function' ? eventTitle() : eventTitle) ?? '';
