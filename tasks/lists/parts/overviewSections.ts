/*
 * Turns the lists and perspectives in view into the sections of rows that the overview shows,
 * without keeping any state. Each record becomes a row that opens it, and rows that create a list
 * or task are added at the end of their section. Perspectives of one type are merged before they
 * are picked and ordered. What a press does comes in through the actions.
 */
import { t } from '@/core/i18n/translate';
import { isLocalId } from '@/core/localIds';
import type { Home, ListOrPerspective, TasksList, TasksPerspective } from '@/data/records';
import { TASKS_LIST_SORTING_TYPE } from '@/data/tasks/constants';
import { groupTasksListsByListType } from '@/data/tasks/perspectives';
import { AppIcons } from '@/ui/icons/registry';
import { getListTitle } from '@/ui/looks/listLook';
import type { RowsListItem, RowsListSection } from '@/ui/rows/listTypes';
import { Color } from '@/ui/tokens';

const { ALL, UNSORTED } = TASKS_LIST_SORTING_TYPE;
const DEFAULT_HOME_PICTURE = require('@/src/images/various/defaultHome.png');

export type OverviewContent = {
  homes: readonly Home[];
  isAllHomes: boolean;
  /** There is no list and no task, in any home. */
  isEmpty: boolean;
  /** Those in view: of the current home, or of all. */
  lists: readonly TasksList[];
  /**
   * There may be several of one `sortingType`, such as one for each home; they are merged before
   * they become rows.
   */
  perspectives: readonly TasksPerspective[];
};

export type OverviewActions = {
  onOpen: (list: ListOrPerspective) => void;
  /** In the current home, unless another is given. */
  onAddList: (home?: Home) => void;
  onAddTask: () => void;
  onReorder: () => void;
  onAllHomesChange: (isAllHomes: boolean) => void;
};

/** Tasks that the server does not know yet are not counted. */
const unfinishedTasksLength = ({ tasks }: ListOrPerspective) =>
  tasks?.filter(({ id, done }) => !done && !isLocalId(id)).length ?? 0;

/**
 * A perspective takes its `sortingType` as the row's id and a list its own id. A picture replaces
 * the icon, and then no colour is passed, nor for a perspective. The count is shown even when it
 * is 0.
 */
function recordRow(list: ListOrPerspective, { onOpen }: OverviewActions): RowsListItem {
  const picture = list.image?.smallUrl ? { uri: list.image.smallUrl } : undefined;
  return {
    type: 'value',
    id: list.sortingType ?? list.id,
    title: getListTitle(list),
    noValueText: String(unfinishedTasksLength(list)),
    chevron: true,
    icon: picture ?? list.icon,
    color: picture || list.sortingType ? undefined : list.color,
    onPress: () => onOpen(list),
  };
}

const createRow = (title: string, onPress: () => void): RowsListItem => ({
  type: 'value',
  title,
  titleStyle: { color: Color.BLACK_50 },
  icon: AppIcons.ADD.free,
  // The wrapper keeps whatever the row passes to its press handler from reaching `onPress`.
  onPress: () => onPress(),
});

/** What the tab lists: the switch for all homes, what is due, all and unsorted tasks, and then the lists. */
export function overviewSections(content: OverviewContent, actions: OverviewActions): RowsListSection[] {
  const { homes, isAllHomes, lists } = content;
  const rowsOf = (records: readonly ListOrPerspective[]) => records.map((list) => recordRow(list, actions));
  const createList = (home?: Home) => createRow(t('tasks.createNewList'), () => actions.onAddList(home));

  // With fewer than two lists there is nothing to reorder, so the right header has no text.
  const myLists: RowsListSection = {
    tableHeader: t('tasks.myLists'),
    tableRightHeader: lists.length > 1 ? t('tasks.reorder') : undefined,
    onPressRightHeader: actions.onReorder,
    content: [...rowsOf(lists), createList()],
  };
  // This early return leaves the switch out. It must not happen while all homes are shown, or the
  // person could not switch back.
  if (content.isEmpty && !isAllHomes) {
    const createTask = createRow(t('tasks.createNewTask'), actions.onAddTask);
    return [{ tableHeader: t('tasks.myTasks'), content: [createTask] }, myLists];
  }

  // One home alone needs no switch, but it stays visible while it is on, so that it can be turned
  // off.
  const allHomesSwitch: RowsListItem = {
    type: 'toggle',
    title: t('tasks.allHomes'),
    icon: AppIcons.HOMES.squared,
    value: isAllHomes,
    onValueChange: actions.onAllHomesChange,
    hidden: !isAllHomes && homes.length < 2,
  };
  const perspectives = Object.values(groupTasksListsByListType(content.perspectives));
  // A due perspective without tasks gets no row.
  const due = perspectives.filter(
    ({ sortingType, tasks }) => sortingType !== ALL && sortingType !== UNSORTED && tasks?.length,
  );
  // The count serves as the condition: 0 is false. A list with one done task and one that has only
  // a local id counts 0, so it does not bring up the row for all tasks.
  const hasListedTasks = lists.some(unfinishedTasksLength);
  // The unsorted row stays at 0 too, because it is the way to add tasks that have no list.
  const mine = perspectives.filter(
    ({ sortingType }) => sortingType === UNSORTED || (sortingType === ALL && hasListedTasks),
  );
  // A home without lists still gets its section, since the row that creates a list in it is there.
  const listsOf = (home: Home): RowsListSection => ({
    tableHeader: home.title,
    withIcon: true,
    tableHeaderIcon: home.image?.mediumUrl ?? DEFAULT_HOME_PICTURE,
    content: [...rowsOf(lists.filter((list) => list.home?.id === home.id)), createList(home)],
  });

  // A section goes when it has no rows or only hidden ones, so no empty gap is left. With a single
  // home and nothing due, the first two go.
  return [
    { content: [allHomesSwitch] },
    { content: rowsOf(due) },
    { content: rowsOf(mine) },
    ...(isAllHomes ? homes.map(listsOf) : [myLists]),
  ].filter((section) => section.content.some(({ hidden }) => !hidden));
}
