import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { DEFAULT_QUICK_ACTIONS_SIZE } from '@/core/constants/guidance';
import type { ReorderItemType } from '@/core/constants/lists';
import type { RouteData } from '@/core/navigation/types';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import { toggleAllFoldersTab } from '@/data/cards/actions';
import { makeCard } from '@/data/cards/makeCard';
import { showAllFoldersTab } from '@/data/cards/selectors';
import { homeImages, homes, updateHomeTags } from '@/data/homes/actions';
import { UPDATE_HOME_TAGS } from '@/data/homes/actionTypes';
import { shortcuts } from '@/data/information/actions';
import { favorites, quickActionsOrder, setSectionsOrder } from '@/data/quickStart/actions';
import { tasksLists } from '@/data/tasks/actions';
import { CAPTURE_ITEM_ID } from '@/data/tiles';

export type ReorderItems = RouteData['reorderItems'];

type Place = {
  homeId: string;
  /** The list as it was shown first. Others may have changed it since. */
  knownIds: readonly string[];
  /** Whether the Folders tab begins with all folders. Only the folder shortcuts ask. */
  showsAllFolders: boolean;
  /** Shows the screen with the list as it was left. */
  openAgain: () => void;
};
type Confirm = { [Type in ReorderItemType]: (items: ReorderItems[Type][], place: Place) => void };

async function saveHomeTags(items: ReorderItems['homeShortcuts'][], place: Place) {
  const { homeId, knownIds: knownTags, showsAllFolders } = place;
  // A shortcut is a folder, so one that is only a title yet becomes one.
  const withFolders = items.map(async (tag, index) => ({
    ...tag,
    id: tag.id || (await makeCard({ home: homeId, title: tag.title })).createdCard.id,
    order: index + 1,
  }));
  // A new folder switches the tab of all folders on, so the person's choice comes after it.
  const tags = await Promise.all(withFolders).finally(() => {
    if (showsAllFolders !== showAllFoldersTab(getState(), homeId))
      dispatch(toggleAllFoldersTab({ homeId, visible: showsAllFolders }));
  });
  await outcomeOf(updateHomeTags.fetch({ id: homeId, tags, knownTags }), UPDATE_HOME_TAGS);
}

/** Hands each list in its new order to whoever keeps it. Positions that are stored count from 1. */
export const confirmReorder: Confirm = {
  homes: (items) => dispatch(homes.reorderAll({ homeIds: items.map(({ id }) => id) })),

  shortcuts: (items, { homeId }) => dispatch(shortcuts.reorderAll({ items, homeId })),

  homeShortcuts: (items, place) =>
    void saveHomeTags(items, place).catch((error) => showFormNotSavedAlert(error, place.openAgain)),

  blocks: (items, { homeId }) =>
    dispatch(
      setSectionsOrder({ homeId, items: Object.fromEntries(items.map(({ id }, index) => [id, index + 1])) }),
    ),

  quickActions: (items, { homeId }) =>
    dispatch(
      quickActionsOrder.reorderAll({
        homeId,
        items: items.map((action, index) => ({ ...action, default: index < DEFAULT_QUICK_ACTIONS_SIZE })),
      }),
    ),

  taskLists: (items, { homeId }) =>
    dispatch(
      tasksLists.reorderAll({ items: items.map((list, index) => ({ ...list, order: index + 1 })), homeId }),
    ),

  homeImages(items, { homeId, knownIds }) {
    const images = items.filter(({ id }) => id !== CAPTURE_ITEM_ID);
    dispatch(
      homeImages.reorderAll({
        homeId,
        knownImageIds: knownIds,
        items: images.map(({ type: _type, primary: _primary, orderInHome: _old, ...image }, index) =>
          // The first is the cover, which is none of the numbered ones.
          index ? { ...image, orderInHome: index - 1 } : image,
        ),
      }),
    );
  },

  favorites: (items, { homeId }) => dispatch(favorites.reorderAll({ items, homeId })),
};
