import { isCollection } from 'immutable';
import { t } from '@/core/i18n/translate';
import { readDate, YEAR } from './dates';
import type { DateValue } from './dayjs';

/** How much the title and the description of an event hold. */
export const MAX_TITLE_LENGTH = 150;
export const MAX_DESC_LENGTH = 500;

export const CATEGORY_TYPE = {
  ITEM_PURCHASE: 'itemPurchase',
  UTILITIES: 'utilities',
  SERVICES: 'services',
  CONSTRUCTION_RENOVATION: 'constructionRenovation',
  RENOVATION: 'renovation',
  SERVICE_REPARATION: 'serviceReparation',
  INSURANCE: 'insurance',
  FINANCIALS: 'financials',
  IMPORTANT_EVENT: 'importantEvent',
  OTHER: 'other',
} as const;

export const TIMELINE_EVENT_TYPE = {
  DEFAULT: 'default',
  REMINDER: 'reminder',
  MOVED_IN: 'movedIn',
  BUILT_IN: 'homeCreated',
} as const;

/** The type of the rows in which the list shows its button; they are no events. */
export const ADD_TIMELINE_BUTTON = 'ADD_TIMELINE_BUTTON';

/** Shown at the end of the timeline until the home has such an event of its own. */
export const MOVED_IN_PION = {
  eventTitle: () => t('pion.placeholders.timeline.movedIn'),
  showOnTimeline: true,
  timeGranularity: YEAR,
  eventTypes: [TIMELINE_EVENT_TYPE.MOVED_IN],
} as const;
export const BUILT_PION = {
  eventTitle: () => t('pion.placeholders.timeline.built'),
  showOnTimeline: true,
  timeGranularity: YEAR,
  eventTypes: [TIMELINE_EVENT_TYPE.BUILT_IN],
} as const;

export type TimelineRow = {
  type?: string;
  startDate?: DateValue;
  endDate?: DateValue;
  eventTypes?: readonly string[] | null;
};
export type TimelineSection<Row extends TimelineRow = TimelineRow> = {
  title: string | null;
  data: Row[];
  hasBuiltInPion?: boolean;
  hasMovedInPion?: boolean;
};

/** What `a` says differently from `b`. */
export const objectsDiff = <T extends Record<string, unknown>>(
  a: T,
  b: Record<string, unknown>,
): Partial<T> =>
  Object.fromEntries(Object.entries(a).filter(([key, value]) => value !== b[key])) as Partial<T>;

export const isDefaultEvent = (eventTypes?: readonly string[] | null): boolean =>
  !eventTypes?.length || (eventTypes.length === 1 && eventTypes[0] === TIMELINE_EVENT_TYPE.DEFAULT);

const HOME_EVENTS: readonly string[] = [TIMELINE_EVENT_TYPE.BUILT_IN, TIMELINE_EVENT_TYPE.MOVED_IN];
export const isHomeEvent = (eventTypes?: readonly string[] | null): boolean =>
  Boolean(eventTypes?.length) && (eventTypes ?? []).every((type) => HOME_EVENTS.includes(type));

/** Tells whether a row ends on a later day than `now`. The day's end is worked out once, for thousands of rows. */
export const liesAheadOf = (now: DateValue) => {
  const endOfDay = readDate(now).endOf('day').valueOf();
  return ({ endDate, startDate }: TimelineRow) => {
    const date = endDate || startDate;
    return Boolean(date) && readDate(date).valueOf() > endOfDay;
  };
};

export const getTimelineInfo = (sections: readonly TimelineSection[], now: DateValue) => {
  const rows = sections.flatMap((section) => section.data);
  return {
    hasBuiltInPion: sections.some((section) => section.hasBuiltInPion),
    hasMovedInPion: sections.some((section) => section.hasMovedInPion),
    eventsAmount: rows.length,
    futureEventsAmount: rows.filter(liesAheadOf(now)).length,
  };
};

/** Every kind of event on the timeline, once, as they first appear. Takes the sections as stored or plain. */
export const getTimelineCategories = (
  sections: readonly TimelineSection[] | Iterable<{ toJS(): TimelineSection }> | null | undefined,
): string[] => {
  const plain = (isCollection(sections) ? sections.toJS() : (sections ?? [])) as TimelineSection[];
  const types = plain
    .flatMap((section) => section.data)
    .filter((row) => row.type !== ADD_TIMELINE_BUTTON)
    .flatMap((row) => (row.eventTypes?.length ? row.eventTypes : [TIMELINE_EVENT_TYPE.DEFAULT]));
  return [...new Set(types)];
};
