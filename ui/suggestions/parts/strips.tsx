/*
 * Provides two horizontal strips with one look: one that draws all its children, and a virtualised
 * one for titles. The plain strip can stop the pages around it through `CollapsibleScrollContext`,
 * switching them off at a touch and on again after a delay.
 */
import { type ReactElement, type ReactNode, use, useRef } from 'react';
import { FlatList, type FlatListProps, ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { isWeb } from '@/core/config';
import type { ImmutableSuggestion } from '@/data/suggestions/actions';
import { letMouseDrag } from '@/platform/input/scrolling';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { CollapsibleScrollContext } from '@/ui/tabs/CollapsibleScrollContext';
import { Padding } from '@/ui/tokens';
import { SUGGESTION_WIDTH } from '../sizes';

const RELEASE_DELAY = 500;
/**
 * From one tile's left edge to the next: the left margin in `TILE_PLACE` plus the width.
 * `getItemLayout` places rows by this without measuring them, so tile 3 lies at three steps, and a
 * change of margin or width must be matched here.
 */
const TILE_STEP = Padding.SMALL + SUGGESTION_WIDTH;

const styles = StyleSheet.create({
  // In a browser, what overflows visibly does not scroll.
  strip: isWeb ? {} : { overflow: 'visible' },
  tiles: { padding: Padding.SMALL, paddingRight: 2 * Padding.SMALL },
});

const STRIP: ScrollViewProps = {
  horizontal: true,
  showsHorizontalScrollIndicator: false,
  overScrollMode: 'never',
  style: styles.strip,
  contentContainerStyle: styles.tiles,
};

/** Draws all its tiles. With `holdsPages`, the pages around it stand still while it is touched. */
export function PlainStrip({ holdsPages, children }: { holdsPages: boolean; children: ReactNode }) {
  // Null where no provider stands above; the optional calls below then do nothing.
  const pages = use(CollapsibleScrollContext);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const hold = () => {
    // A release may still be waiting from the last drag. Left running, it would free the pages in
    // the middle of this touch.
    clearTimeout(timer.current);
    pages?.setScrollEnabled(false);
  };
  // Serves both the lifted finger and the strip coming to rest. Each call restarts the wait: a
  // release at 0 ms and a rest at 300 ms free the pages at 800 ms.
  const release = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => pages?.setScrollEnabled(true), RELEASE_DELAY);
  };
  const scrolling = useScrollRest({
    horizontal: true,
    ...(holdsPages && { onRelease: release, onRest: release }),
  });

  return (
    <ScrollView {...STRIP} {...scrolling} onTouchStart={holdsPages ? hold : undefined}>
      {children}
    </ScrollView>
  );
}

export type MomentumProps = Pick<
  FlatListProps<ImmutableSuggestion>,
  'onMomentumScrollBegin' | 'onMomentumScrollEnd'
>;

type TitleStripProps = MomentumProps & {
  cards: ImmutableSuggestion[];
  renderTile: (card: ImmutableSuggestion, index: number) => ReactElement;
};

/** Stands under a field that is being typed in: it draws few tiles at a time and leaves the keyboard up. */
export function TitleStrip({ cards, renderTile, ...momentum }: TitleStripProps) {
  return (
    <FlatList
      {...STRIP}
      {...momentum}
      ref={letMouseDrag}
      data={cards}
      initialNumToRender={5}
      keyboardShouldPersistTaps="always"
      keyExtractor={(_, index) => `SuggestionsListItem_${index}`}
      getItemLayout={(_, index) => ({ length: TILE_STEP, offset: index * TILE_STEP, index })}
      renderItem={({ item, index }) => renderTile(item, index)}
    />
  );
}
