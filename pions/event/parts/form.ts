import { DATE_PICKER_TYPES, MONTH } from '@/core/dates/dates';
import type { PionPayloads } from '@/data/pions/kinds';
import type { PickedTag } from '@/pions/tagging/types';
import type { SaveWarning } from '@/ui/popups/saveWarning';
import { type EventRecord, titleOf } from '../eventRecord';
import { areDatesReversed, type EventDates } from './dates';

export type FolderTag = PickedTag & { id: string };

/** The editor's form. The dates and their precision make sense only together, so they are edited and sent as one. */
export type EventForm = {
  eventTitle: string;
  description: string;
  dates: EventDates;
  showOnTimeline: boolean;
  eventTypes: readonly string[];
  card: FolderTag | null;
};

/** Of a folder that is not on this device the record knows the title, or only the id. */
const cardNamedBy = ({ card, cardTitle, cardInfo }: EventRecord): FolderTag | null => {
  const title = cardTitle || cardInfo?.title;
  return card && title ? { id: card, title } : null;
};

/** What a record lacks shows as if it were empty. The server joins what is typed there with what it has. */
export function storedForm(record: EventRecord, storedCard: FolderTag | null): EventForm {
  const { startDate, endDate, timeGranularity } = record;
  // A short record has these two only in its payload.
  const { description, showOnTimeline } = record.payload ?? {
    ...record,
    description: record.timelineDescription,
  };
  const useBothDates = Boolean(startDate && endDate);
  return {
    eventTitle: titleOf(record),
    description: description ?? '',
    dates: {
      useBothDates,
      startDate: (useBothDates && startDate) || null,
      endDate: endDate || startDate || null,
      timeGranularity: DATE_PICKER_TYPES.find((each) => each === timeGranularity) ?? MONTH,
    },
    showOnTimeline: showOnTimeline ?? true,
    eventTypes: record.eventTypes ?? [],
    card: storedCard ?? cardNamedBy(record),
  };
}

export const isSavable = ({ eventTitle, dates }: EventForm) => Boolean(eventTitle.trim() && dates.endDate);

export function saveWarning(form: EventForm): SaveWarning | null {
  if (areDatesReversed(form.dates)) return 'dateReversed';
  if (isSavable(form)) return null;
  return form.eventTitle.trim() ? 'date' : 'title';
}

/** Only an event in a folder can be found again once it is off the timeline. */
export function offersShowOnTimeline({ card, dates, ...form }: EventForm, createFromTab: boolean) {
  if (!card) return false;
  if (createFromTab) return Boolean(form.eventTitle || form.description);
  return Boolean(dates.endDate && (dates.startDate || !dates.useBothDates));
}

/** A single date is stored as the start. */
const storedDates = ({ useBothDates, startDate, endDate, timeGranularity }: EventDates) =>
  useBothDates && startDate
    ? { startDate, endDate, timeGranularity }
    : { startDate: endDate, endDate: null, timeGranularity };

/**
 * These fields of the form as the server keeps them. The others are undefined, and so are not sent. An event that leaves
 * its folder comes back onto the timeline, since it would stand nowhere else.
 */
export function payloadOf(form: Partial<EventForm>): PionPayloads['timeline'] {
  const { dates, eventTitle, description, eventTypes, card } = form;
  const showOnTimeline = card === null || form.showOnTimeline;
  const { startDate, endDate, timeGranularity } = dates ? storedDates(dates) : {};
  return {
    startDate,
    endDate,
    eventTitle,
    description: description === '' ? null : description,
    timeGranularity,
    showOnTimeline,
    eventTypes: eventTypes && [...eventTypes],
  };
}

/** The folder, if it is among these fields. Null takes an event out of its own. */
export const placeOf = ({ card }: Partial<EventForm>) =>
  card === undefined ? {} : { cardId: card?.id ?? null, cardTitle: card?.title ?? null };
