import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { dispatch } from '@/core/store/storeRef';
import type { Task } from '@/data/records';
import { taskRow } from '@/data/tasks/actions';
import type { PickedTag } from '@/pions/tagging/types';
import { findPrevTask, findStoredListId, findStoredTask, moveTask, sendNewTask } from '../../rows/storedTask';
import { createCards } from '../createCards';
import { type TaskForm, toForm, toTagEntry } from './form';

type SavedTag = PickedTag & { id: string };
const isSaved = (tag: PickedTag): tag is SavedTag => Boolean(tag.id);

/** Titles that are no folders yet are made so. If that fails they are left out, and the rest is still saved. */
async function createNewTags(home: string, tags: PickedTag[]): Promise<PickedTag[]> {
  const cards = tags.filter((tag) => !isSaved(tag)).map(({ title }) => ({ title }));
  try {
    return [...tags, ...(await createCards({ home, cards })).map(toTagEntry)];
  } catch (error) {
    logError(ERRORS.TASKS.CREATE_CARDS, error);
    return tags;
  }
}

/**
 * Lays the changes over the task as it is stored now, so that what others changed meanwhile stays. The move carries
 * the edited fields and the update names the new list: whichever the server reads last, nothing is lost.
 * Gives the tags that were saved.
 */
export async function saveTask(id: string, homeId: string, changes: Partial<TaskForm>): Promise<SavedTag[]> {
  const picked = changes.cards;
  const tags = picked && !picked.every(isSaved) ? await createNewTags(homeId, picked) : picked;

  const stored = findStoredTask(id);
  if (!stored) return [];
  const before = toForm(stored);
  const form = { ...before, ...changes };
  const payload = {
    ...form,
    cards: (tags ?? before.cards).filter(isSaved),
    // A list that was deleted meanwhile takes no task.
    tasksList: form.tasksList && (findStoredListId(form.tasksList) ?? before.tasksList),
  };
  const task: Task = { ...stored, ...payload };

  moveTask({ ...task, tasksList: before.tasksList }, payload.tasksList);
  dispatch(taskRow.update({ task, payload }));
  if (stored.creating) sendNewTask(task, findPrevTask(task));
  return payload.cards;
}
