/*
 * Shows rows of folders above a tab's own list, driven by a table of sections. Each entry pairs
 * its title and icon with a function that picks cards from the store for the given tab. A row
 * subscribes with that function and renders nothing when the result is empty, so whether a section
 * appears is decided in the picking and not in the layout.
 */
import type { ImageSourcePropType } from 'react-native';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { FolderSections } from '@/core/constants/lists';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { recentCards } from '@/data/cards/actions';
import { TABS } from '@/data/cards/actionTypes';
import {
  type CardItem,
  getOtherCards,
  getRecentCards,
  getUntaggedCards,
  getUntitledCards,
} from '@/data/cards/selectors';
import {
  ConditionalShowingCounts,
  type ConditionalShowingType,
  ConditionalShowingTypes,
  checkConditionalShowing,
} from '@/data/quickStart/conditionalShowing';
import { clearingItem, TileSection } from '@/tiles/rows/TileSection';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { AppIcons } from '@/ui/icons/registry';
import { BULB_ROOM } from './homeTabs';

const { recentOnAllFolders, recentOnShortcutFolders, recentOnFolders } = ConditionalShowingCounts;

type Props = {
  homeId: string;
  tabId: string;
  /** How many folders the tab lists below. */
  cardsSize: number;
  isMasonryGrid: boolean;
  showScreenMessage: boolean;
};

type Tab = Pick<Props, 'homeId' | 'tabId' | 'cardsSize'>;
type CardsOf = (state: RootState, tab: Tab) => readonly CardItem[];
/**
 * The title is a key, translated when the row renders, because the table is built once when the
 * module loads.
 */
type Section = { id: string; title: TextKey; icon: ImageSourcePropType; cardsOf: CardsOf };

/**
 * The tab for all folders looks at the number of recent cards alone; a single folder's tab must
 * also list enough folders. In the test, three opened folders give a row on the former where two
 * do not, and one opened folder gives a row in 'Room' with 7 folders but not with 6.
 */
const recentOnes: CardsOf = (state, { homeId, tabId, cardsSize }) => {
  const cards = getRecentCards(state, homeId, tabId);
  // The comparisons are strict: a count equal to its limit still hides the row.
  const isShown =
    tabId === TABS.HOME_ALL
      ? cards.length > recentOnAllFolders
      : cards.length > recentOnShortcutFolders && cardsSize > recentOnFolders;
  // One shared array, so useSelector sees the same reference after a store change and does not
  // render again. A fresh literal would differ at each check.
  return isShown ? cards : EMPTY_ARRAY;
};

/** Of the tab for all folders only, and for some once the home holds enough. */
const amongAll =
  (select: (state: RootState, homeId: string) => CardItem[], once?: ConditionalShowingType): CardsOf =>
  (state, { homeId, tabId }) =>
    tabId === TABS.HOME_ALL && (!once || checkConditionalShowing(state, once))
      ? select(state, homeId)
      : EMPTY_ARRAY;

/** In their order on the screen. One without folders does not show. */
const SECTIONS: readonly Section[] = [
  {
    id: FolderSections.RECENT,
    title: 'cardScreen.recent',
    icon: AppIcons.HISTORY.free,
    cardsOf: recentOnes,
  },
  {
    id: FolderSections.UNTAGGED,
    title: 'cardScreen.untagged',
    icon: AppIcons.EMPTY.free,
    cardsOf: amongAll(getUntaggedCards, ConditionalShowingTypes.UNTAGGED_ON_FOLDERS),
  },
  {
    id: FolderSections.OTHERS,
    title: 'cardScreen.others',
    icon: AppIcons.OTHER.free,
    cardsOf: amongAll(getOtherCards, ConditionalShowingTypes.OTHER_ON_FOLDERS),
  },
  {
    id: FolderSections.UNTITLED,
    title: 'cardScreen.untitled',
    icon: AppIcons.TITLE.free,
    cardsOf: amongAll(getUntitledCards),
  },
];

function SectionRow({ id, title, icon, cardsOf, ...tab }: Section & Props) {
  const { homeId, isMasonryGrid } = tab;
  // Must stay above the early return, since hooks have to run in the same order on every render.
  const cards = useSelector((state: RootState) => cardsOf(state, tab));
  if (!cards.length) return null;
  // The action is given the home and no tab, also when the menu is opened on a single folder's
  // tab.
  const clearHistory = clearingItem('clearHistory', () => void dispatch(recentCards.removeAll({ homeId })));
  return (
    <TileSection
      id={id}
      title={t(title)}
      icon={icon}
      menuItems={id === FolderSections.RECENT ? [clearHistory] : undefined}
      data={cards}
      homeId={homeId}
      hideIcon
      withScrollViewReplication={isMasonryGrid}
    />
  );
}

/** Above the folders of a tab: the screen's message, and rows of folders that are wanted often or hard to find. */
export const CardActionsSectionList = (props: Props) => (
  <View>
    {props.showScreenMessage && <MessageBlock screen={RouteNames.BROWSE} {...BULB_ROOM} />}
    {SECTIONS.map((section) => (
      <SectionRow key={section.id} {...section} {...props} />
    ))}
  </View>
);
