/*
 * Describes the tabs of the app as data: a route name, a function that gives the screen, two
 * icons, a label key and some optional switches. The types bind name and screen together, so an
 * entry is checked against its own route. The screens are imported directly, so loading this list
 * loads their modules too.
 */
import { BrowseScreen } from '@/cards/browse/BrowseScreen';
import type { TextKey } from '@/core/i18n/keys';
import type { TabName } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { HomeTimelineScreen } from '@/screens/activity/timeline/HomeTimelineScreen';
import { InformationScreen } from '@/screens/search/information/InformationScreen';
import { HomeStartScreen } from '@/screens/start/HomeStartScreen';
import { TasksListsMainViewScreen } from '@/tasks/lists/TasksListsMainViewScreen';
import type { AppImage } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import type { LazyScreen } from './routes';

type TabOf<Name extends TabName> = {
  name: Name;
  screen: LazyScreen<Name>;
  icon: { active: AppImage; passive: AppImage };
  label: TextKey;
  testID?: string;
  /** The screen may hide the whole bar, by setting its parameter `tabBarVisible` to false. */
  hidesBar?: boolean;
  /** Mounted at the start of the app, also when that begins on another tab. */
  isAlwaysMounted?: boolean;
};
/**
 * A union with one member for each tab name. A plain `TabOf<TabName>` would lose the pairing: one
 * tab's name could stand beside another tab's screen.
 */
export type Tab = { [Name in TabName]: TabOf<Name> }[TabName];

/**
 * The array type does not ask for completeness: a tab name that is left out is no type error.
 */
export const TABS: Tab[] = [
  {
    name: RouteNames.HOME_START,
    screen: () => HomeStartScreen,
    icon: AppIcons.START,
    label: 'tabbar.vorlaStart',
    hidesBar: true,
    isAlwaysMounted: true,
  },
  { name: RouteNames.BROWSE, screen: () => BrowseScreen, icon: AppIcons.FOLDERS, label: 'tabbar.home' },
  {
    name: RouteNames.INFORMATION,
    screen: () => InformationScreen,
    icon: AppIcons.FILES,
    label: 'tabbar.information',
  },
  {
    name: RouteNames.HOME_TIMELINE,
    screen: () => HomeTimelineScreen,
    icon: AppIcons.TIMELINE,
    label: 'tabbar.timeline',
    testID: 'TabBarTimeline',
  },
  {
    name: RouteNames.TASKS_LISTS,
    screen: () => TasksListsMainViewScreen,
    icon: AppIcons.TASKS,
    label: 'tabbar.tasks',
    hidesBar: true,
  },
];
