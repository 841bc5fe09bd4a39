import { type ReactNode, type Ref, useMemo, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { type CarouselHandle, PagedCarousel } from '@/ui/lists/PagedCarousel';
import { CollapsibleScrollContext } from '../CollapsibleScrollContext';

/** So many tabs on either side of the current one keep their lists, and with them their places. */
const KEPT_TABS = 10;

type Props = {
  pageKeys: string[];
  current: number;
  width: number;
  renderPage: (index: number) => ReactNode;
  onSwipe: (index: number) => void;
  /** The pages came into sight, for the first time or again. */
  onShow: () => void;
  ref: Ref<CarouselHandle>;
};

/** The pages side by side. Mouse and keyboard turn them by the tab bar. */
export function Pager({ pageKeys, current, width, renderPage, onSwipe, onShow, ref }: Props) {
  const hidden = useRef(true);
  const [scrollEnabled, setScrollEnabled] = useState(false);
  const pagingList = useMemo(() => ({ setScrollEnabled }), []);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height && hidden.current) onShow();
    hidden.current = !layout.height;
  };

  return (
    <CollapsibleScrollContext value={pagingList}>
      <PagedCarousel
        ref={ref}
        testID="CollapsibleScrollTabView.Pages"
        data={pageKeys}
        keyExtractor={(key) => key}
        renderItem={({ index }) => <View style={StyleSheet.absoluteFill}>{renderPage(index)}</View>}
        width={width}
        initialPage={current}
        onPageChange={onSwipe}
        scrollEnabled={scrollEnabled}
        drawAhead={KEPT_TABS}
        controls={false}
        onLayout={measure}
        style={styles.pages}
      />
    </CollapsibleScrollContext>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
