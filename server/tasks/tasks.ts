import type { Context } from '../context.ts';
import { createdBefore } from '../createdBefore.ts';
import { dayAt } from '../days.ts';
import type { Database } from '../db/database.ts';
import type { TaskRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import type { Operations } from '../operations.ts';
import { arranged, merged } from '../order.ts';
import { groupBy, ids } from '../related.ts';
import { isDueWithinMonth, isOverdue } from './parts/calendar.ts';
import { day, flag, type Id, type Payload, text, texts } from './parts/input.ts';
import { tellOfTask } from './parts/pushes.ts';
import { endOf, setDone, storeOrder, tasksOf, tasksOfCard } from './parts/rows.ts';
import { isReminder, planReminder } from './reminders.ts';

export interface CrowChange {
  homeId: Id;
  cards: unknown;
  /** Of a change: the ids of the folders that the device knew. */
  knownCards?: string[] | null;
  payload: Payload;
}

function fieldsOf(payload: Payload, timeZone: string | undefined) {
  const reminder = text(payload.reminder);
  return {
    title: text(payload.title),
    description: text(payload.description),
    done: flag(payload.done),
    due_date: day(payload.due_date, timeZone),
    reminder: reminder === undefined || isReminder(reminder) ? reminder : null,
  };
}

const homeOfList = (db: Database, listId: string | null) =>
  db.value('SELECT home_id FROM task_lists WHERE id = ?', listId);

/** Folders of other homes are left out: a task that moves still names those of its old one. */
function setCards(db: Database, task: TaskRow, wanted: string[], known: CrowChange['knownCards']) {
  const present = db.list('SELECT card_id FROM task_cards WHERE task_id = ? ORDER BY position', task.id);
  db.run('DELETE FROM task_cards WHERE task_id = ?', task.id);
  db.run(
    `INSERT OR IGNORE INTO task_cards (task_id, card_id, position)
     SELECT ?, cards.id, place.key FROM json_each(?) place JOIN cards ON cards.id = place.value WHERE home_id = ?`,
    task.id,
    merged(present, wanted, known),
    task.home_id,
  );
}

/** What follows on every write of a task, as it is stored now. */
function finish(context: Context, task: TaskRow, { cards, knownCards }: CrowChange) {
  const cardIds = texts(cards);
  if (cardIds) setCards(context.db, task, cardIds, knownCards);
  planReminder(context, task);
  return task;
}

export function createTask(context: Context, change: CrowChange): TaskRow {
  const { homeId, payload } = change;
  const first = createdBefore(context, 'tasks');
  if (first) return first;

  const { db, now, userId } = context;
  const listId = text(payload.crow_list_id) || null;
  const home = homeOfList(db, listId) ?? context.access.homeFor(homeId);
  const task = db.add('tasks', now(), {
    ...fieldsOf(payload, timeZoneOf(db, home)),
    home_id: home,
    list_id: listId,
    position: endOf(db, home, listId),
    owner_id: userId,
    creation_key: context.idempotencyKey,
  });
  finish(context, task, change);
  tellOfTask(context, task);
  return task;
}

export function changeTask(context: Context, task: TaskRow, change: CrowChange): TaskRow {
  const { db, now } = context;
  const { homeId, payload } = change;
  const fields = fieldsOf(payload, timeZoneOf(db, task.home_id));
  const listId = payload.crow_list_id === undefined ? task.list_id : text(payload.crow_list_id) || null;
  const home = homeOfList(db, listId) ?? (homeId || task.home_id);
  const moved = listId !== task.list_id || home !== task.home_id;
  // Earlier apps send all fields with every change; only a new time earns a new reminder.
  const replanned = (['due_date', 'reminder'] as const).some(
    (key) => fields[key] !== undefined && fields[key] !== task[key],
  );
  db.update('tasks', task.id, {
    ...fields,
    ...(moved && { home_id: home, list_id: listId, position: endOf(db, home, listId) }),
    ...(replanned && { reminded_at: null }),
    updated_at: now().toISOString(),
  });
  return finish(context, db.row('tasks', task.id), change);
}

/** `crowListId` null means the tasks without a list, a missing one all; a missing `homeId` means all homes. */
interface Scope {
  homeId: Id;
  crowListId: Id;
  /** Only these of them: what the person saw. Earlier apps do not tell it. */
  ids?: Id[] | null;
}

const SCOPE = { home: 'homeId', taskList: 'crowListId' };
const SCOPE_OF_MANY = { ...SCOPE, task: 'ids?' };

const tasksIn = ({ db, access }: Context, { homeId, crowListId, ids }: Scope) =>
  tasksOf(db, access.chosenHomes(homeId), crowListId).filter(({ id }) => !ids || ids.includes(id));

const CONDITIONS = { overdue: isOverdue, dueCurrentMonth: isDueWithinMonth };
type Condition = keyof typeof CONDITIONS | null | undefined;

/** `personsDay` is the day that it is for the person; earlier apps do not tell it. */
function meeting({ db, now }: Context, tasks: TaskRow[], condition: Condition, personsDay: Id) {
  if (!condition) return tasks;
  return [...groupBy(tasks, 'home_id')].flatMap(([homeId, ofHome]) => {
    const today = personsDay || dayAt(now(), timeZoneOf(db, homeId));
    return ofHome.filter(({ due_date }) => due_date && CONDITIONS[condition](due_date, today));
  });
}

export const taskOperations: Operations = {
  'Query.tasks': { access: SCOPE, resolve: (scope: Scope, context) => tasksIn(context, scope) },

  'Query.cardCrows': {
    access: { card: 'card' },
    resolve: ({ card }: { card: Id }, { db }) => tasksOfCard(db, card),
  },

  'Mutation.updateCrows': {
    access: SCOPE_OF_MANY,
    resolve(
      {
        payload,
        condition,
        today,
        ...scope
      }: Scope & { payload?: { done?: boolean | null } | null; condition: Condition; today: Id },
      context,
    ) {
      if (typeof payload?.done !== 'boolean') return [];
      return setDone(context, meeting(context, tasksIn(context, scope), condition, day(today)), payload.done);
    },
  },

  /** Whatever the condition says, open tasks are never deleted in bulk, and never those of all homes at once. */
  'Mutation.deleteCrows': {
    access: SCOPE_OF_MANY,
    resolve(scope: Scope, context) {
      if (!scope.crowListId && !scope.homeId) throw refuse(400, 'badRequest');
      const done = tasksIn(context, scope).filter((task) => task.done);
      context.db.run('DELETE FROM tasks WHERE id IN (SELECT value FROM json_each(?))', ids(done));
      return done;
    },
  },

  'Mutation.reorderCrows': {
    // In the view of all homes, `homeId` is a word of the app's that names none.
    access: { home: 'homeId?', taskList: 'crowListId', task: 'crowIds?' },
    resolve({ homeId, crowListId, crowIds }: Scope & { crowIds?: Id[] | null }, context) {
      const tasks = tasksIn(context, { homeId, crowListId: crowListId ?? null });
      storeOrder(context.db, arranged(ids(tasks), crowIds));
      return true;
    },
  },

  'Mutation.viewCrows': {
    access: { crow: 'ids?' },
    resolve({ ids: seen }: { ids?: Id[] | null }, { db, userId }) {
      db.run(
        'DELETE FROM unseen_tasks WHERE user_id = ? AND task_id IN (SELECT value FROM json_each(?))',
        userId,
        seen ?? [],
      );
      return true;
    },
  },
};
