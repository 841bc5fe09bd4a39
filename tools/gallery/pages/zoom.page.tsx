/*
 * Tries zooming inside a pager, once on a plain page and once within a scrolling page. Both zoom
 * views report their scale to one shared state, and paging and scrolling are allowed only while it
 * is exactly 1, so a drag on an enlarged picture does not also turn the page. A tap is reported as
 * the number of the cell it hit.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { useFrame } from '@/ui/layers/useFrame';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { ZoomView, type ZoomViewHandle } from '@/ui/media/ZoomView';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { useResult } from '../useResult';

export const title = 'Zoom';

const PAGES = ['A picture', 'A page that scrolls'];
const HEIGHT = 500;
const SIDE = 5;
/**
 * Numbers from 1 to 25, row by row. As SIDE is odd, colouring the odd numbers gives a chequered
 * pattern; an even SIDE would give stripes.
 */
const CELLS = Array.from({ length: SIDE * SIDE }, (_, index) => index + 1);

export default function Zoom() {
  const { tell, result } = useResult();
  const { width, height } = useFrame();
  // Attached to the first page only, so Reset does not touch the zoom view on the scrolling page.
  const first = useRef<ZoomViewHandle>(null);
  const [scale, setScale] = useState(1);

  // Turns a tap into a cell number. With a width of 400, a tap at x 250 and y 120 gives row 1 and
  // column 4, thus 1 * 5 + 4 = 9.
  const view = (label: string, ref?: typeof first) => (
    <ZoomView
      ref={ref}
      label={label}
      width={width}
      height={HEIGHT}
      onMove={setScale}
      onTap={({ x, y }) =>
        tell('onTap')(Math.floor((y / HEIGHT) * SIDE) * SIDE + Math.ceil((x / width) * SIDE))
      }
    >
      <View style={styles.cells}>
        {CELLS.map((cell) => (
          <View key={cell} style={[styles.cell, cell % 2 === 1 && styles.odd]}>
            <Text style={FontStyle.TEXT_BIG}>{cell}</Text>
          </View>
        ))}
      </View>
    </ZoomView>
  );

  // The bottom padding is as tall as the frame, so the content has somewhere to scroll on any
  // screen.
  const scrolling = (label: string) => (
    <ScrollView testID="page" scrollEnabled={scale === 1} contentContainerStyle={{ paddingBottom: height }}>
      {view(label)}
    </ScrollView>
  );

  return (
    <>
      <View style={styles.bar}>
        <SelectorButton title="Reset" onPress={() => first.current?.reset()} />
        <Text testID="scale" style={FontStyle.TEXT_NORMAL}>
          {scale}
        </Text>
      </View>
      {result}
      <PagedCarousel
        data={PAGES}
        keyExtractor={(label) => label}
        renderItem={({ item, index }) => (index === 0 ? view(item, first) : scrolling(item))}
        width={width}
        scrollEnabled={scale === 1}
        style={styles.pages}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: Padding.MEDIUM, padding: Padding.MEDIUM },
  pages: { flex: 1 },
  cells: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / SIDE}%`, height: `${100 / SIDE}%`, alignItems: 'center', justifyContent: 'center' },
  odd: { backgroundColor: Color.VORLA_SAND },
});
