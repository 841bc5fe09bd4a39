import type { ReactElement, ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import type { PionMenuItem } from '@/ui/popups/types';

export type GenericPionHandle = { editTitle: () => void };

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
  smallMode?: boolean;
  shouldBeHighlighted?: boolean;
  shouldShowNewBadge?: boolean;
  /** Drawn in place of the menu button and the right title. */
  richTag?: ReactElement | null;
  /** The body stretches to fill the plate, unless this is false. */
  usePionBodyContainer?: boolean;
  style?: StyleProp<ViewStyle>;
  shadowsStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  titleWrapperStyle?: StyleProp<ViewStyle>;
};

export type GenericPionProps = PionPlacement & {
  pion: ImmutablePion;
  pionId: string;
  pionType: string;
  pionTitle?: string | null;
  testID: string;
  inputTestID?: string;
  /** The item that deletes is the last. */
  menuItems?: readonly PionMenuItem[];
  expanded?: boolean;
  shouldBeExpandable?: boolean;
  collapseText?: string;
  isJustCreated?: boolean;
  hasNewPion?: boolean;
  renderContent: () => ReactNode;
  /** Drawn in place of the title field. */
  renderTitle?: () => ReactNode;
  showCancelButton?: () => boolean;
  isUploading?: () => boolean;
  onPress: () => void;
  onBlurPionTitle: (title: string) => void;
  onEditPionTitle?: () => void;
  onPressRightTitle?: () => void;
  onPressOptions?: () => void;
  onPressSave?: () => void;
  toggleExpanded?: () => void;
  ref?: Ref<GenericPionHandle>;
};
