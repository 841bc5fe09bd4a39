import { withDays } from '../days.ts';
import { type Database, tableOf } from '../db/database.ts';
import type { AssetRow, TaskRow } from '../db/rows.ts';
import { isDoneAgain } from '../doneBefore.ts';
import { recordOf } from '../errors.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import { joinFields } from '../joining/fields.ts';
import type { Operations } from '../operations.ts';
import { assetsOf, changeAsset, createAsset, findAsset, tellOfAsset } from './assets.ts';
import type { Id } from './parts/input.ts';
import { tasksOf, tasksOfCard } from './parts/rows.ts';
import { changeTask, createTask } from './tasks.ts';

// A crow is a task or an asset. These operations serve both, and only tell them apart.

interface Arguments {
  id: Id;
  type?: string | null;
  homeId: Id;
  cardId: Id;
  cards: unknown;
  knownCards?: string[] | null;
  payload: unknown;
  /** Of a change: what its fields said before this person typed. Older apps leave it out. */
  replaces?: unknown;
}

const HOLDERS = ['payload.space', 'payload.product'];
const CONTENT = { home: 'homeId', file: 'payload.statusUpdate.images' };

const crowOf = (db: Database, id: Id) => db.find('tasks', id) ?? db.row('assets', id);

const isAsset = (crow: TaskRow | AssetRow): crow is AssetRow => tableOf(crow) === 'assets';

export const crowOperations: Operations = {
  'Query.crow': {
    access: { crow: 'id' },
    resolve: ({ id, payload }: Arguments, context) =>
      id ? crowOf(context.db, id) : findAsset(context, recordOf(payload)),
  },

  'Query.crows': {
    access: { home: 'homeId', card: 'cardId' },
    resolve({ homeId, cardId }: Arguments, { db, access }) {
      const homes = access.chosenHomes(homeId);
      const tasks = cardId ? tasksOfCard(db, cardId) : tasksOf(db, homes, undefined);
      return [...assetsOf(db, homes, cardId), ...tasks];
    },
  },

  'Mutation.createCrow': {
    // A task written into a list that is gone by now is kept among those without a list. Of its folders only those of its
    // home are stored: one that was deleted or moved while the phone was away does not cost the whole task.
    access: { ...CONTENT, card: HOLDERS, taskList: 'payload.crow_list_id?', checked: 'cards' },
    resolve: ({ type, homeId, cards, payload }: Arguments, context) =>
      (type === 'asset' ? createAsset : createTask)(context, { homeId, cards, payload: recordOf(payload) }),
  },

  'Mutation.updateCrow': {
    // Of the folders named, only those of the crow's home are stored; the others may be gone or moved by now.
    access: {
      ...CONTENT,
      card: HOLDERS,
      crow: 'id',
      taskList: 'payload.crow_list_id',
      checked: ['cards', 'knownCards'],
    },
    resolve({ id, homeId, cards, knownCards, payload, replaces }: Arguments, context) {
      const crow = crowOf(context.db, id);
      if (isDoneAgain(context, crow.id, replaces)) return crow;
      const before = replaces && withDays(recordOf(replaces), timeZoneOf(context.db, crow.home_id));
      const stored = isAsset(crow) ? crow : { ...crow, crow_list_id: crow.list_id };
      const joined = joinFields(stored, recordOf(payload), before, context);
      const change = { homeId, cards, knownCards, payload: joined };
      return isAsset(crow) ? changeAsset(context, crow, change) : changeTask(context, crow, change);
    },
  },

  'Mutation.deleteCrow': {
    access: { crow: 'id' },
    resolve({ id }: Arguments, context) {
      const crow = crowOf(context.db, id);
      if (isAsset(crow)) tellOfAsset(context, crow);
      context.db.run(`DELETE FROM ${isAsset(crow) ? 'assets' : 'tasks'} WHERE id = ?`, id);
      return crow;
    },
  },
};
