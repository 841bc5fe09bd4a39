import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { dispatch } from '@/core/store/storeRef';
import type { Task } from '@/data/records';
import { taskRow, updateTask } from '@/data/tasks/actions';
import type { PickedTag } from '@/pions/tagging/types';
import { findPrevTask, findStoredListId, findStoredTask, moveTask, sendNewTask } from '../../rows/storedTask';
import { createCards } from '../createCards';
import { type TaskForm, toTagEntry } from './form';

type SavedTag = PickedTag & { id: string };
const isSaved = (tag: PickedTag): tag is SavedTag => Boolean(tag.id);

type Tags = { tags: PickedTag[]; failure?: unknown };

/** Titles that are no folders yet are made so. If that fails they are left out, and the rest is still saved. */
async function createNewTags(home: string, tags: PickedTag[]): Promise<Tags> {
  const cards = tags.filter((tag) => !isSaved(tag)).map(({ title }) => ({ title }));
  try {
    return { tags: [...tags, ...(await createCards({ home, cards })).map(toTagEntry)] };
  } catch (error) {
    logError(ERRORS.TASKS.CREATE_CARDS, error);
    return { tags, failure: error };
  }
}

/** The tags that the task has by now, with what was added and removed in the editor since it showed the `opened` ones. */
function joinTags(now: readonly SavedTag[], opened: readonly PickedTag[], left: readonly SavedTag[]) {
  const isIn = (tags: readonly PickedTag[], { id }: SavedTag) => tags.some((tag) => tag.id === id);
  return [
    ...left.filter((tag) => isIn(now, tag) || !isIn(opened, tag)),
    ...now.filter((tag) => !isIn(opened, tag) && !isIn(left, tag)),
  ];
}

/**
 * Lays the changes over the task as it is stored now, so that what others changed meanwhile stays. Gives the tags that it
 * has then.
 */
function write(
  id: string,
  changes: Partial<TaskForm>,
  { cards: opened = [], ...replaces }: Partial<TaskForm>,
) {
  const { cards: picked, tasksList: listId, ...fields } = changes;
  const stored = findStoredTask(id);
  if (!stored) return [];
  const [list, now] = [stored.tasksList ?? null, (stored.cards ?? []).map(toTagEntry).filter(isSaved)];
  const cards = picked ? joinTags(now, opened, picked.filter(isSaved)) : now;
  // A list that was deleted meanwhile takes no task.
  const tasksList = listId === undefined ? list : listId && (findStoredListId(listId) ?? list);
  const payload = { ...fields, ...(picked && { cards }), tasksList };
  const task: Task = { ...stored, ...payload };

  moveTask({ ...task, tasksList: list }, tasksList, replaces);
  dispatch(taskRow.update({ task, payload, replaces }));
  if (stored.creating) sendNewTask(task, findPrevTask(task));
  return cards;
}

/** `replaces` is what the editor showed in place of the changes when they were begun. Gives the tags that were saved. */
export async function saveTask(
  id: string,
  homeId: string,
  changes: Partial<TaskForm>,
  replaces: Partial<TaskForm> = {},
): Promise<SavedTag[]> {
  const { cards, ...others } = changes;
  if (!cards || cards.every(isSaved)) return write(id, changes, replaces);
  // New folders may take long, and meanwhile the editor may be opened again.
  write(id, others, replaces);
  const { tags, failure } = await createNewTags(homeId, cards);
  const saved = write(id, { cards: tags }, replaces);
  // After the update, so that one alert tells of both when that fails too.
  if (failure) dispatch(updateTask.error({ error: failure }));
  return saved;
}
