import type { ImageSourcePropType } from 'react-native';
import { View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { FolderSections } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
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

type Section = { id: string; title: string; icon: ImageSourcePropType; cards: CardItem[] };

function useSections({ homeId, tabId, cardsSize }: Props): Section[] {
  const isAll = tabId === TABS.HOME_ALL;
  const recent = useSelector((state: RootState) => getRecentCards(state, homeId, tabId));
  const untagged = useSelector((state: RootState) => getUntaggedCards(state, homeId));
  const others = useSelector((state: RootState) => getOtherCards(state, homeId));
  const untitled = useSelector((state: RootState) => getUntitledCards(state, homeId));
  const showUntagged = useSelector((state: RootState) =>
    checkConditionalShowing(state, ConditionalShowingTypes.UNTAGGED_ON_FOLDERS),
  );
  const showOthers = useSelector((state: RootState) =>
    checkConditionalShowing(state, ConditionalShowingTypes.OTHER_ON_FOLDERS),
  );

  const showRecent = isAll
    ? recent.length > recentOnAllFolders
    : recent.length > recentOnShortcutFolders && cardsSize > recentOnFolders;
  const sections: (Section & { isShown: boolean })[] = [
    {
      id: FolderSections.RECENT,
      title: t('cardScreen.recent'),
      icon: AppIcons.HISTORY.free,
      cards: recent,
      isShown: showRecent,
    },
    {
      id: FolderSections.UNTAGGED,
      title: t('cardScreen.untagged'),
      icon: AppIcons.EMPTY.free,
      cards: untagged,
      isShown: isAll && showUntagged,
    },
    {
      id: FolderSections.OTHERS,
      title: t('cardScreen.others'),
      icon: AppIcons.OTHER.free,
      cards: others,
      isShown: isAll && showOthers,
    },
    {
      id: FolderSections.UNTITLED,
      title: t('cardScreen.untitled'),
      icon: AppIcons.TITLE.free,
      cards: untitled,
      isShown: isAll,
    },
  ];
  return sections.filter(({ cards, isShown }) => isShown && cards.length > 0);
}

/** Above the folders of a tab: the screen's message, and rows of folders that are wanted often or hard to find. */
export function CardActionsSectionList(props: Props) {
  const { homeId, isMasonryGrid, showScreenMessage } = props;
  const dispatch = useDispatch();
  const sections = useSections(props);

  const clearHistory = clearingItem('clearHistory', () => void dispatch(recentCards.removeAll({ homeId })));

  return (
    <View>
      {showScreenMessage && <MessageBlock screen={RouteNames.BROWSE} {...BULB_ROOM} />}
      {sections.map(({ id, title, icon, cards }) => (
        <TileSection
          key={id}
          id={id}
          title={title}
          icon={icon}
          menuItems={id === FolderSections.RECENT ? [clearHistory] : undefined}
          data={cards}
          homeId={homeId}
          hideIcon
          withScrollViewReplication={isMasonryGrid}
        />
      ))}
    </View>
  );
}
