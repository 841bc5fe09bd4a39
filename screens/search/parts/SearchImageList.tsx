/*
 * Lays found pictures out in a masonry grid of four narrow or two wide columns and loads further
 * pages on demand. The view mode decides the sizes and the number of columns together. Paging
 * depends on three callbacks of usePagesOnDemand, wired to the layout of the view, the size of the
 * content and the scroll coming to rest.
 */
import { type ReactElement, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageItem } from '@/data/search/imageItems';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { useListWidth } from '@/ui/layers/useFrame';
import { MasonryList } from '@/ui/lists/MasonryList';
import { usePagesOnDemand } from '@/ui/lists/usePagesOnDemand';
import { getContentContainerStyle, getSearchItemHeight, isMicrocardsGrid } from '@/ui/looks/cardLayout';
import { Padding } from '@/ui/tokens';
import { ImageListItem } from './ImageListItem';

type Props = {
  data: readonly ImageItem[];
  viewMode: string;
  isDocumentMode?: boolean;
  loading?: boolean;
  hasMore: boolean;
  fetchMore: () => void;
  onPressImage: (item: ImageItem) => void;
  /**
   * Called while rendering, and its element is passed on. Given to the list as a component
   * instead, a function made anew at each render would mount the header again each time.
   */
  renderHeader?: () => ReactElement | null;
  renderEmptyList?: () => ReactElement | null;
};

/**
 * A file may appear only once in the data, as two tiles with one fileId would share a key.
 */
const keyOf = ({ fileId }: ImageItem) => fileId;

/** Pictures of one kind. */
export function SearchImageList({
  data,
  viewMode,
  isDocumentMode = false,
  loading = false,
  hasMore,
  fetchMore,
  onPressImage,
  renderHeader,
  renderEmptyList,
}: Props) {
  const width = useListWidth();
  const { imageSizes } = useCardMeasures();
  const isMicro = isMicrocardsGrid(viewMode);
  const source = imageSizes[isMicro ? 'MICROCARDS' : 'DEFAULT'];
  const pages = usePagesOnDemand({ count: data.length, hasMore, isLoading: loading, fetchMore });

  // Changes only with what the tiles show or do, so that the memoized tiles get the same props
  // when only the loading state changes.
  const renderItem = useCallback(
    ({ item }: { item: ImageItem }) => (
      <ImageListItem
        item={item}
        viewMode={viewMode}
        imageSizeSource={source}
        isDocument={isDocumentMode}
        onPress={onPressImage}
      />
    ),
    [viewMode, source, isDocumentMode, onPressImage],
  );
  // Tells the list the height of a tile from the image's data. It uses the same source and
  // document flag as renderItem, and the two have to change together, or the columns would be laid
  // out for other sizes than those drawn.
  const getItemHeight = useCallback(
    ({ image }: ImageItem) =>
      getSearchItemHeight({ image, source, allHeight: true, isDocument: isDocumentMode }),
    [source, isDocumentMode],
  );

  // The view mode is the key of the list, so a switch mounts a new one with the other number of
  // columns rather than changing it in place.
  return (
    <View style={styles.list} onLayout={pages.measureView}>
      <MasonryList
        key={viewMode}
        testID="SearchImageList"
        data={data}
        numColumns={isMicro ? 4 : 2}
        keyExtractor={keyOf}
        renderItem={renderItem}
        getItemHeight={getItemHeight}
        ListHeaderComponent={renderHeader?.()}
        ListEmptyComponent={renderEmptyList?.()}
        onScrollRest={pages.askAtRest}
        onContentSizeChange={pages.measureContent}
        keyboardDismissMode="on-drag"
        style={styles.inset}
        contentContainerStyle={getContentContainerStyle(viewMode, width)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 }, inset: { paddingTop: Padding.TINY } });
