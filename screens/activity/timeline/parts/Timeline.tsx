/*
 * Renders the entries as one long list, with the top bar, the notice and the screen message as its
 * header and the filter button over it. The `kind` of an entry picks the piece to draw, and event
 * rows get their handlers from `actions`. The scroll offset runs into a single animated value,
 * from which the filter button derives its shadow.
 */
import { type ReactNode, useCallback, useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { LongList } from '@/ui/lists/LongList';
import { Color, Padding } from '@/ui/tokens';
import { TopHeader } from '@/ui/topHeader/TopHeader';
import type { Entry } from './entries';
import type { EventActions } from './eventActions';
import { FilterButton } from './FilterButton';
import { EndSpace, LineStart, NowMarker, YearHeader } from './linePieces';
import { TimelineRow } from './TimelineRow';

type Props = {
  entries: readonly Entry[];
  actions: EventActions;
  navigation: ScreenNavigation;
  /** Stands right below the top bar, clear of the message's floating bulb. */
  notice: ReactNode;
};

/**
 * Keys must be unique among the entries and stay with their entry, or rows would be mixed up when
 * the list changes.
 */
const keyOf = ({ key }: Entry) => key;

function drawEntry(entry: Entry, actions: EventActions) {
  // There is no default, so a new kind of entry needs a case of its own here.
  switch (entry.kind) {
    case 'start':
      return <LineStart isFuture={entry.isFuture} />;
    case 'year':
      return <YearHeader title={entry.title} isFuture={entry.isFuture} />;
    case 'now':
      return <NowMarker hasPastEventsInCurrentYear={entry.hasPastEventsInCurrentYear} />;
    case 'end':
      return <EndSpace />;
    case 'event':
      // A pending event goes to `editEvent` when pressed, any other to `pressEvent`. The row calls
      // `editPion` without knowing which of them it got.
      return (
        <TimelineRow
          item={entry.row}
          position={entry.position}
          isLastSeparator={entry.isLast}
          editPion={entry.isPending ? actions.editEvent : actions.pressEvent}
          onPressIconDot={actions.chooseCategories}
          onPressMiniTag={actions.openCardScreen}
        />
      );
  }
}

/** The scrolling body of the tab: its top bar, and the events along one line. */
export function Timeline({ entries, actions, navigation, notice }: Props) {
  const showScreenMessage = useSelector((state: RootState) =>
    hasScreenMessage(state, RouteNames.HOME_TIMELINE),
  );
  const scrollY = useAnimatedValue(0);
  // The offset is written straight into `scrollY`, so scrolling needs no React render. The memo
  // keeps one handler for as long as the value lives.
  const onScroll = useMemo(
    () => Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], NATIVE_DRIVER),
    [scrollY],
  );
  // Depends on `actions` alone, which the screen memoizes, so the function stays the same from
  // render to render and gives the list no cause to redraw its rows.
  const renderItem = useCallback(({ item }: { item: Entry }) => drawEntry(item, actions), [actions]);

  const header = (
    <>
      <TopHeader
        navigation={navigation}
        title={t('tabbar.timeline')}
        withSearch
        withShadows={showScreenMessage}
        containerStyle={styles.topHeader}
      />
      <View style={styles.notice}>{notice}</View>
      {showScreenMessage && <MessageBlock screen={RouteNames.HOME_TIMELINE} />}
    </>
  );

  // The header scrolls away with the rows, while the filter button, a sibling that comes after the
  // list, stays in place above it.
  return (
    <>
      <LongList
        data={entries}
        keyExtractor={keyOf}
        renderItem={renderItem}
        ListHeaderComponent={header}
        onScroll={onScroll}
        testID="Timeline"
      />
      <FilterButton scrollY={scrollY} />
    </>
  );
}

const styles = StyleSheet.create({
  topHeader: { paddingBottom: Padding.MEDIUM },
  notice: { paddingHorizontal: Padding.TINY, backgroundColor: Color.VORLA_BRIGHT_SAND },
});
