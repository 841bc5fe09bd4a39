import { useEffect, useMemo, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { isLocalId } from '@/core/localIds';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import type { Task } from '@/data/records';
import { setCreatedTaskId, taskRow } from '@/data/tasks/actions';
import { findTaskJS, getCreatedTaskId } from '@/data/tasks/selectors';
import type { PickedTag } from '@/pions/tagging/types';
import { HapticFeedback } from '@/ui/device/haptics';
import { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePopup } from '@/ui/popups/context';
import { saveWarningPopup } from '@/ui/popups/saveWarning';
import { bringBack, dropNewTask, findStoredTask } from '../../rows/storedTask';
import { isReminderTooLate, type TaskForm, toForm } from './form';
import { dueDatePicker, reminderPicker, reminderWarning } from './popups';
import { saveTask } from './saveTask';

export type EditTaskScreenProps = { task: Task; homeId: string; navigation: ScreenNavigation };

/** The task as it is stored by now, or as it was when others took it away. */
function useStoredTask(task: Task): Task {
  const stored = useSelector((state: RootState) => findTaskJS(state, task.id));
  const [last, setLast] = useState(task);
  if (stored && stored !== last) setLast(stored);
  return stored ?? last;
}

/** The editor's form, and the ways to leave it. Nothing is written until it is left. */
export function useTaskEditor({ task, homeId, navigation }: EditTaskScreenProps) {
  const dispatch = useDispatch();
  const { showOverlay, hideOverlay, hideModalScreen } = usePopup();
  const createdTaskId = useSelector(getCreatedTaskId);
  const stored = useStoredTask(task);
  const shown = useMemo(() => toForm(stored), [stored]);
  const { edits, values: form, change } = useEdits<TaskForm>(task.id, shown);
  const [isSaving, setSaving] = useState(false);
  const isOpen = useRef(true);

  const id = (isLocalId(task.id) && createdTaskId) || task.id;
  /** What was edited, and what each of these fields showed before. */
  const { values: changes, replaces } = edits.unsaved.typed;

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

  /** `onLeave` gets the tags that were saved, if any were. */
  const saveAndLeave = async (onLeave: (tags?: PickedTag[]) => void) => {
    if (isSaving) return;
    if (!Object.keys(changes).length) return onLeave();
    // A reminder that has fired since it was set is no reason to refuse other changes.
    if (('dueDate' in changes || 'reminder' in changes) && isReminderTooLate(form)) return warnOfReminder();
    if (!form.title.trim()) return showOverlay(saveWarningPopup('title', () => onLeave()));

    setSaving(true);
    if (!findStoredTask(id)) bringBack(stored);
    const tags = await saveTask(id, homeId, changes, replaces);
    if (isOpen.current) onLeave(tags);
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
    close();
    dispatch(taskRow.remove({ task: findStoredTask(id) ?? task }));
  };

  // However it is closed, neither edits nor a new row that got no title here are left behind.
  const cleanUp = useLatest(() => {
    isOpen.current = false;
    edits.drop();
    const row = findStoredTask(id);
    if (row?.creating && !row.title && !isSaving) dropNewTask(row);
  });
  useEffect(() => cleanUp, [cleanUp]);

  return {
    /** What the form would show had nothing been edited. */
    opened: { ...shown, ...replaces },
    form,
    isSaving,
    change,
    pickDueDate,
    pickReminder,
    openTag,
    remove,
    leave: () => void saveAndLeave(close),
  };
}
