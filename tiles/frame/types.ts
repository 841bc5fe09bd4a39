import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { Payload } from '@/data/records';
import type { SquarePlateType, TileFacts } from '@/data/tiles';

/** What the frame reads of any item. Each kind of tile knows more of its own. */
export type TileRecord = Omit<TileFacts, 'card'> & {
  /** A perspective of the tasks has none. */
  id?: string | null;
  title?: string | null | (() => string);
  card?: string | null;
  home?: string | { id: string } | null;
  cardInfo?: { id?: string; title?: string | null } | null;
  payload?: Payload | null;
  /** Names a perspective of the tasks. */
  sortingType?: string;
  /** It is still being made. */
  uploading?: boolean;
};

export type TileNavigation = Pick<ScreenNavigation, 'navigate' | 'push'>;

/** What a row hands to each of its tiles, whatever their kind. */
export type SquarePlateProps = {
  data: TileRecord;
  /** The side of the square. */
  size: number;
  navigation: TileNavigation;
  /** The title of the current home. */
  homeTitle?: string;
  /** Takes the place of what the tile opens. */
  onPress?(item?: TileRecord): void;
  /** Gives the tile a button that takes it off the row. */
  onDismiss?: (item: TileRecord) => void;
  fromWhatsNew?: boolean;
  hideBadge?: boolean;
  hideIcon?: boolean;
  hideTag?: boolean;
  /** Drawn to be put in order: the square takes no press and has no caption. */
  viewOnly?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

export type GenericSquarePlateProps = Omit<SquarePlateProps, 'homeTitle' | 'onPress'> & {
  type: SquarePlateType;
  testID: string;
  /** The text below the square. */
  bottomText?: string;
  /** What a screen reader says of a tile that has neither text nor tag. */
  label?: string;
  tagText?: string;
  /** What the tag of an item in a folder does, in place of opening the folder. */
  onPressTag?: () => void;
  /** Drawn in place of the type's icon. */
  iconComponent?: ReactElement;
  renderContent: () => ReactNode;
  onPress: (item: TileRecord) => void;
  withShadows?: boolean;
  tagContainerStyle?: StyleProp<ViewStyle>;
  tagTextStyle?: StyleProp<TextStyle>;
};
