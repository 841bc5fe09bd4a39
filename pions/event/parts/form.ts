import { DATE_PICKER_TYPES, MONTH } from '@/core/dates/dates';
import { isEqual } from '@/core/immutable';
import type { PionPayloads } from '@/data/pions/kinds';
import type { PickedTag } from '@/pions/tagging/types';
import type { SaveWarning } from '@/ui/popups/saveWarning';
import { type EventRecord, titleOf } from '../eventRecord';
import { areDatesReversed, type EventDates } from './dates';

/**
 * The editor's form and what is sent of it. A field that the opener's record lacks shows its default until the
 * stored value is known. Such a default is never sent, or it would take the place of what the server has.
 */
export type EventForm = EventDates & {
  eventTitle: string;
  description: string;
  showOnTimeline: boolean;
  eventTypes: readonly string[];
  card: PickedTag | null;
};

/** What was typed for a save that failed. Another home may be in view by the time it is opened again. */
export type Draft = { homeId: string; edits: Partial<EventForm> };

/** Of a folder that is not on this device the record knows the title, or only the id. */
const cardNamedBy = ({ card, cardTitle, cardInfo }: EventRecord): PickedTag | null => {
  const title = cardTitle || cardInfo?.title;
  return card && title ? { id: card, title } : null;
};

export function openingForm(record: EventRecord, storedCard: PickedTag | null): EventForm {
  const { startDate, endDate, timeGranularity } = record;
  const useBothDates = Boolean(startDate && endDate);
  return {
    eventTitle: titleOf(record),
    description: record.timelineDescription ?? '',
    useBothDates,
    startDate: (useBothDates && startDate) || null,
    endDate: endDate || startDate || null,
    timeGranularity: DATE_PICKER_TYPES.find((each) => each === timeGranularity) ?? MONTH,
    showOnTimeline: record.showOnTimeline ?? true,
    eventTypes: record.eventTypes ?? [],
    card: storedCard ?? cardNamedBy(record),
  };
}

/** The same folder comes with other pictures from each place where it can be picked. */
const comparable = ({ card, ...fields }: EventForm) => ({ ...fields, card: card && (card.id ?? card.title) });

export const isDirty = (form: EventForm, opening: EventForm) =>
  !isEqual(comparable(form), comparable(opening));

export const isSavable = ({ eventTitle, endDate }: EventForm) => Boolean(eventTitle.trim() && endDate);

export function saveWarning(form: EventForm): SaveWarning | null {
  if (areDatesReversed(form)) return 'dateReversed';
  if (isSavable(form)) return null;
  return form.eventTitle.trim() ? 'date' : 'title';
}

/** Only an event in a folder can be found again once it is off the timeline. */
export function offersShowOnTimeline(form: EventForm, createFromTab: boolean) {
  if (!form.card) return false;
  if (createFromTab) return Boolean(form.eventTitle || form.description);
  return Boolean(form.endDate && (form.startDate || !form.useBothDates));
}

/** The fields that a short record may lack, each with its name in the record. */
const RECORD_NAMES = {
  description: 'timelineDescription',
  timeGranularity: 'timeGranularity',
  showOnTimeline: 'showOnTimeline',
  eventTypes: 'eventTypes',
} as const;
type OptionalField = keyof typeof RECORD_NAMES;

const lackedBy = (record: EventRecord) =>
  (Object.keys(RECORD_NAMES) as OptionalField[]).filter((field) => record[RECORD_NAMES[field]] === undefined);

export const isIncomplete = (record: EventRecord) =>
  Boolean(record.id) && (lackedBy(record).length > 0 || (record.card !== null && !cardNamedBy(record)));

/** What the record says stays; `stored` only adds to it. */
export const completed = (record: EventRecord, stored?: EventRecord | null): EventRecord => ({
  ...stored,
  ...Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)),
});

/** `edits` are the fields that the person has touched. A single date is stored as the start. */
export function payloadOf(form: EventForm, record: EventRecord, edits: Partial<EventForm>) {
  const isPeriod = form.useBothDates && form.startDate;
  const payload: PionPayloads['timeline'] = {
    startDate: isPeriod ? form.startDate : form.endDate,
    endDate: isPeriod ? form.endDate : null,
    eventTitle: form.eventTitle,
    description: form.description || null,
    timeGranularity: form.timeGranularity,
    showOnTimeline: form.showOnTimeline,
    eventTypes: [...form.eventTypes],
  };
  if (record.id) for (const field of lackedBy(record)) if (!(field in edits)) delete payload[field];
  return payload;
}

/** Null takes a stored event out of its folder, so it is sent only when the person has taken the tag away. */
export const folderOf = (card: PickedTag | null, record: EventRecord, edits: Partial<EventForm>) =>
  record.id && !card && !('card' in edits)
    ? {}
    : { cardId: card?.id ?? null, cardTitle: card?.title ?? null };
