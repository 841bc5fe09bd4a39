import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ImmutableCard } from '@/data/records';

/** Where a list shows a pion, and how. A kind passes all of it on to the frame. */
export type PionPlacement = {
  card?: ImmutableCard | null;
  fromSearch?: boolean;
  fromActivity?: boolean;
  isActivityInboxTab?: boolean;
  fromNotification?: boolean;
  fromInboxOverlay?: boolean;
  /** In a folder's inbox picker, with a check box. */
  isCardInboxTab?: boolean;
  isSelected?: boolean;
  /** A miniature, without controls in its header. */
  smallMode?: boolean;
  shouldBeHighlighted?: boolean;
  /** Asks for the right title, which tells when the item came. */
  shouldShowNewBadge?: boolean;
  /** Drawn in place of the menu button and the right title. */
  richTag?: ReactNode;
  /** The body stretches to fill the plate, unless this is false. */
  usePionBodyContainer?: boolean;
  style?: StyleProp<ViewStyle>;
  shadowsStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  titleWrapperStyle?: StyleProp<ViewStyle>;
};
