/*
 * Draws a bordered button from two lookups: the size gives its measures and font, the colour
 * scheme gives border, fill and title colour. The body then layers the optional width, shadow and
 * caller's style over these, with the disabled look last. Icons sit on either side of the title,
 * which makes room for them with its own padding.
 */
import type { ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { FittedText } from '@/ui/components/FittedText';
import { CENTRED_ROW, Color, DISABLED, FontStyle, shadow } from '@/ui/tokens';
import { IconBox } from './parts/IconBox';
import { Touchable } from './touchables/Touchable';

export const RoundedButtonSize = { SMALL: 'small', MEDIUM: 'medium', LARGE: 'large' } as const;
/**
 * Taken from the values, which are in lower case, since these are the keys of `SIZES`. The keys of
 * `RoundedButtonHeight` are in upper case, so a `size` cannot index it.
 */
export type RoundedButtonSize = (typeof RoundedButtonSize)[keyof typeof RoundedButtonSize];

export const RoundedButtonHeight = { SMALL: 24, MEDIUM: 36, LARGE: 48 } as const;

export const ButtonColors = {
  BLUE: 'BLUE',
  GREY: 'GREY',
  RED: 'RED',
  GREEN: 'GREEN',
  ORANGE: 'ORANGE',
  WHITE: 'WHITE',
  INVERSED_RED: 'INVERSED_RED',
  BRIGHT_BLUE: 'BRIGHT_BLUE',
} as const;
/**
 * The keys can serve as the type because each one equals its value. `SCHEMES` is a record over it,
 * so a new colour does not compile until it has a scheme there.
 */
export type ButtonColors = keyof typeof ButtonColors;

/**
 * The corner radius is a third of the height in each size. The border lies within the height: a
 * medium body of 36 has 32 inside its two borders of 2.
 */
const SIZES = {
  small: {
    body: { height: RoundedButtonHeight.SMALL, borderRadius: 8, borderWidth: 1.5, paddingHorizontal: 12 },
    fixedWidthPadding: 7.5,
    title: FontStyle.TITLE_MICRO,
  },
  medium: {
    body: { height: RoundedButtonHeight.MEDIUM, borderRadius: 12, borderWidth: 2, paddingHorizontal: 16 },
    fixedWidthPadding: 14,
    title: FontStyle.TITLE_TINY,
  },
  large: {
    body: { height: RoundedButtonHeight.LARGE, borderRadius: 16, borderWidth: 3, paddingHorizontal: 20 },
    fixedWidthPadding: 17,
    title: FontStyle.TITLE_SMALL,
  },
};

/** Without a `title` of its own, a scheme writes white on the fill and in the border's colour inside an outline. */
const SCHEMES: Record<ButtonColors, { border: string; fill?: string; title?: string }> = {
  BLUE: { border: Color.BUTTON_BLUE_TEXT_COLOR },
  GREY: { border: Color.BUTTON_GRAY, title: Color.BUTTON_BLUE_TEXT_COLOR },
  RED: { border: Color.TRASH_BIN },
  GREEN: { border: Color.ACTION_PLATE_TOP_GREEN },
  ORANGE: { border: Color.ALERT_ORANGE },
  WHITE: { border: Color.WHITE, fill: Color.TRANSPARENT },
  INVERSED_RED: { border: Color.BUTTON_GRAY, title: Color.TRASH_BIN },
  BRIGHT_BLUE: { border: Color.BRIGHT_BLUE, title: Color.BUTTON_BLUE_TEXT_COLOR },
};

export type RoundedButtonProps = {
  title: string;
  onPress?: () => void;
  size?: RoundedButtonSize;
  buttonColor?: ButtonColors;
  /** An outline in place of the fill. */
  inversed?: boolean;
  disabled?: boolean;
  /**
   * Replaces the side padding with the tighter `fixedWidthPadding`: a medium button of 100 keeps
   * 100 - 2 * 2 - 2 * 14 = 68 for its content. Zero counts as no width.
   */
  width?: number;
  withShadow?: boolean;
  leftIcon?: ImageSourcePropType | null;
  rightIcon?: ImageSourcePropType | null;
  /** Drawn only when there is no `rightIcon`. */
  rightSvg?: ReactNode;
  iconStyle?: StyleProp<ViewStyle>;
  /** The body keeps its own width instead of stretching across the touch area. */
  variablePadding?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * `variablePadding` is applied after this, so its `alignItems` wins over one given here.
   */
  touchableContainerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
  testID?: string;
};

/** The button of popups, editors and settings pages. */
export function RoundedButton({
  title,
  onPress,
  size = RoundedButtonSize.MEDIUM,
  buttonColor = ButtonColors.BLUE,
  inversed = false,
  disabled = false,
  width,
  withShadow = false,
  leftIcon,
  rightIcon,
  rightSvg,
  iconStyle,
  variablePadding = false,
  containerStyle,
  touchableContainerStyle,
  textStyle,
  allowFontScaling = false,
  testID = 'Buttons.RoundedButton.RoundButton',
}: RoundedButtonProps) {
  const measures = SIZES[size];
  // The defaults build on each other, so `border` must be read first. BLUE has only a border: its
  // fill becomes the same blue with a white title, or, when inversed, the title turns blue on a
  // transparent ground. GREY names its title colour and keeps it either way. WHITE looks the same
  // inversed or not, as its fill is already transparent.
  const { border, fill = border, title: titleColor = inversed ? border : Color.WHITE } = SCHEMES[buttonColor];

  return (
    <Touchable
      label={title}
      testID={testID}
      onPress={onPress}
      disabled={disabled}
      style={[touchableContainerStyle, variablePadding && styles.ownWidth]}
    >
      <View
        style={[
          CENTRED_ROW,
          { borderColor: border, backgroundColor: inversed ? Color.TRANSPARENT : fill },
          measures.body,
          width ? { width, paddingHorizontal: measures.fixedWidthPadding } : null,
          variablePadding && styles.withinArea,
          withShadow && styles.shadow,
          containerStyle,
          disabled && DISABLED,
        ]}
      >
        {leftIcon ? <IconBox source={leftIcon} style={iconStyle} /> : null}
        <FittedText
          allowFontScaling={allowFontScaling}
          style={[
            measures.title,
            { color: titleColor },
            leftIcon ? styles.afterIcon : null,
            rightIcon ? styles.beforeIcon : null,
            textStyle,
          ]}
        >
          {title}
        </FittedText>
        {rightIcon ? <IconBox source={rightIcon} style={iconStyle} /> : rightSvg}
      </View>
    </Touchable>
  );
}

/**
 * Goes on the title, and only beside an image icon; a `rightSvg` has to bring its own distance.
 * `textStyle` comes later and can override it.
 */
const ICON_GAP = 8;

const styles = StyleSheet.create({
  ownWidth: { alignItems: 'center' },
  withinArea: { maxWidth: '100%' },
  shadow: shadow(8, 0.5, 12, 12),
  afterIcon: { paddingLeft: ICON_GAP },
  beforeIcon: { paddingRight: ICON_GAP },
});
