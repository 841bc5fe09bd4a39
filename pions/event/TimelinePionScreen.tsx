import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutablePion, Pion } from '@/data/records';

/** The timeline's two placeholders have no id, and a title that follows the language. */
export type EventRecord = Partial<Omit<Pion<'timeline'>, 'eventTitle' | 'eventTypes'>> & {
  eventTitle?: string | null | (() => string);
  eventTypes?: readonly string[] | null;
};

export type TimelinePionScreenProps = {
  navigate: ScreenNavigation['navigate'];
  /** None for a new event. */
  pion?: EventRecord | ImmutablePion | null;
  /** The folder that the event lies in, or is made in. */
  cardId?: string | null;
  backTitle?: string;
  openEndDatePicker?: boolean;
  createFromTab?: boolean;
};
