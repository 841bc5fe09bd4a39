import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { PageList, PageScrollProps } from '@/ui/tabs/types';

/** What the lists of one home's news take, on the start tab and on the activity screen alike. */
export type HomeListProps = {
  homeId: string;
  /** It is the tab in view. A list draws nothing before it has been that once. */
  active: boolean;
  scrollViewProps: PageScrollProps;
  /** Of the content, such as the room above its first row. */
  containerStyle?: StyleProp<ViewStyle>;
  handleRef?: (list: PageList | null) => void;
  /** Drawn when there are no rows; nothing without it. */
  renderEmptyPlaceholder?: () => ReactNode;
};
