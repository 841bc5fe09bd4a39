/*
 * Builds the menu of a list and carries out what is chosen from it. A chosen option either runs at
 * once or first raises a question whose second button runs it; both ways end in `carryOut`, which
 * finds the operation by the option's name and gives it the newest list, cut down to the tasks
 * that were there when the menu opened. Edits and moving go to callbacks of the parent, while the
 * rest is dispatched to the store. Sharing takes two steps: a request goes out, and an effect
 * waits for the link to appear in the store.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { hasMultipleHomes } from '@/data/homes/selectors';
import { favorites } from '@/data/quickStart/actions';
import { isFavorite } from '@/data/quickStart/selectors';
import type { ListOrPerspective, Task } from '@/data/records';
import { createTemporaryTaskListAccess, deleteTasksList, taskRow } from '@/data/tasks/actions';
import { getCreatedTemporaryCrowListAccess, getServerId } from '@/data/tasks/selectors';
import { SquarePlateTypes } from '@/data/tiles';
import { PionMenu } from '@/pions/frame/PionMenu';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { shareText } from '@/ui/device/share';
import { useLatest } from '@/ui/hooks/useLatest';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListLook, getListTitle } from '@/ui/looks/listLook';
import { showSuccessOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { Color, Padding } from '@/ui/tokens';
import { type MenuOption, menuOptions } from './parts/menuOptions';

/**
 * The five callbacks are gathered into `edits` below.
 */
type Props = {
  tasksList: ListOrPerspective;
  onEditTitlePress: () => void;
  onEditDescriptionPress: () => void;
  onChangeColorPress: () => void;
  onChangeIconPress: () => void;
  onMoveListPress: () => void;
};

/** Asks the server for a public link, and hands the link that answers this very request to the share sheet. */
function useShareLink(list: ListOrPerspective) {
  const link = useSelector(getCreatedTemporaryCrowListAccess)?.get('crowListPublicUrl');
  // Holds the title of the list while its link is awaited, and undefined otherwise. As a ref it
  // can be set and cleared without another render.
  const askedFor = useRef<string>(undefined);

  // A link that nobody here asked for finds `askedFor` undefined and is ignored. After sharing,
  // the title is cleared, so one request leads to one share sheet.
  useEffect(() => {
    if (!link || askedFor.current === undefined) return;
    void shareText(askedFor.current, link);
    askedFor.current = undefined;
    dispatch(createTemporaryTaskListAccess.reset());
  }, [link]);

  // The store is reset before the request because the effect runs only when the link changes: if
  // the server answered with the same link as last time, nothing would happen without the reset.
  return () => {
    dispatch(createTemporaryTaskListAccess.reset());
    askedFor.current = getListTitle(list);
    dispatch(createTemporaryTaskListAccess.fetch({ crowListId: list.id }));
  };
}

/** The menu of a list or a perspective. Edits are handed back to the screen; the rest it does itself. */
export function TasksListBurger({ tasksList, ...edits }: Props) {
  const { id, sortingType } = tasksList;
  // The same null goes to the selector and to both favourite actions, so they all look for the
  // same entry when there is no home.
  const homeId = tasksList.home?.id ?? null;
  const { showOverlay } = usePopup();
  const canMove = useSelector(hasMultipleHomes);
  const isItemFavorite = useSelector((state: RootState) => isFavorite(state, homeId, id, sortingType));
  const share = useShareLink(tasksList);

  // The record is keyed by every option name, so a new option does not compile until it has an
  // operation here. Those that touch tasks must use their `list` argument and not `tasksList`,
  // which may hold tasks that came later.
  const operations: Record<MenuOption['name'], (list: ListOrPerspective) => unknown> = {
    // A field cannot take the focus until the menu has gone.
    rename: () => requestAnimationFrame(() => edits.onEditTitlePress()),
    describe: () => requestAnimationFrame(() => edits.onEditDescriptionPress()),
    color: edits.onChangeColorPress,
    icon: edits.onChangeIconPress,
    move: edits.onMoveListPress,
    share,
    resetAll: (list) => dispatch(taskRow.updateAll({ tasksList: list, payload: { done: false } })),
    // Only the overlay waits for the next frame; the update itself goes out at once.
    completeAll: (list) => {
      requestAnimationFrame(() => showSuccessOverlay());
      dispatch(taskRow.updateAll({ tasksList: list, payload: { done: true } }));
    },
    removeCompleted: (list) => dispatch(taskRow.removeCompleted({ tasksList: list, condition: 'done' })),
    // A perspective has no id, so `sortingType` and the home are what tell its favourite from
    // others.
    favorite: () =>
      dispatch(
        isItemFavorite
          ? favorites.remove({ id, homeId, sortingType })
          : favorites.add({ item: { ...tasksList, type: SquarePlateTypes.TASKS_LIST }, homeId }),
      ),
    // A perspective is refused here as well, although its menu has no such option.
    delete: (list) => !list.sortingType && dispatch(deleteTasksList.fetch({ tasksList: list })),
  };
  // The list may change while a sheet is open. Tasks that come meanwhile are not meant.
  const carryOut = useLatest((name: MenuOption['name'], shown: ListOrPerspective['tasks']) => {
    // A task may get its server id while the sheet is open. Both sides of the comparison are
    // mapped to that id where there is one, so the task still counts as the same.
    const idOf = ({ id }: Task) => getServerId(getState(), id) ?? id;
    // If there were no tasks when the menu opened, the set is empty and tasks that came since are
    // all left out.
    const known = new Set(shown?.map(idOf));
    operations[name]({ ...tasksList, tasks: tasksList.tasks?.filter((task) => known.has(idOf(task))) });
  });

  // The open sheet keeps the `choose` of the render that opened it, and with it these tasks. With
  // Paint and Dust shown and Candles arriving later, completing all reaches two of the three.
  const { tasks } = tasksList;
  const choose = ({ name, confirmation, icon, label, isDangerStyle }: MenuOption) => {
    if (!confirmation) return carryOut(name, tasks);
    showOverlay({
      icon,
      headerText: confirmation.header ?? label,
      description: confirmation.text,
      firstButtonText: t('tasks.cancel'),
      firstButtonColor: ButtonColors.GREY,
      secondButtonText: confirmation.button ?? t('tasks.confirm'),
      secondButtonColor: isDangerStyle ? ButtonColors.RED : ButtonColors.BLUE,
      // The first button is given no handler, so cancelling carries out nothing.
      onPressSecondButton: () => carryOut(name, tasks),
    });
  };

  // The options are worked out when the menu opens, and stay as they are until it is opened again.
  const openMenu = () =>
    showOverlay({
      type: PopupType.PION_MENU,
      pickerItems: menuOptions(tasksList, { canMove, isItemFavorite }).map((option) => ({
        ...option,
        onPress: () => choose(option),
      })),
      withoutDelete: Boolean(sortingType),
      headerText: getListTitle(tasksList),
      headerIconComponent: <ListThumbnail {...getListLook(tasksList)} style={styles.thumbnail} />,
    });

  return (
    <PionMenu testID="TasksListBurger" ellipsisColor={Color.TOP_NAVIGATION} renderCustomMenu={openMenu} />
  );
}

const styles = StyleSheet.create({ thumbnail: { marginBottom: Padding.SMALL } });
