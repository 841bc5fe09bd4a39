import type { ImageSourcePropType } from 'react-native';
import type { QuickAction } from '@/core/constants/guidance';
import type { TERMS_PRIVACY_DATA_TYPES } from './account/legalPages';
import type { Shortcut } from './information/actions';
import type { StartItem } from './quickStart/records';
import type { Home, ImageFile, ImmutableHome, ImmutablePion, Pion, Tag, TasksList } from './records';
import type { TASKS_LIST_SORTING_TYPE } from './tasks/constants';

type ValueOf<Table> = Table[keyof Table];

/** What failed tries to make an item of scanned pages have left behind. */
export type UnsentScan = {
  /** The item, which has only some of the pages. */
  incompletePionId?: string;
  /** The key of an item that may have been made, though no answer came. */
  creationId?: string;
};

/** What the list of routes needs of this room. Only the compiler reads this file. */
declare module '@/core/navigation/types' {
  interface RouteData {
    pion: Pion;
    storedPion: ImmutablePion;
    storedHome: ImmutableHome;
    legalText: ValueOf<typeof TERMS_PRIVACY_DATA_TYPES>;
    taskSorting: ValueOf<typeof TASKS_LIST_SORTING_TYPE>;
    unsentScan: UnsentScan;
    /** An item of each list that can be put in order by hand. */
    reorderItems: {
      homes: Home;
      shortcuts: Shortcut;
      homeShortcuts: Tag;
      blocks: { id: string; title: string; icon: ImageSourcePropType };
      quickActions: QuickAction;
      taskLists: TasksList;
      homeImages: ImageFile & { type: 'homeImage'; primary?: boolean };
      favorites: StartItem;
    };
  }
}
