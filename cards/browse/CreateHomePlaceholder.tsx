/*
 * Draws eight boxes in two columns, in the sizes that default cards' images have on this device.
 * It takes the same scroll props and header height as a tab with folders, so it can stand as a
 * page in the same tab view.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { MasonryList } from '@/ui/lists/MasonryList';
import type { RenderItem } from '@/ui/lists/types';
import type { CardMeasures } from '@/ui/looks/cardLayout';
import type { PageScrollProps } from '@/ui/tabs/types';
import { Color, Padding } from '@/ui/tokens';

type Box = { id: string; width: number; height: number };

const SHAPES = [
  'LANDSCAPE',
  'SQUARE',
  'LANDSCAPE',
  'SQUARE',
  'PORTRAIT',
  'LANDSCAPE',
  'LANDSCAPE',
  'SQUARE',
] as const;

/**
 * Shapes repeat, so the id comes from the position: '1' to '8'.
 */
const placeholderSizes = ({ imageSizes }: CardMeasures): Box[] =>
  SHAPES.map((shape, index) => ({ id: `${index + 1}`, ...imageSizes.DEFAULT[shape] }));

/**
 * The box has no vertical margin, so the gap to the next one is counted here: a box of 100 takes
 * 100 plus the small padding.
 */
const masonryPlaceholderHeight = ({ height }: Box) => height + Padding.SMALL;
const keyOf = ({ id }: Box) => `HomePlaceholderItem:${id}`;
const renderItem: RenderItem<Box> = ({ item: { width, height } }) => (
  <View style={[styles.box, { width, height }]} />
);

type Props = { scrollViewProps: PageScrollProps; headerMaxHeight: number };

/** Grey boxes where the folders will be, while there is no home. */
export function CreateHomePlaceholder({ scrollViewProps, headerMaxHeight }: Props) {
  const measures = useCardMeasures();
  const boxes = useMemo(() => placeholderSizes(measures), [measures]);
  return (
    <MasonryList
      {...scrollViewProps}
      data={boxes}
      numColumns={2}
      keyExtractor={keyOf}
      getItemHeight={masonryPlaceholderHeight}
      renderItem={renderItem}
      contentContainerStyle={{
        paddingTop: headerMaxHeight + Padding.SMALL,
        paddingHorizontal: Padding.SMALL,
      }}
    />
  );
}

/**
 * Two margins meet between the columns, which equals the margin plus the list's padding at the
 * outer edge.
 */
const styles = StyleSheet.create({
  box: { marginHorizontal: Padding.SMALL, borderRadius: 12, backgroundColor: Color.BLACK_3 },
});
