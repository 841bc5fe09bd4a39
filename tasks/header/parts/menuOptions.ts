/*
 * Decides which options the menu of a list or perspective offers, in which order, and with what
 * icon, texts and question. It carries nothing out: the caller finds the operation by the `name`
 * of the option. The options are built anew at each call, from the list and from two facts that
 * the caller looks up.
 */
import type { ImageSourcePropType } from 'react-native';
import { ALL_HOMES_ID } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import type { ListOrPerspective } from '@/data/records';
import { TASKS_LIST_SORTING_TYPE } from '@/data/tasks/constants';
import { AppIcons } from '@/ui/icons/registry';

/**
 * These are handed back to the parent through callbacks, while the menu carries out the next group
 * itself.
 */
type Edit = 'rename' | 'describe' | 'color' | 'icon' | 'move';
type Change = 'resetAll' | 'completeAll' | 'removeCompleted' | 'share' | 'favorite' | 'delete';

export type MenuOption = {
  name: Edit | Change;
  icon: ImageSourcePropType;
  label: string;
  /**
   * Translated when the option is built, as the label is, so options that were kept would not
   * follow a change of language.
   */
  description: string;
  /** It is carried out only after this was confirmed. */
  confirmation?: { text: string; header?: string; button?: string };
  isDangerStyle?: boolean;
  testID?: string;
};

/**
 * These are stems of translation keys and not option names: sharing and deleting are called
 * `shareList` and `deleteList` here.
 */
type Confirmed = 'resetAll' | 'completeAll' | 'removeCompleted' | 'shareList' | 'deleteList';
/**
 * The template stands for four stems: `addDescription`, `addIcon`, `editDescription` and
 * `editIcon`.
 */
type Stem =
  Confirmed | `${'add' | 'edit'}${'Description' | 'Icon'}` | 'editTitle' | 'editColour' | 'moveList';

/**
 * The stem `moveList` gives the keys `tasks.menu.moveListTitle` and `tasks.menu.moveListSubtitle`,
 * so a new stem needs both texts.
 */
const texts = (stem: Stem) => ({
  label: t(`tasks.menu.${stem}Title`),
  description: t(`tasks.menu.${stem}Subtitle`),
});

/**
 * Without `wording` the question falls back on the option's label as its header and on the general
 * confirm text for its button.
 */
const confirmed = (stem: Confirmed, wording?: { header?: string; button?: string }) => ({
  ...texts(stem),
  confirmation: { text: t(`tasks.menu.${stem}Confirmation`), ...wording },
});

/**
 * A list is offered everything, with deleting last. The unsorted tasks of one home are offered what concerns their
 * rows, and to be a favourite. Any other perspective can only be completed.
 */
export function menuOptions(
  list: ListOrPerspective,
  { canMove, isItemFavorite }: { canMove: boolean; isItemFavorite: boolean },
): MenuOption[] {
  // Kept apart from the other row options because some perspectives are offered this one alone.
  const completeAll: MenuOption = {
    name: 'completeAll',
    icon: AppIcons.TASK_HOLLOW.free,
    ...confirmed('completeAll'),
  };
  const ofRows: MenuOption[] = [
    { name: 'resetAll', icon: AppIcons.TASK_EMPTY.free, ...confirmed('resetAll') },
    completeAll,
    { name: 'removeCompleted', icon: AppIcons.TRASH_COMPLETED.free, ...confirmed('removeCompleted') },
  ];
  const change = isItemFavorite ? 'remove' : 'add';
  const favorite: MenuOption = {
    name: 'favorite',
    icon: isItemFavorite ? AppIcons.HEART.grey : AppIcons.HEART.free,
    label: t(`common.menu.favorite.${change}.title`),
    description: t(`common.menu.favorite.${change}.description`),
    testID: 'TasksListFavoriteAction',
  };

  if (list.sortingType) {
    // Unsorted tasks without a home pass this test as well, since undefined differs from the id of
    // all homes.
    const isDefaultList =
      list.sortingType === TASKS_LIST_SORTING_TYPE.UNSORTED && list.home?.id !== ALL_HOMES_ID;
    return isDefaultList ? [...ofRows, favorite] : [completeAll];
  }

  const move: MenuOption = { name: 'move', icon: AppIcons.SWAP.free, ...texts('moveList') };
  // The order here is the order on screen. Description and icon say "add" or "edit" depending on
  // whether the list has one, but keep the same name, so the operation does not change.
  return [
    { name: 'rename', icon: AppIcons.TITLE.free, ...texts('editTitle') },
    {
      name: 'describe',
      icon: AppIcons.PEN.free,
      ...texts(list.description ? 'editDescription' : 'addDescription'),
    },
    { name: 'color', icon: AppIcons.COLOR.free, ...texts('editColour') },
    { name: 'icon', icon: AppIcons.STAR.free, ...texts(list.icon ? 'editIcon' : 'addIcon') },
    ...ofRows,
    ...(canMove ? [move] : []),
    {
      name: 'share',
      icon: AppIcons.SHARE.free,
      ...confirmed('shareList', { header: t('tasks.menu.shareListHeader'), button: t('tasks.ok') }),
    },
    favorite,
    {
      name: 'delete',
      icon: AppIcons.TRASH.free,
      isDangerStyle: true,
      ...confirmed('deleteList', { button: t('tasks.delete') }),
    },
  ];
}
