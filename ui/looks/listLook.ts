import type { ImageSourcePropType } from 'react-native';
import type { ListOrPerspective, TasksList, TasksSortingType } from '@/data/records';
import { TASKS_LISTS } from '@/data/tasks/perspectives';

/** What a thumbnail shows of a list, a perspective or a home. */
export type ListLook = {
  color?: string | null;
  /** A list's emoji, or the picture of a perspective or a home. */
  icon?: string | ImageSourcePropType | null;
  image?: TasksList['image'];
  /** Set for all but a list. */
  sortingType?: TasksSortingType | null;
  /** Shown where there is neither icon nor image. */
  counter?: number;
};

/** A perspective's title is a function, so that it follows the language. */
export const readTitle = (title?: string | (() => string)) =>
  typeof title === 'function' ? title() : (title ?? '');

/** A stored perspective has lost its title and its icon. */
const original = (list: ListOrPerspective) => (list.sortingType && TASKS_LISTS[list.sortingType]) || list;

export const getListTitle = (list: ListOrPerspective) => readTitle(original(list).title);

export function getListLook(list: ListOrPerspective): ListLook {
  const { color, icon, image, sortingType } = original(list);
  return { color, icon, image, sortingType, counter: list.tasks?.filter(({ done }) => !done).length };
}
