/*
 * Builds the start page of a home from store data: up to three rows of tiles in the stored order,
 * followed by suggested actions. The outer component draws the page frame first and mounts the
 * content one render later, and the content then selects its data and starts its fetches. Rows
 * without items are left out, but they can still be arranged. Both kinds of reordering push the
 * same reorder screen with a different type and data.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useDeferredValue, useEffect } from 'react';
import { type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shallowEqual } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { DEFAULT_PAGE_SIZE, REORDER_ITEM_TYPES, SortByTypes } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { cards } from '@/data/cards/actions';
import { generalFeed } from '@/data/general/actions';
import { getHomeTitle } from '@/data/homes/selectors';
import { REMOVE_WHATS_NEW, recent, tapSuggestedAction } from '@/data/quickStart/actions';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { START_TAB_SECTIONS } from '@/data/quickStart/constants';
import type { StartItem, SuggestedAction } from '@/data/quickStart/records';
import {
  getFavoriteItems,
  getRecentlyOpenedItems,
  getSectionsOrder,
  getSuggestedActions,
  getWhatsNewItems,
} from '@/data/quickStart/selectors';
import type { TileRecord } from '@/tiles/frame/types';
import { clearingItem, TileSection } from '@/tiles/rows/TileSection';
import { FAB_SIZE } from '@/ui/buttons/FAB';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useLatest } from '@/ui/hooks/useLatest';
import { useFailureAlert } from '@/ui/hooks/useRequest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { TabPage } from '@/ui/tabs/TabPage';
import type { PageScrollProps } from '@/ui/tabs/types';
import { Padding } from '@/ui/tokens';
import { useWhatsNew } from '../parts/useStartFetches';
import { SuggestedActionsGrid } from './SuggestedActionsGrid';

const { RECENT, WHATS_NEW, FAVOURITES, SUGGESTED } = START_TAB_SECTIONS;

/**
 * Returns a new object on each call, so it has to be compared field by field. That is why a
 * missing recent list becomes the shared EMPTY_ARRAY: a fresh [] would differ each time and cause
 * a redraw.
 */
const select = (state: RootState, homeId: string) => {
  const showRecent = checkConditionalShowing(state, ConditionalShowingTypes.RECENT_ON_HOME);
  const showArticles = checkConditionalShowing(state, ConditionalShowingTypes.DELAY_ARTICLES);
  return {
    homeTitle: getHomeTitle(state),
    order: getSectionsOrder(state, homeId),
    recentItems: (showRecent && getRecentlyOpenedItems(state, homeId)) || (EMPTY_ARRAY as StartItem[]),
    newItems: getWhatsNewItems(state, homeId, !showArticles),
    favoriteItems: getFavoriteItems(state, homeId),
    suggestedActions: getSuggestedActions(state, homeId),
  };
};

/**
 * One row of tiles. The id is also the key under which the order of sections is looked up, so it
 * has to match the ids that are stored.
 */
type Section = {
  id: string;
  title: string;
  icon: ImageSourcePropType;
  data: readonly StartItem[];
  /** The line of its menu that the others lack. */
  menuItem: PionMenuItem;
  /**
   * Only What's new sets this. It reaches TileSection with the other fields that are spread there.
   */
  onItemDismiss?: (item: TileRecord) => void;
};

/**
 * These props are compared shallowly by memo, so the two callbacks must keep their identity
 * between renders, or Sections is drawn again each time its parent is.
 */
type SectionsProps = {
  homeId: string;
  /** It is the tab on screen. */
  active: boolean;
  onItemDismiss: (item: StartItem) => void;
  /**
   * Gets the whole list that is shown at that moment, where onItemDismiss gets a single item.
   */
  onWhatsNewDismiss: (items: readonly StartItem[]) => void;
};

/**
 * The scroll props and the container style are kept apart from the rest because they go to the
 * page frame. Sections never receives them, so a change in them does not redraw the tiles.
 */
type Props = SectionsProps & { scrollViewProps: PageScrollProps; containerStyle?: StyleProp<ViewStyle> };

/** Fetches what no other screen of the start tab does: the folders that Recent begins with, and the articles. */
function useFirstContent(homeId: string) {
  useEffect(() => {
    // Only a missing list leads to a fetch. An empty array is truthy, so a home whose recent list
    // is known to be empty is not fetched again. The state is read directly and not selected, so
    // later changes to the list do not run this effect again.
    if (getRecentlyOpenedItems(getState(), homeId)) return;
    dispatch(cards.fetch({ homeId, orderBy: SortByTypes.RECENT, limit: DEFAULT_PAGE_SIZE }));
  }, [homeId]);
  // Runs once per mount, as the feed does not depend on the home. What afterInteractions returns
  // is handed to React as the cleanup of the effect.
  useEffect(() => afterInteractions(() => dispatch(generalFeed.fetch())), []);
}

/** Drawn again only when something in them changes, and not whenever the header or the tabs do. */
const Sections = memo(function Sections({ homeId, active, ...props }: SectionsProps) {
  const navigation = useNavigation<ScreenNavigation>();
  // With shallowEqual a store change that leaves each selected field the same does not redraw the
  // sections.
  const content = useSelectorWhile(active, (state) => select(state, homeId), shallowEqual);
  const { order, newItems, favoriteItems, suggestedActions } = content;
  const load = useWhatsNew(homeId);
  useFirstContent(homeId);
  useFailureAlert(REMOVE_WHATS_NEW);

  // Written in the default order, which also decides between sections that share a place. The
  // array is rebuilt on each render, so the menu actions work on the items currently shown.
  const sections: Section[] = [
    {
      id: RECENT,
      title: t('quickStartScreen.recent'),
      icon: AppIcons.HISTORY.free,
      data: content.recentItems,
      menuItem: clearingItem('clearHistory', () => dispatch(recent.removeAll({ homeId }))),
    },
    {
      id: WHATS_NEW,
      title: t('quickStartScreen.whatsNew'),
      icon: AppIcons.STAR.free,
      data: newItems,
      menuItem: clearingItem('dimissAll', () => props.onWhatsNewDismiss(newItems)),
      onItemDismiss: (item) => props.onItemDismiss(item as StartItem),
    },
    {
      id: FAVOURITES,
      title: t('quickStartScreen.favourites'),
      icon: AppIcons.HEART.free,
      data: favoriteItems,
      menuItem: {
        icon: AppIcons.REORDER_HORIZONTAL.free,
        label: t('quickStartScreen.customizeSections.reorder.title'),
        description: t('quickStartScreen.customizeSections.reorder.description'),
        testID: 'reorderMenuAction',
        // The favourites go along as they are now, and the reorder screen works on that list.
        onPress: () =>
          navigation.push(RouteNames.REORDER, {
            type: REORDER_ITEM_TYPES.FAVOURITES,
            data: favoriteItems,
            homeId,
            headerTitle: t('reorderScreen.favorites'),
          }),
      },
    },
  ];
  // One that an order does not know comes last.
  const placeOf = ({ id }: Section) => order[id] ?? sections.length + 1;
  // The array is copied because sort works in place. With What's new at 1, Recent at 2 and no
  // place for Favourites, the last gets 3 + 1 = 4 and ends up at the bottom. Sorting is stable, so
  // several unknown sections keep the order in which they are written above.
  const inOrder = [...sections].sort((a, b) => placeOf(a) - placeOf(b));

  const arrange: PionMenuItem = {
    icon: AppIcons.REORDER.free,
    label: t('quickStartScreen.customizeSections.reorderBlocks.title'),
    description: t('quickStartScreen.customizeSections.reorderBlocks.description'),
    testID: 'reorderSectionsMenuAction',
    // Takes inOrder and not the filtered list, so a section that is empty now can be given its
    // place too. Only id, title and icon are passed on, which leaves the tiles and the menu
    // functions out of the route's parameters.
    onPress: () =>
      navigation.push(RouteNames.REORDER, {
        type: REORDER_ITEM_TYPES.HOME_BLOCKS,
        data: inOrder.map(({ id, title, icon }) => ({ id, title, icon })),
        homeId,
        headerTitle: t('reorderScreen.blocks'),
      }),
  };

  const tap = useLatest((suggestedAction: SuggestedAction) =>
    dispatch(tapSuggestedAction.fetch({ suggestedAction })),
  );

  // Filtering comes after sorting and leaves the order alone. The suggestions are not part of this
  // list, so the notice below has to ask for them separately to know whether the page has content.
  const shown = inOrder.filter(({ data }) => data.length > 0);
  return (
    <>
      <View style={styles.notice}>
        <LoadNotice load={load} hasContent={shown.length > 0 || suggestedActions.length > 0} />
      </View>
      {shown.map(({ menuItem, data, ...section }) => (
        <TileSection
          key={section.id}
          {...section}
          data={data as readonly TileRecord[]}
          homeId={homeId}
          homeTitle={content.homeTitle}
          menuItems={[menuItem, arrange]}
        />
      ))}
      {suggestedActions.length > 0 && (
        <View>
          <SectionHeader
            id={SUGGESTED}
            title={t('quickStartScreen.suggested')}
            icon={AppIcons.TO_DO.free}
            containerStyle={styles.heading}
          />
          <SuggestedActionsGrid data={suggestedActions} handleTap={tap} />
        </View>
      )}
    </>
  );
});

/** What matters now in a home: rows of tiles in the order that the person chose, and what to do next. */
export function StartActionsSectionList({ scrollViewProps, containerStyle, ...sections }: Props) {
  // The header and the tabs are on screen before the tiles are made: the app has just been opened.
  const isFrameDrawn = useDeferredValue(true, false);
  // The first render gets false from useDeferredValue, and React then renders again in the
  // background with true. Until then Sections is not mounted, so its selectors and fetches have
  // not started either.
  return (
    <TabPage
      scrollViewProps={scrollViewProps}
      testID="StartActionsSectionList"
      contentContainerStyle={containerStyle}
    >
      {isFrameDrawn && <Sections {...sections} />}
    </TabPage>
  );
}

const styles = StyleSheet.create({
  // The add button stands at its right, wherever the page is scrolled to.
  notice: { marginLeft: 2 * Padding.SMALL, marginRight: 2 * Padding.SMALL + FAB_SIZE },
  heading: { paddingHorizontal: 2 * Padding.SMALL },
});
