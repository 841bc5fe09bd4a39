/*
 * Shows the open list or perspective with its header, rows, add button, list picker and emoji
 * board. The outer component looks the list up in the store and asks to leave once it is missing;
 * the inner one can therefore rely on having a list. Edits of the title, description, colour and
 * icon run through `useListEditing` and come back to `saveList`, which reads the store again
 * before it sends anything. Actions that would get in the way of an edit or of the picker first
 * end the one or close the other. Several steps wait for an animation, so their delays belong to
 * the order of things.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { isWeb } from '@/core/config';
import { ALL_HOMES_ID } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { isLocalId } from '@/core/localIds';
import type { ScreenNavigation } from '@/core/navigation/types';
import { useBackButton } from '@/core/navigation/useBackButton';
import { isAuthenticated } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import type { ListOrPerspective, Task } from '@/data/records';
import { createTasksList, makeListAnew, tasksLists, updateTasksList } from '@/data/tasks/actions';
import { TASKS_LIST_SORTING_TYPE } from '@/data/tasks/constants';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { getTasksListJS } from '@/data/tasks/selectors';
import { startNewTask } from '@/data/tasks/startNewTask';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { FAB } from '@/ui/buttons/FAB';
import { BackButton } from '@/ui/headers/BackButton';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { Color, NAVIGATION_BAR_HEIGHT, Padding, SCREEN_ANIMATION_DURATION } from '@/ui/tokens';
import { updateTasksViewStatus } from '../card/updateTasksViewStatus';
import { EmojiBoard } from '../header/EmojiBoard';
import { TaskPickerTitle } from '../header/TaskPickerTitle';
import { TasksListBurger } from '../header/TasksListBurger';
import { type ListChanges, useListEditing } from '../header/useListEditing';
import { TasksPicker } from '../rows/TasksPicker';
import {
  getShownList,
  getShownSections,
  getShownTasks,
  isSingleTasksList,
  type Shown,
} from './parts/listContent';
import { SLIDE_DURATION } from './parts/Panels';
import { TaskRows } from './parts/TaskRows';
import { useHiddenTabBar } from './parts/useHiddenTabBar';
import { isUnnamedList } from './parts/usePanel';

/**
 * `Shown` says what to look up; the rest is how the screen reaches the tab around it.
 */
type Props = Shown & {
  /** It opens with a new row. Where it shows all homes, that row is of this home. */
  startAddingTaskIn?: Task['home'];
  navigation: ScreenNavigation<'TasksLists'>;
  onBackPress: () => void;
  changeTasksList: (change: { tasksList: ListOrPerspective; withFocus?: boolean }) => void;
  showSelectHomeUnsortedTasks: () => void;
  /** Fetches the lists and the unsorted tasks. */
  onRefresh: () => void;
};

/** One list or perspective in the tab's panel. It leaves when that is gone. Another one needs another `key`. */
export function TasksListScreen(given: Props) {
  // Another home may come into view, but a question that was asked here is about the tasks of this one.
  const [homeId] = useState(given.homeId);
  // The home kept from the first render overrides the one given later, so the list, its tasks and
  // its sections are all looked up for the same home.
  const props = { ...given, homeId };
  const list = useSelector((state: RootState) => getShownList(state, props));
  const leave = useLatest(props.onBackPress);
  const isGone = !list;
  // Leaving changes the parent's state, so it is done in an effect and not while rendering.
  useEffect(() => {
    if (isGone) leave();
  }, [isGone, leave]);

  // The white background stays when the list is gone, so the panel does not turn transparent while
  // it slides away.
  return <View style={styles.screen}>{list && <OpenList {...props} list={list} />}</View>;
}

/**
 * When the list disappears this part unmounts, and the cleanup in `useListEditing` then saves a
 * colour or icon that was picked but not saved.
 */
function OpenList(props: Props & { list: ListOrPerspective }) {
  const { list, listType, homeId, navigation, changeTasksList } = props;
  const { showOverlay } = usePopup();
  const tasks = useSelector((state: RootState) => getShownTasks(state, props));
  const sections = useSelector((state: RootState) => getShownSections(state, props));
  const hasOtherLists = useSelector((state: RootState) => getTasksListJS(state).length > 1);
  // A single list shows `tasks`, a perspective `sections`. `TaskRows` gets both and this flag.
  const isSingle = isSingleTasksList(props);
  const isAllHomes = homeId === ALL_HOMES_ID;

  const picker = useRef<SnapSheetHandle>(null);
  const [isPickerOpen, setPickerOpen] = useState(false);
  // The list chosen in the picker, held here until the sheet has closed.
  const [pickedList, setPickedList] = useState<ListOrPerspective>();
  // Set by `TaskRows` while a row is typed in; undefined means that none is.
  const [typedRow, setTypedRow] = useState<{ dirty: boolean }>();

  // From the store: an edit may end after its list was changed, or deleted.
  const saveList = (changes: ListChanges, replaces?: ListChanges) => {
    // `list` is what the last render saw, while this may run after the list has changed. Building
    // on the stored record keeps what others have written in the other fields.
    const stored = getShownList(getState(), props);
    if (list.sortingType || stored?.sortingType) return;
    // Only texts come with `replaces`. A title or description that was typed brings the deleted
    // list back, while a colour, an icon or a move to another home is dropped. After signing out
    // nothing is made anew.
    if (!stored) {
      // Somebody else has deleted it. What was written here does not go with it.
      if (replaces && isAuthenticated(getState()))
        dispatch(makeListAnew({ ...list, ...changes, changed: replaces }));
      return;
    }
    // A list that still has a local id has to be created, with the edit already in it; any other
    // is updated.
    const family = isLocalId(stored.id) ? createTasksList : updateTasksList;
    // The changes go over the stored list. Renaming Spring to Summer sends the whole list titled
    // Summer, with { title: 'Spring' } as what it replaces.
    dispatch(family.fetch({ tasksList: { ...stored, ...changes }, replaces }));
  };
  const editing = useListEditing(list, saveList);
  // Only the texts count here, since this decides when to fetch what others have written. Picking
  // a colour or an icon does not.
  const isWriting = editing.title.editing || editing.description.editing;
  const isEditing = editing.isEditing || Boolean(typedRow);
  const isDirty = editing.isDirty || typedRow?.dirty;

  // `finish` saves the texts and the picked colour or icon. It knows nothing of a task row, so
  // dismissing the keyboard is the only step here that can end one.
  const endEditing = () => {
    editing.finish();
    dismissKeyboard();
  };
  // The edits end first, while the list is still open.
  const goBack = () => {
    endEditing();
    props.onBackPress();
  };

  // With all homes in view the list has no single home, so the row takes that of its section.
  // Without a home nothing is added.
  const addTask = (sectionHome?: Task['home']) => {
    const home = isAllHomes ? sectionHome : list.home;
    if (home) startNewTask({ tasksList: list.id, home });
  };
  // With all homes in view a home has to be chosen first. A single list gets the row itself. A
  // perspective gives way to the unsorted tasks of its home, where the new row can stand.
  const onFABPress = () => {
    if (isAllHomes) props.showSelectHomeUnsortedTasks();
    else if (isSingle) addTask();
    else changeTasksList({ tasksList: { ...TASKS_LISTS.unsorted, home: list.home }, withFocus: true });
  };

  // Edits end before the sheet covers their fields. Position 1 is open, 0 is closed.
  const openPicker = () => {
    endEditing();
    setPickerOpen(true);
    picker.current?.snapTo(1);
  };
  const closePicker = () => picker.current?.snapTo(0);
  // Wraps an action so that the sheet closes first; it returns a handler and runs nothing by
  // itself.
  const withoutPicker = (edit: () => void) => () => {
    closePicker();
    edit();
  };
  const editTitle = withoutPicker(() => {
    void Analytics.logEvent(EVENTS.TASKS_SCREEN, { action: ACTIONS.UPDATE_TITLE });
    editing.title.start();
  });
  // The choice is reported some time after the sheet has closed.
  const moveList = useLatest((id: string, title: string = '') => saveList({ home: { id, title } }));
  // The current home is marked as chosen. What is picked reaches `saveList` through `moveList`, as
  // a change of `home` alone.
  const openHomePicker = withoutPicker(() =>
    showOverlay({
      type: PopupType.HOME_PICKER,
      selectedHomeId: list.home?.id,
      filterModeOnly: true,
      onChangeHome: moveList,
      navigation,
    }),
  );

  // Once the panel has slid in, so that nothing disturbs the slide. In a browser people type straight on.
  const startDelay = isWeb ? 0 : SLIDE_DURATION;
  // The wait is 150 ms outside a browser. A new row is started only in a single list or among the
  // unsorted tasks, as other perspectives cannot take one. A list without a name starts with its
  // title instead of having the status of its tasks updated.
  useTimeout(() => {
    const takesRows = isSingle || listType === TASKS_LIST_SORTING_TYPE.UNSORTED;
    if (props.startAddingTaskIn && takesRows) addTask(props.startAddingTaskIn);
    if (isUnnamedList(list)) editing.title.start();
    else updateTasksViewStatus({ tasks: isSingle ? tasks : sections.flatMap(({ data }) => data) });
  }, startDelay);
  // Changing the list at once would cut the closing of the sheet short. Until a list is picked the
  // delay is null.
  useTimeout(
    () => pickedList && changeTasksList({ tasksList: pickedList }),
    pickedList ? SCREEN_ANIMATION_DURATION : null,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: the picker makes way when the rows behind it change
  useEffect(() => void closePicker(), [tasks, sections]);
  // A field shows what others have written meanwhile, until it is typed in.
  useEffect(() => {
    // Fetches when writing starts, not when it ends. Going straight from the title to the
    // description keeps the flag true and fetches nothing more.
    if (isWriting) dispatch(tasksLists.fetch());
  }, [isWriting]);
  // The picker and the emoji board both rise from the bottom, where the tab bar would be in their
  // way.
  useHiddenTabBar(navigation, isPickerOpen || editing.showIconSelector);
  // False leaves the press to others while another screen is in front; true says that it has been
  // dealt with here.
  useBackButton(() => {
    if (!navigation.isFocused()) return false;
    goBack();
    return true;
  });

  // Cancelling a list that never got a name leaves the panel, since there is nothing to go back to
  // in it. In other cases the button only ends the edit, and the menu returns.
  const rightButton = isEditing ? (
    <HeaderButton
      containerStyle={styles.headerButton}
      title={t(isDirty ? 'header.done' : 'header.cancel')}
      onPress={isUnnamedList(list) && !isDirty ? goBack : endEditing}
    />
  ) : (
    <TasksListBurger
      tasksList={list}
      onEditTitlePress={editTitle}
      onEditDescriptionPress={withoutPicker(editing.description.start)}
      onChangeColorPress={editing.openColorPicker}
      onChangeIconPress={withoutPicker(editing.openIconSelector)}
      onMoveListPress={openHomePicker}
    />
  );

  return (
    <>
      <TransparentHeader
        withShadow={false}
        left={<BackButton title={t('tabbar.tasks')} onPress={goBack} />}
        right={rightButton}
      />
      <View collapsable={false} style={styles.body}>
        <TaskRows
          {...{ list, isSingle, tasks, sections, navigation }}
          header={
            <TaskPickerTitle
              currentTaskList={list}
              editing={editing}
              tapable={hasOtherLists && !isAllHomes}
              openPicker={openPicker}
              onLongPress={editTitle}
              isSingleTasksList={isSingle}
            />
          }
          onAddTask={addTask}
          onTyping={setTypedRow}
          onRefresh={props.onRefresh}
        />
        <FAB enableInnerContainer={false} fabText={t('tasks.createNewTask')} onPress={onFABPress} />
      </View>
      <TasksPicker
        pickerRef={picker}
        homeId={list.home?.id ?? homeId}
        selectedId={list.id}
        selectedType={listType}
        onTaskListChange={(chosen) => {
          // Closing comes first, then the state that starts the delay after which the list
          // changes.
          closePicker();
          setPickedList(chosen);
        }}
        onCloseEnd={() => setPickerOpen(false)}
      />
      <EmojiBoard showBoard={editing.showIconSelector} onEmojiSelected={editing.pick} onClose={endEditing} />
    </>
  );
}

/**
 * The top margin keeps the rows clear of the header, which lies over the screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  headerButton: { marginRight: Padding.SMALL },
  body: { flex: 1, marginTop: NAVIGATION_BAR_HEIGHT },
});
