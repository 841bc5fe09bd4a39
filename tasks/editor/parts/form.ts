/*
 * Translates a stored task into the values the editor works with, and holds the rules for its due
 * date and reminder. Everything missing gets one fixed empty value, so that form values can be
 * compared. The choices offered and the check for a late reminder rest on the same test of lead
 * time and so cannot disagree.
 */
import { DATE, daysUntil, getDurationStringBetweenDates, readDate } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import { t } from '@/core/i18n/translate';
import type { Task } from '@/data/records';
import { REMINDER_ITEMS } from '@/data/tasks/constants';
import type { PickedTag } from '@/pions/tagging/types';

export type ReminderChoice = (typeof REMINDER_ITEMS)[keyof typeof REMINDER_ITEMS];
/**
 * The form has null for no reminder; none exists just as a choice in the picker.
 */
export type Reminder = Exclude<ReminderChoice, 'none'>;

export type TaskForm = {
  done: boolean;
  title: string;
  description: string;
  dueDate: string | null;
  reminder: Reminder | null;
  cards: PickedTag[];
  tasksList: string | null;
};

/** Only what a task keeps of a folder, in one spelling, so that two entries can be compared. */
export const toTagEntry = ({
  id,
  title,
  backgroundColor,
  placeholderImage,
  image,
}: PickedTag): PickedTag => ({
  id: id ?? null,
  title,
  backgroundColor: backgroundColor ?? undefined,
  placeholderImage: placeholderImage ?? undefined,
  image: image?.mediumUrl ? { mediumUrl: image.mediumUrl } : null,
});

/**
 * The || turns an empty reminder into null as well, where ?? would let it through.
 */
export const toForm = (task: Task): TaskForm => ({
  done: Boolean(task.done),
  title: task.title,
  description: task.description ?? '',
  dueDate: task.dueDate ?? null,
  reminder: (task.reminder as Reminder | undefined) || null,
  cards: (task.cards ?? []).map(toTagEntry),
  tasksList: task.tasksList ?? null,
});

/** A reminder comes in the morning, so the earliest is tomorrow's. */
const hasLeadTime = (reminder: Reminder, dueDate: string | null) =>
  Boolean(dueDate) && daysUntil(readDate(dueDate).subtract(1, reminder)) > 0;

export const getReminderChoices = (dueDate: string | null) =>
  Object.values(REMINDER_ITEMS).filter(
    (choice) => choice === REMINDER_ITEMS.NONE || hasLeadTime(choice, dueDate),
  );

/**
 * No reminder is never too late, but a reminder without a due date is.
 */
export const isReminderTooLate = ({ reminder, dueDate }: Pick<TaskForm, 'reminder' | 'dueDate'>) =>
  reminder !== null && !hasLeadTime(reminder, dueDate);

/** Null once the due date has passed. */
export function getTimeLeftText(dueDate: string) {
  const duration = getDurationStringBetweenDates(dayjs(), dueDate, DATE);
  if (!duration) return null;
  // The duration arrives as translated text, so today is recognised by comparing it with the same
  // translation.
  return duration === t('tasks.expireToday') ? t('tasks.dueToday') : t('tasks.dueIn', { duration });
}
