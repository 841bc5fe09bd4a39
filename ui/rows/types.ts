import type { Map as ImmutableMap } from 'immutable';
import type { ReactNode } from 'react';
import type {
  ImageSourcePropType,
  StyleProp,
  TextInput,
  TextInputProps,
  TextStyle,
  ViewStyle,
} from 'react-native';
import type { AnimationSource } from '@/ui/animations/animation';
import type { IconSize, RowType } from '@/ui/tokens';

/** A text is drawn as it is, such as an emoji. */
export type RowIconSource = string | ImageSourcePropType;

export type RowTag = ImmutableMap<string, unknown>;

type Texts = {
  title?: string;
  subtitle?: string | null;
  /** The text at the right or in the input; the state of a switch. */
  value?: string | number | boolean | null;
  /** Grey at the right while there is no value. It goes before `placeholder`. */
  noValueText?: string | number;
  placeholder?: string;
  /** The texts stand below each other, and there is no right part. */
  doubleRow?: boolean;
  tags?: Iterable<RowTag>;
  isRichTag?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  /** For the input, the subtitle, and the second line of an address. */
  textStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
  maxFontSizeMultiplier?: number;
};

type Icons = {
  icon?: RowIconSource | null;
  /** Also says where the separator starts. */
  iconSize?: IconSize;
  iconStyle?: StyleProp<ViewStyle>;
  /** The ground of the left icon, in hexadecimal. */
  color?: string | null;
  /** A number inside the value icon where that has a colour, else inside the left icon. */
  counter?: number;
  /** Plays once in the left icon on a press. */
  animationSource?: AnimationSource;
  valueIcon?: RowIconSource | null;
  valueIconColor?: string | null;
  valueIconSize?: IconSize;
  rightIcon?: RowIconSource | null;
  rightIconSize?: IconSize;
  rightIconStyle?: StyleProp<ViewStyle>;
  chevron?: boolean;
  chevronRotated?: boolean;
  isShareModal?: boolean;
};

type Input = Pick<
  TextInputProps,
  'onChangeText' | 'onSubmitEditing' | 'returnKeyType' | 'keyboardType' | 'multiline'
> & {
  blurOnSubmit?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  onContentSizeChange?: (size: { width: number; height: number }) => void;
  handleRowRef?: (input: TextInput | null) => void;
};

export type RowProps = Texts &
  Icons &
  Input & {
    type: RowType;
    /** Only the chips of a `tags` row hand something over. */
    onPress?(tag?: RowTag): void;
    onValueChange?: (value: boolean) => void;
    disabled?: boolean;
    /** The row itself takes no presses; its switch, chips and right element still do. */
    withoutTapFeedback?: boolean;
    /** For a row that is one of several choices: what a screen reader says of it. */
    choice?: { role: 'radio' | 'checkbox'; checked: boolean };
    active?: boolean;
    activeStyle?: StyleProp<ViewStyle>;
    underline?: boolean;
    rightElement?: ReactNode;
    rowStyle?: StyleProp<ViewStyle>;
    leftContainerStyle?: StyleProp<ViewStyle>;
    rightContainerStyle?: StyleProp<ViewStyle>;
    testID?: string;
    children?: ReactNode;
  };
