/*
 * Tells the members of a home by push that somebody has added a task or a list. tellOfTask and
 * tellOfList choose words, payload and tag; tellOthers adds the name, the title and the setting
 * that governs such messages.
 */
import type { Context } from '../../context.ts';
import type { TaskListRow, TaskRow } from '../../db/rows.ts';
import type { Push } from '../../notify.ts';

const NEW_HOME_CONTENT = 23;

/**
 * For what people wrote themselves, which is the same in both languages. Null becomes an empty
 * text.
 */
export const inBothLanguages = (text: string | null) => ({ en: text ?? '', sv: text ?? '' });

/** Opens the list of the task. */
export const taskPayload = ({ id, home_id, list_id }: TaskRow): Push['payload'] => ({
  type: NEW_HOME_CONTENT,
  homeId: home_id,
  item: { id, type: 'task', taskListId: list_id },
});

function tellOthers(
  { db, notify, userId }: Context,
  thing: TaskRow | TaskListRow,
  what: { en: string; sv: string },
  push: Pick<Push, 'payload' | 'tag'>,
) {
  // A missing or empty first name becomes "Somebody" or "Någon" below.
  const name = db.value<string | null>('SELECT first_name FROM users WHERE id = ?', userId);
  notify.push(notify.members(thing.home_id, userId), {
    ...push,
    title: { en: `${name || 'Somebody'} added ${what.en}`, sv: `${name || 'Någon'} lade till ${what.sv}` },
    body: inBothLanguages(thing.title),
    setting: 'receivePushInfoAddedByUser',
  });
}

/** Tagged by list: writing down the week's shopping leaves one message on the others' phones, not twenty. */
export const tellOfTask = (context: Context, task: TaskRow) =>
  tellOthers(
    context,
    task,
    { en: 'a task', sv: 'en uppgift' },
    { payload: taskPayload(task), tag: `tasks-${task.list_id ?? task.home_id}` },
  );

/**
 * Has the tag that tellOfTask gives to tasks of this list: for list "a" both send "tasks-a".
 */
export const tellOfList = (context: Context, list: TaskListRow) =>
  tellOthers(
    context,
    list,
    { en: 'a list', sv: 'en lista' },
    {
      payload: { type: NEW_HOME_CONTENT, homeId: list.home_id, item: { id: list.id, type: 'tasksList' } },
      tag: `tasks-${list.id}`,
    },
  );
