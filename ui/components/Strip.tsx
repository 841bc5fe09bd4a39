import { ScrollView, type ScrollViewProps } from 'react-native';
import { useScrollRest } from '@/ui/hooks/useScrollRest';

/** A row that is wider than the screen. The mouse can drag it, too. */
export const Strip = (props: ScrollViewProps) => (
  <ScrollView
    {...useScrollRest({ horizontal: true })}
    showsHorizontalScrollIndicator={false}
    overScrollMode="never"
    keyboardShouldPersistTaps="handled"
    {...props}
  />
);
