/*
 * Lists found items in a single column and loads further pages on demand. It passes plain items to
 * the memoized rows and leaves their conversion and their presses to others. Paging works as in
 * the grid of pictures: the height of the view, the size of the content and the resting scroll are
 * all reported to usePagesOnDemand.
 */
import { type ReactElement, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { FoundPion } from '@/data/search/documents';
import { useFrame } from '@/ui/layers/useFrame';
import { LongList } from '@/ui/lists/LongList';
import { usePagesOnDemand } from '@/ui/lists/usePagesOnDemand';
import { Padding } from '@/ui/tokens';
import { SearchPion } from './SearchPion';

type Props = {
  pions: readonly FoundPion[];
  onPionPress: (pion: FoundPion, card: FoundPion['cardInfo']) => void;
  /**
   * Only navigate is taken out and handed to the rows, so they do not depend on the identity of
   * the whole navigation object.
   */
  navigation: Pick<ScreenNavigation, 'navigate'>;
  loading?: boolean;
  /**
   * Left out, it counts as false, and the list is taken to be complete.
   */
  hasMore?: boolean;
  fetchMore?: () => void;
  renderHeader?: () => ReactElement | null;
  renderEmptyList?: () => ReactElement | null;
};

const keyOf = ({ id }: FoundPion) => `SearchPionListItem:${id}`;

/** Items of one kind. */
export function SearchPionList({
  pions,
  onPionPress,
  navigation: { navigate },
  loading = false,
  hasMore = false,
  fetchMore,
  renderHeader,
  renderEmptyList,
}: Props) {
  const { height } = useFrame();
  const pages = usePagesOnDemand({ count: pions.length, hasMore, isLoading: loading, fetchMore });
  const renderItem = useCallback(
    ({ item }: { item: FoundPion }) => <SearchPion pion={item} onPress={onPionPress} navigate={navigate} />,
    [onPionPress, navigate],
  );

  // The space below the last row is a third of the frame's height, rounded: a height of 800 gives
  // 267. It lets the last rows be scrolled well up from the lower edge.
  return (
    <View style={styles.list} onLayout={pages.measureView}>
      <LongList
        testID="SearchPionList"
        data={pions}
        keyExtractor={keyOf}
        renderItem={renderItem}
        ListHeaderComponent={renderHeader?.()}
        ListEmptyComponent={renderEmptyList?.()}
        onScrollRest={pages.askAtRest}
        onContentSizeChange={pages.measureContent}
        keyboardDismissMode="on-drag"
        contentContainerStyle={{ paddingTop: Padding.SMALL, paddingBottom: Math.round(height / 3) }}
      />
    </View>
  );
}

/**
 * Fills the room available, so that onLayout measures the visible part and not the length of the
 * content.
 */
const styles = StyleSheet.create({ list: { flex: 1 } });
