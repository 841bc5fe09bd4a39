import type { Services } from '../context.ts';
import { dayAt, writtenDay } from '../days.ts';
import type { TaskRow } from '../db/rows.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import { addDays, addMonths, isOverdue, morningOf } from './parts/calendar.ts';
import { inBothLanguages, taskPayload } from './parts/pushes.ts';

// A job only says when to look at a task. Whether it needs a reminder is decided then, so nothing is ever cancelled.

const DAY = 24 * 3600_000;

const BEFORE = new Map<string | null, (dueDay: string) => string>([
  ['day', (dueDay) => addDays(dueDay, -1)],
  ['week', (dueDay) => addDays(dueDay, -7)],
  ['month', (dueDay) => addMonths(dueDay, -1)],
]);

export const isReminder = (value: string | null) => BEFORE.has(value);

/** Milliseconds until the reminder of a task, or until it is looked at again; none when it needs none. */
function waitFor({ db, now }: Services, { home_id, due_date, reminder, reminded_at, done }: TaskRow) {
  const before = BEFORE.get(reminder);
  if (!before || !due_date || reminded_at || done) return undefined;
  const timeZone = timeZoneOf(db, home_id);
  // Perhaps only by a clock that is years ahead, and will be set right.
  if (isOverdue(due_date, dayAt(now(), timeZone))) return DAY;
  return Math.max(morningOf(before(due_date), timeZone) - now().getTime(), 0);
}

/** Call it after every change of a task. */
export function planReminder(services: Services, task: TaskRow) {
  const after = waitFor(services, task);
  if (after !== undefined) services.jobs.add('remindOfTask', { id: task.id }, { after, subject: task.id });
}

export function remindOfTask({ id }: { id: string }, services: Services) {
  const { db, notify, now } = services;
  const task = db.find('tasks', id);
  if (!task?.due_date) return;
  if (waitFor(services, task) !== 0) return planReminder(services, task); // the clock was ahead when this was planned
  notify.push(notify.members(task.home_id), {
    payload: taskPayload(task),
    title: inBothLanguages(task.title),
    body: {
      en: `Due ${writtenDay(task.due_date, 'en-GB')}`,
      sv: `Ska vara klart ${writtenDay(task.due_date, 'sv-SE')}`,
    },
    setting: 'receivePushActivityReminder',
    tag: `reminder-${id}`,
  });
  db.update('tasks', id, { reminded_at: now().toISOString() });
}
