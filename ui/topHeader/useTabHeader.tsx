import { useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import type { ScreenNavigation } from '@/core/navigation/types';
import { MIN_HEADER_HEIGHT, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';
import { TopHeader } from './TopHeader';

/** The header of a screen that has tabs of its own, as the tab view wants it. */
export function useTabHeader(title: string, navigation: ScreenNavigation) {
  const [height, setHeight] = useState(MIN_HEADER_HEIGHT);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // On a hidden screen of a browser everything measures nothing.
    if (layout.height && Math.abs(layout.height - height) > 2) setHeight(Math.trunc(layout.height));
  };

  return {
    renderHeader: () => (
      <View onLayout={measure}>
        <TopHeader title={title} navigation={navigation} withSearch withShadows />
      </View>
    ),
    headerMaxHeight: height + SELECTOR_BAR_HEIGHT,
  };
}
