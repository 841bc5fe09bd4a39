import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { isLocalId } from '@/core/localIds';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { watchActions } from '@/core/store/actionLog';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import type { Task } from '@/data/records';
import { CREATE_TASK, setCreatedTaskId, taskRow } from '@/data/tasks/actions';
import { findTaskJS, getCreatedTaskId } from '@/data/tasks/selectors';
import type { PickedTag } from '@/pions/tagging/types';
import { HapticFeedback } from '@/ui/device/haptics';
import { editsOf } from '@/ui/forms/edits';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePopup } from '@/ui/popups/context';
import { saveWarningPopup } from '@/ui/popups/saveWarning';
import { useModalScreenBack } from '@/ui/popups/useModalScreenBack';
import { bringBack, dropNewTask, findStoredTask, isNewRow } from '../../rows/storedTask';
import { isReminderTooLate, type TaskForm, toForm, toTagEntry } from './form';
import { dueDatePicker, reminderPicker, reminderWarning } from './popups';
import { saveTask } from './saveTask';

export type EditTaskScreenProps = { task: Task; homeId: string; navigation: ScreenNavigation };

/** What is typed in a new task is found again under the id that the server gives it. */
watchActions(({ type, payload }) => {
  if (type === CREATE_TASK.SUCCESS) editsOf(payload.localId).becomes(payload.task.id);
});

/** The task as it is stored by now, or as it was when others took it away. */
function useStoredTask(task: Task): Task {
  const stored = useSelector((state: RootState) => findTaskJS(state, task.id));
  const [last, setLast] = useState(task);
  if (stored && stored !== last) setLast(stored);
  return stored ?? last;
}

/** The editor's form, and the ways to leave it. Nothing is written until it is left or out of sight. */
export function useTaskEditor({ task, homeId, navigation }: EditTaskScreenProps) {
  const { showOverlay, hideOverlay, hideModalScreen } = usePopup();
  const createdTaskId = useSelector(getCreatedTaskId);
  const stored = useStoredTask(task);
  const shown = useMemo(() => toForm(stored), [stored]);
  const { edits, values: form, change } = useEdits<TaskForm>(task.id, shown);
  const [isSaving, setSaving] = useState(false);
  const isOpen = useIsMounted();

  const id = (isLocalId(task.id) && createdTaskId) || task.id;

  const pickReminder = useLatest(() => showOverlay(reminderPicker(form, (reminder) => change({ reminder }))));
  const warnOfReminder = () => showOverlay(reminderWarning(() => change({ reminder: null }), pickReminder));

  const setDueDate = (dueDate: string | null) => {
    change(dueDate ? { dueDate } : { dueDate, reminder: null });
    if (dueDate && isReminderTooLate({ ...form, dueDate })) warnOfReminder();
  };
  const pickDueDate = () => showOverlay(dueDatePicker(form.dueDate, setDueDate));

  const close = () => {
    hideOverlay();
    hideModalScreen();
    dispatch(setCreatedTaskId({ createdTaskId: null }));
  };

  /** Others may have tagged it while the person chose: what they added stays. */
  const changeTags = (tags: PickedTag[], before: PickedTag[]) => {
    const known = form.cards.filter(({ title }) => before.some((tag) => tag.title === title));
    edits.change({ cards: tags.map(toTagEntry) }, { ...form, cards: known });
  };

  // Both read what is edited by now: something may have been picked since the last drawing.
  const findFault = () => {
    const changes = edits.typed.values;
    const form = { ...shown, ...edits.getShown() };
    // A reminder that has fired since it was set is no reason to refuse other changes.
    if (('dueDate' in changes || 'reminder' in changes) && isReminderTooLate(form)) return 'reminder';
    return form.title.trim() ? null : 'title';
  };
  const save = () => {
    if (!findStoredTask(id)) bringBack(stored);
    const { values, replaces } = edits.typed;
    return saveTask(id, homeId, values, replaces);
  };

  /** `onLeave` gets the tags that were saved, if any were. */
  const saveAndLeave = async (onLeave: (tags?: PickedTag[]) => void) => {
    if (isSaving) return;
    const leave = (tags?: PickedTag[]) => {
      edits.drop();
      onLeave(tags);
    };
    if (!edits.isUnsaved) return leave();
    const fault = findFault();
    if (fault === 'reminder') return warnOfReminder();
    if (fault) return showOverlay(saveWarningPopup(fault, () => leave()));

    setSaving(true);
    const tags = await save();
    if (isOpen.current) leave(tags);
  };

  const openTag = (title: string) => {
    HapticFeedback.trigger('impactLight');
    void saveAndLeave((saved = []) => {
      close();
      const tag = [...saved, ...form.cards].find((card) => card.title === title);
      setTimeout(() => navigation.push(RouteNames.CARD, { id: tag?.id ?? undefined, title, home: homeId }));
    });
  };

  const remove = () => {
    HapticFeedback.trigger('impactLight');
    edits.drop();
    close();
    dispatch(taskRow.remove({ task: findStoredTask(id) ?? task }));
  };

  /** Saves it where nobody can be asked. What cannot be saved shows on, also when the task is opened again. */
  const finish = () => {
    if (isSaving || !edits.isUnsaved) return;
    const { title, dueDate, reminder } = { ...shown, ...edits.getShown() };
    const isNameless = !title.trim();
    const isReminderWrong = findFault() === 'reminder';
    if (isNameless) change({ title: shown.title });
    if (isReminderWrong) change({ dueDate: shown.dueDate, reminder: shown.reminder });
    if (edits.isUnsaved && !findFault()) {
      void save();
      edits.drop();
    }
    if (isNameless) change({ title });
    if (isReminderWrong) change({ dueDate, reminder });
  };
  useFinishing(edits, finish);
  const end = useLatest(() => {
    // What the end of a session has closed, nobody has left.
    if (edits.person !== userId(getState())) return;
    if (isSaving) return edits.drop();
    finish();
    const row = findStoredTask(id);
    if (row && isNewRow(row) && !edits.isUnsaved) dropNewTask(row);
  });
  useEffect(() => end, [end]);
  useModalScreenBack({
    // What is being saved needs no second save.
    leave: () => (isSaving ? close() : void saveAndLeave(close)),
    cancel: () => edits.drop(),
  });

  return {
    /** What the form would show had nothing been edited. */
    opened: { ...shown, ...edits.typed.replaces },
    form,
    isSaving,
    change,
    changeTags,
    pickDueDate,
    pickReminder,
    openTag,
    remove,
    leave: () => void saveAndLeave(close),
  };
}
