/*
 * Builds the list of tabs for the home in view and hands it to the collapsible tab view, with the
 * header above and the quick actions button on top. Selectors decide which sub-tabs, message and
 * button there are. Without a home the list is a single placeholder, otherwise the start tab
 * followed by the sub-tabs. The list is memoised, so whatever a tab draws must either be among its
 * dependencies or be reached through a stable reference. The parent steers the tab view through
 * the handle in `ref`.
 */
import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BULB_ROOM, TabPill } from '@/cards/browse/homeTabs';
import type { QuickAction } from '@/core/constants/guidance';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { language } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import type { StartItem } from '@/data/quickStart/records';
import { checkPionsConditionalShowing, getQuickActions, hasScreenMessage } from '@/data/quickStart/selectors';
import { FAB } from '@/ui/buttons/FAB';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import type { Load } from '@/ui/hooks/useRequest';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { CollapsibleScrollTabView } from '@/ui/tabs/CollapsibleScrollTabView';
import type { Tab, TabViewHandle } from '@/ui/tabs/types';
import { Color, Padding, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';
import { HomePlaceholder } from './parts/HomePlaceholder';
import { quickActionsPicker } from './parts/quickActionsPicker';
import { SUB_TABS } from './parts/subTabs';
import { StartActionsSectionList } from './sections/StartActionsSectionList';

const SCREEN = RouteNames.HOME_START;
const { START } = START_TAB_SUBTABS;
const GROUND = [Color.VORLA_BRIGHT_SAND, Color.WHITE] as const;
const BELOW_HEADER = 2 * Padding.MEDIUM;

export type HomeActionsHandle = {
  /** Does nothing while no tab has this id. */
  moveToTabId: (id: string) => void;
  /**
   * Scrolls back the current tab, and does nothing before the tab view is mounted.
   */
  resetScroll: () => void;
};

type Props = {
  /** The home in view. */
  id: string | null;
  /**
   * Used by the placeholder alone, so it matters only while there is no home.
   */
  homesLoad: Load;
  renderHeader: () => ReactNode;
  headerMaxHeight: number;
  /**
   * While true, the quick actions button is left out.
   */
  isFullScreenHeader: boolean;
  onPionDismiss: (item: StartItem) => void;
  onWhatsNewDismiss: (items: readonly StartItem[]) => void;
  onEditQuickActionsPress: (quickActions: readonly QuickAction[]) => void;
  ref?: Ref<HomeActionsHandle>;
};

/**
 * Either check is enough to offer the button.
 */
const hasQuickActions = (state: RootState) =>
  checkConditionalShowing(state, ConditionalShowingTypes.QUICK_ACTIONS) ||
  checkPionsConditionalShowing(state, ConditionalShowingTypes.QUICK_ACTIONS);

/** The sections of the start tab, the sub-tabs that have something to show, and the button for quick actions. */
export function HomeActions(props: Props) {
  const { id: homeId, homesLoad, headerMaxHeight } = props;
  const { showOverlay } = usePopup();
  const currentLanguage = useSelector(language);
  const showScreenMessage = useSelector((state: RootState) => hasScreenMessage(state, SCREEN));
  const quickActions = useSelector((state: RootState) => getQuickActions(state, homeId));
  const showQuickActions = useSelector(hasQuickActions);
  /** One text, so that only another set of sub-tabs draws them again. */
  const shownIds = useSelector((state: RootState) =>
    SUB_TABS.filter(({ isShown }) => homeId && isShown(state, homeId))
      .map(({ id }) => id)
      .join(' '),
  );
  // False when the start tab is the only one. The bar's height, the title of the start tab and the
  // style of the container all follow this one value and must change together, or the header would
  // reserve room for a bar that is not drawn.
  const hasSelectorBar = shownIds !== '';
  const headerHeight = headerMaxHeight + (hasSelectorBar ? SELECTOR_BAR_HEIGHT : 0);

  const tabView = useRef<TabViewHandle>(null);
  // The two callbacks are not among the dependencies of `tabs`, so the lists get them through
  // `useLatest` and a new function from the parent does not rebuild the tabs.
  const dismissItem = useLatest(props.onPionDismiss);
  const dismissNew = useLatest(props.onWhatsNewDismiss);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the titles are translated anew
  const tabs = useMemo((): Tab[] => {
    // `shownIds` is empty too in this case, because its filter asks for a home, so there is no bar
    // and the placeholder needs no title.
    if (!homeId) {
      return [
        {
          id: 'TAB.PLACEHOLDER',
          key: 'create',
          renderTitle: () => null,
          render: (scrollViewProps, _distance, _index, height) => (
            <HomePlaceholder load={homesLoad} scrollViewProps={scrollViewProps} topPadding={height} />
          ),
        },
      ];
    }

    // The key contains the home, so another home gives the tab a new key, while the id stays the
    // same and `moveToTabId` works in any home.
    const start: Tab = {
      id: START,
      key: `${homeId}:${START}`,
      renderTitle: (active) =>
        hasSelectorBar && (
          <TabPill title={t('quickStartScreen.start')} icon={AppIcons.FLASH} active={active} />
        ),
      // `height` is the room to leave at the top. The extra gap is dropped while the screen
      // message is shown. A list counts as active only at distance 0.
      render: (scrollViewProps, distance, _index, height) => (
        <StartActionsSectionList
          homeId={homeId}
          active={distance === 0}
          scrollViewProps={scrollViewProps}
          containerStyle={{
            paddingTop: height + (showScreenMessage ? 0 : BELOW_HEADER),
            paddingBottom: 2 * Padding.BIG,
          }}
          onItemDismiss={dismissItem}
          onWhatsNewDismiss={dismissNew}
        />
      ),
    };
    // Undoes the joining above, which works as long as no id contains a space. An empty text
    // splits into one empty string, which matches no sub-tab, so `others` is then empty.
    const ids = shownIds.split(' ');
    const others = SUB_TABS.filter(({ id }) => ids.includes(id)).map(
      ({ id, title, icon, richIcon, getList }): Tab => {
        // `getList` is called again whenever the tabs are rebuilt. It has to return the same
        // component each time, or React would mount the list anew and lose its state.
        const List = getList();
        return {
          id,
          key: `${homeId}:${id}:START`,
          renderTitle: (active) => (
            <TabPill title={t(title)} icon={icon} richIcon={richIcon} active={active} />
          ),
          render: (scrollViewProps, distance, _index, height) => (
            <List
              homeId={homeId}
              active={distance === 0}
              scrollViewProps={scrollViewProps}
              containerStyle={{ paddingTop: height + BELOW_HEADER }}
            />
          ),
        };
      },
    );
    // The start tab comes first, and the others keep the order of `SUB_TABS`. The language is a
    // dependency because the titles are translated while they are drawn, and of the load only a
    // change of status rebuilds the list.
    return [start, ...others];
  }, [homeId, shownIds, currentLanguage, homesLoad.status, showScreenMessage]);

  const resetScroll = () => tabView.current?.resetCurrentTabScroll();
  // Both methods read the ref when they are called, so a handle that the parent has kept still
  // reaches the tab view of that moment.
  useImperativeHandle(props.ref, () => ({
    moveToTabId: (id) => tabView.current?.moveToTabId(id),
    resetScroll,
  }));

  // When the bar appears, the header grows by `SELECTOR_BAR_HEIGHT` and the current tab is
  // scrolled back to fit it. Nothing is done when the bar goes.
  useOnChange(hasSelectorBar, () => {
    if (hasSelectorBar) resetScroll();
  });

  // The button needs a home, a positive check and a header that does not fill the screen. Its
  // picker gets the quick actions of the latest render.
  return (
    <View style={styles.tabs}>
      <CollapsibleScrollTabView
        ref={tabView}
        screen={SCREEN}
        currentHomeId={homeId}
        keepTab
        tabs={tabs}
        language={currentLanguage}
        renderHeader={props.renderHeader}
        renderMessageBlock={showScreenMessage && <MessageBlock screen={SCREEN} {...BULB_ROOM} />}
        headerMaxHeight={headerHeight}
        headerShadow
        gradientColors={GROUND}
        containerStyle={!hasSelectorBar && styles.noBar}
        tabsContainerStyle={styles.titles}
      />
      {homeId && showQuickActions && !props.isFullScreenHeader && (
        <FAB
          enableInnerContainer={false}
          fabText={t('dynamicPicker.quickActions.title')}
          onPress={() => showOverlay(quickActionsPicker(homeId, quickActions, props.onEditQuickActionsPress))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flex: 1 },
  noBar: { display: 'none' },
  titles: { paddingLeft: Padding.MEDIUM, paddingRight: Padding.TINY },
});
