import { ScrollView, type ScrollViewProps } from 'react-native';
import { useScrollRest } from '@/ui/components/useScrollRest';

/** A row of buttons that is wider than the sheet. The mouse can drag it, too. */
export const Strip = (props: ScrollViewProps) => (
  <ScrollView
    {...useScrollRest({ horizontal: true })}
    showsHorizontalScrollIndicator={false}
    overScrollMode="never"
    keyboardShouldPersistTaps="handled"
    {...props}
  />
);
