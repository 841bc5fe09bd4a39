import type { Services } from '../../context.ts';
import type { Database } from '../../db/database.ts';
import type { TaskRow } from '../../db/rows.ts';
import { ids } from '../../related.ts';
import { planReminder } from '../reminders.ts';
import type { Id } from './input.ts';

/** The tasks of these homes in their order: of one list, with null of no list, and without `listId` all. */
export const tasksOf = (db: Database, homes: string[], listId: Id) =>
  listId
    ? db.all<TaskRow>('SELECT * FROM tasks WHERE list_id = ? ORDER BY position', listId)
    : db.all<TaskRow>(
        `SELECT * FROM tasks WHERE home_id IN (SELECT value FROM json_each(?)) AND (? OR list_id IS NULL)
         ORDER BY home_id, list_id, position`,
        homes,
        listId === undefined,
      );

export const tasksOfCard = (db: Database, cardId: Id) =>
  db.all<TaskRow>(
    'SELECT tasks.* FROM task_cards JOIN tasks ON tasks.id = task_id WHERE card_id = ? ORDER BY created_at, tasks.rowid',
    cardId,
  );

/** The place behind the last task of a list, or of a home's tasks without one. */
export const endOf = (db: Database, homeId: string, listId: string | null) =>
  db.value<number>(
    'SELECT coalesce(max(position) + 1, 0) FROM tasks WHERE home_id = ? AND list_id IS ?',
    homeId,
    listId,
  ) as number;

export const storeOrder = (db: Database, taskIds: string[]) =>
  db.run(
    'UPDATE tasks SET position = place.key FROM json_each(?) place WHERE tasks.id = place.value',
    taskIds,
  );

/** Marks tasks done or open, and answers them as they are then. */
export function setDone(services: Services, tasks: TaskRow[], done: boolean): TaskRow[] {
  const { db, now } = services;
  db.run(
    'UPDATE tasks SET done = ?1, updated_at = ?2 WHERE id IN (SELECT value FROM json_each(?3)) AND done <> ?1',
    done,
    now().toISOString(),
    ids(tasks),
  );
  const changed = db.rows('tasks', ids(tasks));
  for (const task of changed) planReminder(services, task);
  return changed;
}
