import { changedFields } from '@/core/changes';
import { DATE_PICKER_TYPES, MONTH } from '@/core/dates/dates';
import { isEqual } from '@/core/immutable';
import type { PionPayloads } from '@/data/pions/kinds';
import type { PickedTag } from '@/pions/tagging/types';
import type { SaveWarning } from '@/ui/popups/saveWarning';
import { type EventRecord, titleOf } from '../eventRecord';
import { areDatesReversed, type EventDates } from './dates';

/**
 * The editor's form and what is sent of it. Of a stored event that is only what differs from the opening, since others
 * may have changed the rest. A field that the opener's record lacks shows its default until the stored value is known.
 * Such a default is never sent, or it would take the place of what the server has.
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
const nameOf = (card: PickedTag | null) => card && (card.id ?? card.title);
const comparable = ({ card, ...fields }: EventForm) => ({ ...fields, card: nameOf(card) });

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

/** What a short record may lack. */
const OPTIONAL_FIELDS = ['timelineDescription', 'timeGranularity', 'showOnTimeline', 'eventTypes'] as const;

export const isIncomplete = (record: EventRecord) =>
  Boolean(record.id) &&
  (OPTIONAL_FIELDS.some((field) => record[field] === undefined) ||
    (record.card !== null && !cardNamedBy(record)));

/** What the record says stays; `stored` only adds to it. */
export const completed = (record: EventRecord, stored?: EventRecord | null): EventRecord => ({
  ...stored,
  ...Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)),
});

type EventPayload = PionPayloads['timeline'];

/** A single date is stored as the start. */
function asStored(form: EventForm): EventPayload {
  const isPeriod = form.useBothDates && form.startDate;
  return {
    startDate: isPeriod ? form.startDate : form.endDate,
    endDate: isPeriod ? form.endDate : null,
    eventTitle: form.eventTitle,
    description: form.description || null,
    timeGranularity: form.timeGranularity,
    showOnTimeline: form.showOnTimeline,
    eventTypes: [...form.eventTypes],
  };
}

export function payloadOf(form: EventForm, record: EventRecord, opening: EventForm): EventPayload {
  const payload = asStored(form);
  if (!record.id) return payload;
  const changed = changedFields(asStored(opening), payload);
  const { startDate, endDate, timeGranularity } = payload;
  // The dates and their precision make sense only together.
  const hasNewDate = 'startDate' in changed || 'endDate' in changed || 'timeGranularity' in changed;
  const isPrecisionKnown = record.timeGranularity !== undefined;
  return {
    ...changed,
    ...(hasNewDate && { startDate, endDate, ...(isPrecisionKnown && { timeGranularity }) }),
  };
}

/** Null takes a stored event out of its folder, so one is named only when it is another than at the opening. */
export const folderOf = (card: PickedTag | null, record: EventRecord, opening: EventForm) =>
  record.id && nameOf(card) === nameOf(opening.card)
    ? {}
    : { cardId: card?.id ?? null, cardTitle: card?.title ?? null };
