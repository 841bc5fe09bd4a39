/*
 * Stacks what comes before a tab's folders: a notice about loading, the section rows, a title and
 * the controls for view and order. It keeps no state. Counts, load and the change of view come
 * from the parent, while a change of order starts here with the home and tab as its target. Title
 * and controls need at least one folder, so an empty tab shows just the notice and the rows.
 */
import { StyleSheet, View } from 'react-native';
import { FolderSections, type SortByType } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { untyped } from '@/core/immutable';
import type { ViewSelector } from '@/data/cards/actionTypes';
import type { ImmutableTag } from '@/data/records';
import { LoadNotice } from '@/ui/components/LoadNotice';
import type { Load } from '@/ui/hooks/useRequest';
import { AppIcons } from '@/ui/icons/registry';
import { getShortcutIconByTag } from '@/ui/icons/tagIcons';
import { isMasonryGrid } from '@/ui/looks/cardLayout';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { Padding } from '@/ui/tokens';
import { chooseOrder, reverseOrder } from '../../lists/changeOrder';
import { TabSorting } from '../../lists/TabSorting';
import type { ViewSelectorProps } from '../../lists/ViewSelector';
import { CardActionsSectionList } from '../CardActionsSectionList';

type Props = {
  homeId: string;
  tabId: string;
  shortcutTag?: ImmutableTag;
  viewSelector: ViewSelector;
  /**
   * Counts folders without the tile for a new one, so 0 means an empty tab even while the tile is
   * offered.
   */
  cardsSize: number;
  /** To another order, which has not come yet. */
  isSorting: boolean;
  showViewSelectors: boolean;
  showScreenMessage: boolean;
  headerMaxHeight: number;
  onViewModeChange: ViewSelectorProps['onPress'];
  load: Load;
};

/** What stands above the folders of a tab. */
export function ListHeader(props: Props) {
  const { homeId, tabId, shortcutTag, viewSelector, cardsSize, showScreenMessage, load } = props;
  // On the tab for all folders, `tagTitle` holds `TABS.HOME_ALL` and not the title of a tag.
  const tab = { homeId, tagTitle: tabId };

  // Made once and placed in one of two spots. It usually stands at the top; during a change of
  // order it stands under the controls, next to the folders it concerns. When loading or done it
  // is false, which React renders as nothing.
  const notice = (load.status === 'failed' || load.status === 'offline') && (
    <View style={styles.notice}>
      <LoadNotice load={load} hasContent={cardsSize > 0} />
    </View>
  );
  // The header and tab bar lie over the page, so the content starts below their full height.
  return (
    <View style={{ paddingTop: props.headerMaxHeight }}>
      {!props.isSorting && notice}
      <CardActionsSectionList
        homeId={homeId}
        tabId={tabId}
        cardsSize={cardsSize}
        isMasonryGrid={isMasonryGrid(viewSelector.view)}
        showScreenMessage={showScreenMessage}
      />
      {cardsSize > 0 && (
        <SectionHeader
          id={FolderSections.TAGGED}
          title={shortcutTag ? `${t('cardScreen.taggedWith')} ${tabId}` : t('cardScreen.allFolders')}
          icon={getShortcutIconByTag(shortcutTag && untyped(shortcutTag)) ?? AppIcons.FOLDER.free}
          containerStyle={styles.title}
        />
      )}
      {cardsSize > 0 &&
        (props.showViewSelectors ? (
          <TabSorting
            selected={viewSelector.view}
            orderDirection={viewSelector.orderDirection}
            orderBy={viewSelector.orderBy as SortByType}
            onViewModeChange={props.onViewModeChange}
            onChangeOrderDirection={() => reverseOrder(tab)}
            onPressSortBy={() => chooseOrder(tab)}
          />
        ) : (
          <View style={styles.spacer} />
        ))}
      {props.isSorting && notice}
    </View>
  );
}

/**
 * The spacer takes the place of the controls when they are left out, so the title does not touch
 * the first folder.
 */
const styles = StyleSheet.create({
  notice: { marginVertical: 2 * Padding.SMALL, marginHorizontal: 2 * Padding.SMALL },
  title: { paddingHorizontal: 2 * Padding.SMALL },
  spacer: { marginVertical: Padding.SMALL },
});
