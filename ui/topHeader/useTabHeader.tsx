import { useState } from 'react';
import { View } from 'react-native';
import { isWeb } from '@/core/config';
import type { ScreenNavigation } from '@/core/navigation/types';
import { useLatest } from '@/ui/hooks/useLatest';
import { MIN_HEADER_HEIGHT, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';
import { TopHeader } from './TopHeader';

/** The header of a screen that has tabs of its own, as the tab view wants it. */
export function useTabHeader(title: string, navigation: ScreenNavigation) {
  const [height, setHeight] = useState(MIN_HEADER_HEIGHT);

  const adopt = (measured: number) => {
    // On a hidden screen of a browser everything measures nothing.
    if (measured && Math.abs(measured - height) > 2) setHeight(Math.trunc(measured));
  };
  // A browser reports a layout some frames late, and the list would jump, but tells it at once when asked.
  const measure = useLatest((bar: View | null) => {
    if (isWeb && bar) adopt(bar.offsetHeight);
  });

  return {
    renderHeader: () => (
      <View ref={measure} onLayout={({ nativeEvent: { layout } }) => adopt(layout.height)}>
        <TopHeader title={title} navigation={navigation} withSearch withShadows />
      </View>
    ),
    headerMaxHeight: height + SELECTOR_BAR_HEIGHT,
  };
}
