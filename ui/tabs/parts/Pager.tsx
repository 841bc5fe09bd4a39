import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { FlatList, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { isIOS, isWeb } from '@/core/config';
import { useLatest } from '@/ui/hooks/useLatest';
import { Unreachable } from '@/ui/layers/Unreachable';
import { CollapsibleScrollContext } from '../CollapsibleScrollContext';
import type { ScrollEvent } from '../types';

/** A browser does not tell the end of a swipe; so long without a movement counts as one. */
const SWIPE_REST = 150;

export type PagerHandle = { jumpTo: (index: number) => void };

type Props = {
  pageKeys: string[];
  current: number;
  width: number;
  renderPage: (index: number) => ReactNode;
  onSwipe: (index: number) => void;
  /** The list came into sight, for the first time or again. */
  onShow: () => void;
  ref: Ref<PagerHandle>;
};

/** The pages side by side. Only the current one can be reached by keyboard and screen reader. */
export function Pager({ pageKeys, current, width, renderPage, onSwipe, onShow, ref }: Props) {
  const list = useRef<FlatList<string>>(null);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hidden = useRef(true);
  const [first] = useState(current);
  const [height, setHeight] = useState<number>();
  const [scrollEnabled, setScrollEnabled] = useState(isIOS);
  const pagingList = useMemo(() => ({ setScrollEnabled }), []);

  const jumpTo = (index: number) => list.current?.scrollToOffset({ offset: index * width, animated: false });
  useImperativeHandle(ref, () => ({ jumpTo }));
  useEffect(() => () => clearTimeout(restTimer.current), []);

  const endSwipe = useLatest((x: number) =>
    onSwipe(Math.max(0, Math.min(Math.round(x / width), pageKeys.length - 1))),
  );
  const awaitRest = ({ nativeEvent }: ScrollEvent) => {
    clearTimeout(restTimer.current);
    if (nativeEvent.layoutMeasurement.width)
      restTimer.current = setTimeout(endSwipe, SWIPE_REST, nativeEvent.contentOffset.x);
  };

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height && hidden.current) onShow();
    hidden.current = !layout.height;
    // In a browser, the pages of a paging list do not stretch by themselves.
    if (isWeb && layout.height) setHeight(layout.height);
  };

  return (
    <CollapsibleScrollContext value={pagingList}>
      <FlatList
        ref={list}
        testID="CollapsibleScrollTabView.Pages"
        horizontal
        pagingEnabled
        nestedScrollEnabled
        directionalLockEnabled
        scrollEnabled={scrollEnabled}
        scrollsToTop={false}
        showsHorizontalScrollIndicator={false}
        automaticallyAdjustContentInsets={false}
        alwaysBounceVertical={false}
        overScrollMode="never"
        keyboardShouldPersistTaps="handled"
        data={pageKeys}
        keyExtractor={(key) => key}
        initialScrollIndex={first < pageKeys.length ? first : undefined}
        getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
        onLayout={measure}
        onContentSizeChange={() => jumpTo(current)}
        onMomentumScrollEnd={({ nativeEvent }) => endSwipe(nativeEvent.contentOffset.x)}
        onScroll={isWeb && scrollEnabled ? awaitRest : undefined}
        renderItem={({ index }) => (
          <View style={{ width, height }}>
            <Unreachable when={index !== current}>{renderPage(index)}</Unreachable>
          </View>
        )}
        style={styles.list}
      />
    </CollapsibleScrollContext>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
