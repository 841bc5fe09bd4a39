import {
  type DatePrecision,
  getDurationStringBetweenDates,
  isBefore,
  readDate,
  toDay,
  unitOf,
} from '@/core/dates/dates';
import type { DateValue } from '@/core/dates/dayjs';
import { t } from '@/core/i18n/translate';

/**
 * The dates of the form. A single date is held in `endDate`; the start stays, in case the event gets both again. They are
 * compared in whole days, months or years.
 */
export type EventDates = {
  useBothDates: boolean;
  startDate: string | null;
  endDate: string | null;
  timeGranularity: DatePrecision;
};

export type DateField = 'startDate' | 'endDate';

const TEXTS = 'pion.placeholders.timeline.dates';

export const areDatesReversed = ({ useBothDates, startDate, endDate, timeGranularity }: EventDates) =>
  Boolean(useBothDates && startDate && endDate && isBefore(endDate, startDate, timeGranularity));

/** Where the picker starts: at the field's date, else one unit from the other date, else now. */
export function pickerStart(dates: EventDates, field: DateField, now: DateValue): string {
  const [other, step] = field === 'startDate' ? [dates.endDate, -1] : [dates.startDate, 1];
  return dates[field] ?? toDay(other ? readDate(other).add(step, unitOf(dates.timeGranularity)) : now);
}

/** How far the event is from now, and how long it lasts. Less than one unit is not worth a text. */
export function durationText(dates: EventDates, now: DateValue): string | null {
  const { useBothDates, endDate, timeGranularity } = dates;
  const startDate = useBothDates ? dates.startDate : endDate;
  if (!startDate || !endDate) return startDate || endDate ? t(`${TEXTS}.missing`) : null;
  if (areDatesReversed(dates)) return t(`${TEXTS}.wrong`);

  const isEarlier = (a: DateValue, b: DateValue) => isBefore(a, b, timeGranularity);
  const between = (from: DateValue, to: DateValue) =>
    getDurationStringBetweenDates(from, to, timeGranularity);
  const isPast = isEarlier(endDate, now);
  const isFuture = isEarlier(now, startDate);
  const time = isPast ? between(endDate, now) : between(now, startDate);
  if (!useBothDates) return isPast || isFuture ? t(`${TEXTS}.${isPast ? 'past' : 'future'}`, { time }) : null;

  if (!isEarlier(startDate, endDate)) return null;
  const duration = between(startDate, endDate);
  if (!isPast && !isFuture) return t(`${TEXTS}.ongoing`, { duration });
  return t(`${TEXTS}.${isPast ? 'pastDuration' : 'futureDuration'}`, { time, duration });
}
