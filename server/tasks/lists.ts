import { createShareLink } from '../accounts/shareLinks.ts';
import type { Context } from '../context.ts';
import { createdBefore } from '../createdBefore.ts';
import type { TaskListRow, TaskRow } from '../db/rows.ts';
import { isDoneAgain } from '../doneBefore.ts';
import { recordOf } from '../errors.ts';
import { joinFields } from '../joining/fields.ts';
import type { Operations } from '../operations.ts';
import { arranged } from '../order.ts';
import { groupBy, ids } from '../related.ts';
import { type Id, text } from './parts/input.ts';
import { tellOfList } from './parts/pushes.ts';
import { endOf } from './parts/rows.ts';

/** The lists of these homes in the person's own order. */
const listsOf = ({ db, userId }: Context, homes: string[]) =>
  db.all<TaskListRow>(
    `SELECT task_lists.* FROM task_lists LEFT JOIN task_list_order ON list_id = id AND user_id = ?
     WHERE home_id IN (SELECT value FROM json_each(?)) ORDER BY position NULLS LAST, task_lists.rowid`,
    userId,
    homes,
  );

/** The lists in which others have written something new, each with only those tasks. */
export function listsWithUnseenTasks(context: Context, homes: string[]) {
  const unseen = groupBy(
    context.db.all<TaskRow>(
      `SELECT tasks.* FROM unseen_tasks CROSS JOIN tasks ON tasks.id = task_id
       WHERE user_id = ? AND home_id IN (SELECT value FROM json_each(?)) ORDER BY position`,
      context.userId,
      homes,
    ),
    'list_id',
  );
  return listsOf(context, homes)
    .filter(({ id }) => unseen.has(id))
    .map((list) => Object.assign(list, { tasks: unseen.get(list.id) }));
}

function fieldsOf(payload: unknown) {
  const { title, description, color, icon } = recordOf(payload);
  return { title: text(title), description: text(description), color: text(color), icon: text(icon) };
}

interface Deletion {
  id: Id;
  deleteAllCrows?: boolean | null;
  ids?: string[] | null;
}

export const listOperations: Operations = {
  'Query.crowLists': {
    access: { home: 'homeId' },
    resolve: ({ homeId }: { homeId: Id }, context) => listsOf(context, context.access.chosenHomes(homeId)),
  },

  'Mutation.createCrowList': {
    access: { home: 'home' },
    resolve({ home, payload }: { home: Id; payload: unknown }, context) {
      const first = createdBefore(context, 'task_lists');
      if (first) return first;

      const list = context.db.add('task_lists', context.now(), {
        ...fieldsOf(payload),
        home_id: context.access.homeFor(home),
        owner_id: context.userId,
        creation_key: context.idempotencyKey,
      });
      tellOfList(context, list);
      return list;
    },
  },

  /** Another `home` moves the list; the tables take its tasks along. */
  'Mutation.updateCrowList': {
    access: { taskList: 'id', home: 'home' },
    resolve(
      { id, home, payload, replaces }: { id: Id; home: Id; payload: unknown; replaces?: unknown },
      context,
    ) {
      const { db, now } = context;
      const list = db.row('task_lists', id);
      if (isDoneAgain(context, list.id, replaces)) return list;
      db.update('task_lists', list.id, {
        ...fieldsOf(joinFields(list, recordOf(payload), replaces, context)),
        home_id: home || list.home_id,
        updated_at: now().toISOString(),
      });
      return db.row('task_lists', id);
    },
  },

  /**
   * Its tasks go with it, as the app's menu promises, unless they are expressly spared. Of those the person saw only the
   * `ids`: what others have added since stays, in no list.
   */
  'Mutation.deleteCrowList': {
    access: { taskList: 'id', task: 'ids?' },
    resolve({ id, deleteAllCrows, ids: seen }: Deletion, { db }) {
      const list = db.row('task_lists', id);
      const deleted = deleteAllCrows === false ? [] : seen;
      if (deleted)
        db.run(
          `UPDATE tasks SET list_id = NULL, position = position + ?
           WHERE list_id = ? AND id NOT IN (SELECT value FROM json_each(?))`,
          endOf(db, list.home_id, null),
          id,
          deleted,
        );
      db.run('DELETE FROM task_lists WHERE id = ?', id);
      return list;
    },
  },

  'Mutation.reorderCrowLists': {
    // In the view of all homes, `homeId` is a word of the app's that names none.
    access: { home: 'homeId?', taskList: 'crowListIds?' },
    resolve({ homeId, crowListIds }: { homeId: Id; crowListIds?: Id[] | null }, context) {
      const all = listsOf(context, context.access.homes());
      const isShown = (list: TaskListRow) => !homeId || list.home_id === homeId;
      // The lists of one home change places among themselves; those of the other homes stay where they are.
      const shown = arranged(ids(all.filter(isShown)), crowListIds);
      const order = all.map((list) => (isShown(list) ? shown.shift() : list.id));
      context.db.run(
        'INSERT OR REPLACE INTO task_list_order (user_id, list_id, position) SELECT ?, value, key FROM json_each(?)',
        context.userId,
        order,
      );
      return true;
    },
  },

  'Mutation.createTemporaryCrowListAccess': {
    access: { taskList: 'crowListId' },
    resolve: ({ crowListId }: { crowListId: Id }, context) =>
      createShareLink(context, { taskListId: context.db.row('task_lists', crowListId).id }),
  },
};
