/*
 * Draws a pressable row of an optional spinner, a title and an optional icon. The values of `type`
 * and `size` are keys into two style sheets, `bodies` for the box and `titles` for the text, and
 * the look is layered from them at each render. What the caller passes comes after both, and the
 * disabled look comes last on the box.
 */
import { type ComponentType, memo } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { isVorlaApp } from '@/core/config';
import { FittedText } from '@/ui/components/FittedText';
import { CENTRED_ROW, Color, DISABLED, FontStyle, Padding, Typography } from '@/ui/tokens';
import { Touchable } from './touchables/Touchable';

/**
 * Each value must be a key in both `bodies` and `titles`, so a new type needs an entry in each.
 */
export const ACTION_BUTTON_TYPES = {
  FILLED: 'filled',
  BORDER: 'border',
  FILLED_CARD: 'filledCard',
  CANCEL: 'cancel',
  FILLED_ALT: 'filledAlt',
  BLUE_AND_GREY: 'blueAndGrey',
  WHITE_AND_GREY: 'whiteAndGrey',
} as const;
export const ACTION_BUTTON_SIZE = { SMALL: 'small', LARGE: 'large' } as const;

type IconProps = { width?: number; height?: number; color?: string; style?: StyleProp<ViewStyle> };

type Props = {
  title: string;
  onPress: () => void;
  type?: (typeof ACTION_BUTTON_TYPES)[keyof typeof ACTION_BUTTON_TYPES];
  size?: (typeof ACTION_BUTTON_SIZE)[keyof typeof ACTION_BUTTON_SIZE];
  disabled?: boolean;
  /** Shows a spinner; the button can still be pressed. */
  loading?: boolean;
  /** A drawing right of the title. It gets `iconStyle` as its properties. */
  icon?: ComponentType<IconProps> | null;
  /**
   * Being memoised, the button renders again when this or another object or function is created
   * anew by its parent.
   */
  iconStyle?: IconProps;
  /**
   * Styles the visible box, while `touchableContainerStyle` goes to the touch area around it.
   */
  containerStyle?: StyleProp<ViewStyle>;
  touchableContainerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
  testID?: string;
};

/** The flat text button of overlays and sign-in screens. */
export const ActionButton = memo(function ActionButton({
  title,
  onPress,
  type = ACTION_BUTTON_TYPES.FILLED,
  size = ACTION_BUTTON_SIZE.SMALL,
  disabled = false,
  loading = false,
  icon: Icon,
  iconStyle,
  containerStyle,
  touchableContainerStyle,
  textStyle,
  allowFontScaling = false,
  testID,
}: Props) {
  return (
    <Touchable
      label={title}
      testID={testID}
      feedback="ripple"
      onPress={onPress}
      disabled={disabled}
      aria-busy={loading}
      style={touchableContainerStyle}
    >
      <View style={[CENTRED_ROW, bodies[size], bodies[type], containerStyle, disabled && DISABLED]}>
        {loading && <ActivityIndicator size="large" color={titles[type].color} style={bodies.spinner} />}
        <FittedText allowFontScaling={allowFontScaling} style={[titles[size], titles[type], textStyle]}>
          {title}
        </FittedText>
        {Icon && <Icon {...iconStyle} />}
      </View>
    </Touchable>
  );
});

/**
 * The type follows the size, so a property set by both takes the type's value. Names of sizes and
 * types share this one sheet and must stay distinct.
 */
const bodies = StyleSheet.create({
  small: { padding: 5, borderRadius: 6, alignSelf: 'center', maxWidth: '100%' },
  large: {
    borderRadius: 10,
    paddingHorizontal: Padding.SMALL,
    ...(isVorlaApp ? { paddingVertical: 2 * Padding.SMALL } : { minHeight: 40 }),
  },
  filled: { backgroundColor: Color.IOS_BLUE },
  border: { borderWidth: 1, borderColor: Color.IOS_BLUE },
  filledCard: { backgroundColor: Color.DEFAULT_BACKGROUND_2 },
  cancel: { backgroundColor: Color.DEFAULT_BACKGROUND_2 },
  filledAlt: { backgroundColor: Color.WHITE },
  blueAndGrey: { backgroundColor: Color.MERCURY_LIGHT },
  whiteAndGrey: { backgroundColor: Color.TABBAR_INACTIVE },
  spinner: { marginRight: 2 * Padding.SMALL },
});

/**
 * The spinner takes its colour from the type's entry too; without a `color` there it falls back to
 * the platform's default. An entry that spreads a whole font style, as `blueAndGrey` does, also
 * replaces the font properties it shares with the size.
 */
const titles = StyleSheet.create({
  small: { ...FontStyle.TITLE_MICRO, lineHeight: 14 },
  large: FontStyle.TITLE_SMALL,
  filled: { color: Color.WHITE },
  border: { color: Color.IOS_BLUE },
  filledCard: Typography.TIMELINE_CARD,
  cancel: { color: Color.IOS_BLUE },
  filledAlt: { color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  blueAndGrey: { ...FontStyle.CARD_TAG_FAT, color: Color.IOS_BLUE },
  whiteAndGrey: { color: Color.WHITE },
});
