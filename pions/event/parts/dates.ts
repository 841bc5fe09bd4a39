import {
  type DatePrecision,
  getDurationStringBetweenDates,
  IS_BEFORE_GRANULARITY,
  isBefore,
  toDay,
} from '@/core/dates/dates';
import { type DateValue, dayjs } from '@/core/dates/dayjs';
import { t } from '@/core/i18n/translate';

/** The dates of the form. A single date is held in `endDate`. They are compared in whole days, months or years. */
export type EventDates = {
  useBothDates: boolean;
  startDate: string | null;
  endDate: string | null;
  timeGranularity: DatePrecision;
};

export type DateField = 'startDate' | 'endDate';

const { DATE, MONTH, YEAR } = IS_BEFORE_GRANULARITY;
const UNITS = { date: DATE, month: MONTH, year: YEAR } as const;
const TEXTS = 'pion.placeholders.timeline.dates';

export const areDatesReversed = ({ useBothDates, startDate, endDate, timeGranularity }: EventDates) =>
  Boolean(useBothDates && startDate && endDate && isBefore(endDate, startDate, timeGranularity));

/** Where the picker starts: at the field's date, else one unit from the other date, else now. */
export function pickerStart(dates: EventDates, field: DateField, now: DateValue): string {
  const [other, step] = field === 'startDate' ? [dates.endDate, -1] : [dates.startDate, 1];
  return dates[field] ?? toDay(other ? dayjs(other).add(step, UNITS[dates.timeGranularity]) : now);
}

/** How far the event is from now, and how long it lasts. Less than one unit is not worth a text. */
export function durationText(dates: EventDates, now: DateValue): string | null {
  const { useBothDates, startDate, endDate, timeGranularity } = dates;
  const isPast = (date: string) => !dayjs(date).isAfter(now, UNITS[timeGranularity]);
  const between = (from: DateValue, to: DateValue) => {
    const text = getDurationStringBetweenDates(from, to, timeGranularity);
    return text === t('tasks.expireToday') ? null : text;
  };
  const distance = (date: string) => (isPast(date) ? between(date, now) : between(now, date));

  if (!useBothDates) {
    const time = endDate && distance(endDate);
    return endDate && time ? t(`${TEXTS}.${isPast(endDate) ? 'past' : 'future'}`, { time }) : null;
  }
  if (!startDate || !endDate) return startDate || endDate ? t(`${TEXTS}.missing`) : null;
  if (areDatesReversed(dates)) return t(`${TEXTS}.wrong`);

  const duration = between(startDate, endDate);
  if (!duration) return null;
  const isOver = isPast(endDate);
  if (isPast(startDate) && !isOver) return t(`${TEXTS}.ongoing`, { duration });
  const time = distance(isOver ? endDate : startDate);
  return time && t(`${TEXTS}.${isOver ? 'pastDuration' : 'futureDuration'}`, { time, duration });
}
