/*
 * Joins a collapsing header, a tab bar and a pager into one view whose pages scroll separately.
 * Presses, swipes and calls through the ref go to `handleTabPress`; the selection that results is
 * then applied by `bringIntoLine`, which moves the pager, places the page under the header and
 * reports the tab. Tabs, keys and pages are matched by index, so they must keep the same order.
 */
import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import { RouteNames } from '@/core/routeNames';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePageWidth } from '@/ui/layers/useFrame';
import type { CarouselHandle } from '@/ui/lists/PagedCarousel';
import { STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { CollapsingHeader } from './parts/CollapsingHeader';
import { collapseOffset, DEFAULT_HEIGHTS } from './parts/heights';
import { Pager } from './parts/Pager';
import { BOTTOM_SPACE, pageScrollProps } from './parts/pageScrollProps';
import { usePages } from './parts/usePages';
import { useSelection } from './parts/useSelection';
import { TabBar, type TabBarLook } from './TabBar';
import type { Tab, TabViewHandle } from './types';

const VIEW_SELECTOR_HEIGHT = 0;

type Props<Tag> = TabBarLook & {
  tabs?: readonly Tab<Tag>[];
  /**
   * Not read here; it reaches `TabBar` among the remaining props.
   */
  language: string;
  renderHeader: () => ReactNode;
  /** Of header and tab bar together. Each page leaves this much room at its top itself. */
  headerMaxHeight?: number;
  /**
   * A value above `headerMaxHeight` leaves out the header and the tab bar with it.
   */
  headerMinHeight?: number;
  headerShadow?: boolean;
  gradientColors?: LinearGradientProps['colors'];
  /** The first row of every page. */
  renderMessageBlock?: ReactElement | null | false;
  /** A change resets the view. */
  currentHomeId?: string | null;
  initialTabIndex?: number;
  /** The tab in view stays when others come and go beside it. */
  keepTab?: boolean;
  /**
   * Called after the new page has been put in place, and not when the selection changes without a
   * switch.
   */
  onTabChange?: (id?: string) => void;
  onTagTabLongPress?: (tag: Tag) => void;
  onScroll?: (offset: number, index: number) => void;
  onScrollEnd?: (value?: unknown) => void;
  ref?: Ref<TabViewHandle>;
};

/** The frame of the main screens: one scrolling page a tab, under a header that gives way to them. */
export function CollapsibleScrollTabView<Tag>({
  tabs = [],
  renderHeader,
  headerMaxHeight = DEFAULT_HEIGHTS.max,
  // One that is lower from the start stays as it is.
  headerMinHeight = Math.min(DEFAULT_HEIGHTS.min, headerMaxHeight),
  headerShadow = false,
  gradientColors,
  renderMessageBlock: messageBlock,
  currentHomeId,
  initialTabIndex = 0,
  keepTab = false,
  onTabChange,
  onTagTabLongPress,
  onScroll,
  onScrollEnd,
  ref,
  ...barLook
}: Props<Tag>) {
  const heights = { max: headerMaxHeight, min: headerMinHeight };
  const keys = tabs.map(({ key }) => key);
  const width = usePageWidth();
  const pages = usePages(keys, onScroll);
  const [selection, handleTabPress] = useSelection({ keys, homeId: currentHomeId }, initialTabIndex, keepTab);
  const [showStickyHeader, setShowStickyHeader] = useState(false);
  const pager = useRef<CarouselHandle>(null);
  const current = selection.index;
  // Undefined when no page has this index, as may happen without tabs, hence the guards below.
  const page = pages[current];

  // As an effect event it reads the current pages, heights and callback without making them
  // dependencies, so a new header height alone does not scroll anything or report a tab again.
  const bringIntoLine = useEffectEvent(({ index, switched }: typeof selection) => {
    // After a swipe the pager already stands at the page, so only other changes move it.
    if (!switched?.bySwipe) pager.current?.scrollToPage(index, false);
    if (!switched || !page) {
      // Without a switch there is no tab to report: every page drops what it remembers, and
      // `onTabChange` stays silent.
      for (const each of pages) each.forget();
      return;
    }
    page.scrollTo(page.position(heights));
    onTabChange?.(switched.id);
  });
  // A layout effect runs before the new frame is shown, so the page is not first seen at its old
  // offset.
  useLayoutEffect(() => bringIntoLine(selection), [selection]);

  // An index without a page is ignored. Otherwise the page goes to its top, at once unless
  // `animated` is set, and the sticky strip is hidden.
  const resetTab = useLatest((index: number, animated: boolean = false) => {
    if (!pages[index]) return;
    pages[index].scrollTo(0, animated);
    setShowStickyHeader(false);
  });
  const endScroll = useLatest((value?: unknown) => onScrollEnd?.(value));

  // Without a dependency list the handle is rebuilt at each render, so its methods see the current
  // tabs and index.
  useImperativeHandle(ref, () => ({
    handleTabPress,
    // An id that no tab has is passed on with index -1.
    moveToTabId: (id) =>
      handleTabPress(
        tabs.findIndex((tab) => tab.id === id),
        id,
      ),
    resetTab,
    resetCurrentTabScroll: (animated) => resetTab(current, animated),
    getCurrentTabId: () => tabs[current]?.id,
    // Sets rather than flips: the strip shows exactly when the page at `index` stands at the
    // collapse offset. A missing page hides it, and on the `BROWSE` screen the call changes
    // nothing.
    toggleStickyHeader: (index) => {
      if (barLook.screen === RouteNames.BROWSE) return;
      setShowStickyHeader(pages[index]?.position(heights) === collapseOffset(heights));
    },
  }));

  const renderPage = (index: number) => {
    if (!pages[index]) return null;
    const scrolling = pageScrollProps(pages[index], { width, messageBlock, resetTabScroll: resetTab });
    // Steps from the tab in view: with tab 2 current, page 0 is given 2 and page 2 is given 0.
    const distance = Math.abs(index - current);
    return tabs[index]?.render?.(
      scrolling,
      distance,
      index,
      headerMaxHeight,
      VIEW_SELECTOR_HEIGHT,
      endScroll,
    );
  };

  // A browser scrolls nothing on a hidden screen, which may have been reset in the meantime.
  const catchUp = () => {
    if (isWeb) page?.catchUp();
  };

  // A swipe passes `true` as the third argument to `handleTabPress`, unlike a press on the bar,
  // which is how the pager is spared a second move.
  return (
    <View testID="CollapsibleScrollTabView" style={styles.view}>
      {gradientColors && <LinearGradient colors={gradientColors} style={styles.gradient} />}
      {headerMinHeight <= headerMaxHeight && (
        <CollapsingHeader
          {...heights}
          pages={pages}
          current={current}
          withShadow={headerShadow}
          header={renderHeader()}
          tabBar={
            <TabBar
              {...barLook}
              tabs={tabs}
              currentTabIndex={current}
              onTabPress={handleTabPress}
              onTabLongPress={onTagTabLongPress}
            />
          }
        />
      )}
      <Pager
        ref={pager}
        pageKeys={keys}
        current={current}
        width={width}
        renderPage={renderPage}
        onSwipe={(index) => handleTabPress(index, tabs[index]?.id, true)}
        onShow={catchUp}
      />
      {showStickyHeader && <View testID="CollapsibleScrollTabView.StickyHeader" style={styles.sticky} />}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  gradient: { position: 'absolute', left: 0, right: 0, bottom: 0, height: BOTTOM_SPACE },
  sticky: { position: 'absolute', top: 0, left: 0, right: 0, height: STATUS_BAR_HEIGHT, zIndex: 999 },
});
