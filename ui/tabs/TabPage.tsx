import type { ComponentProps } from 'react';
import { Animated, type ScrollViewProps } from 'react-native';
import type { PageScrollProps } from './types';

type Props = Omit<ScrollViewProps, keyof PageScrollProps> & { scrollViewProps: PageScrollProps };

/** A tab's page that holds only a few things. One that may hold many is a list of `ui/lists/`. */
export function TabPage({ scrollViewProps, children, ...props }: Props) {
  const { ref, ListHeaderComponent: header, ...scrolling } = scrollViewProps;
  return (
    <Animated.ScrollView
      {...props}
      {...scrolling}
      // Its type knows no function that takes the scroll view.
      ref={ref as ComponentProps<typeof Animated.ScrollView>['ref']}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      overScrollMode="never"
    >
      {header}
      {children}
    </Animated.ScrollView>
  );
}
