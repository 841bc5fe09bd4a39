import type { Services } from '../context.ts';
import type { TaskRow } from '../db/rows.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import { dayOf, isOverdue } from './parts/calendar.ts';
import { inBothLanguages, taskPayload } from './parts/pushes.ts';

// A job only says when to look at a task. Whether it needs a reminder is decided then, so nothing is ever cancelled.

const DAY = 24 * 3600_000;

/** A month before 31 March is the last of February. */
function monthBefore(due: Date) {
  const lastOfThatMonth = new Date(due);
  lastOfThatMonth.setUTCDate(0);
  return lastOfThatMonth.getTime() - Math.max(lastOfThatMonth.getUTCDate() - due.getUTCDate(), 0) * DAY;
}

const BEFORE = new Map<string | null, (due: Date) => number>([
  ['day', (due) => due.getTime() - DAY],
  ['week', (due) => due.getTime() - 7 * DAY],
  ['month', monthBefore],
]);

export const isReminder = (value: string | null) => BEFORE.has(value);

/** Milliseconds until the reminder of a task, or until it is looked at again; none when it needs none. */
function waitFor({ due_date, reminder, reminded_at, done }: TaskRow, now: Date) {
  const before = BEFORE.get(reminder);
  if (!before || !due_date || reminded_at || done) return undefined;
  if (isOverdue(due_date, now)) return DAY; // perhaps only by a clock that is years ahead, and will be set right
  return Math.max(before(new Date(due_date)) - now.getTime(), 0);
}

/** Call it after every change of a task. */
export function planReminder({ jobs, now }: Services, task: TaskRow) {
  const after = waitFor(task, now());
  if (after !== undefined) jobs.add('remindOfTask', { id: task.id }, { after, subject: task.id });
}

export function remindOfTask({ id }: { id: string }, services: Services) {
  const { db, notify, now } = services;
  const task = db.get<TaskRow>('SELECT * FROM tasks WHERE id = ?', id);
  if (!task?.due_date) return;
  if (waitFor(task, now()) !== 0) return planReminder(services, task); // the clock was ahead when this was planned
  const timeZone = timeZoneOf(db, task.home_id);
  notify.push(notify.members(task.home_id), {
    payload: taskPayload(task),
    title: inBothLanguages(task.title),
    body: {
      en: `Due ${dayOf(task.due_date, 'en', timeZone)}`,
      sv: `Ska vara klart ${dayOf(task.due_date, 'sv', timeZone)}`,
    },
    setting: 'receivePushActivityReminder',
    tag: `reminder-${id}`,
  });
  db.update('tasks', id, { reminded_at: now().toISOString() });
}
