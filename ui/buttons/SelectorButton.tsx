import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { isWeb } from '@/core/config';
import { FittedText } from '@/ui/components/FittedText';
import { Triangle } from '@/ui/icons/drawings/brand';
import { CENTRED_ROW, Color, FontStyle, Padding } from '@/ui/tokens';
import { IconBox } from './parts/IconBox';
import { type SelectorIcon, selectorIconSource } from './parts/selectorIcon';
import { Touchable } from './touchables/Touchable';

export const SelectorButtonSize = { MEDIUM: 'medium', LARGE: 'large' } as const;
export type SelectorButtonSize = (typeof SelectorButtonSize)[keyof typeof SelectorButtonSize];

export const SelectorButtonHeight = { medium: 36, large: 48 } as const;

export type SelectorButtonProps = {
  title: string;
  /** Without it the pill only shows, as the title of a tab. */
  onPress?: () => void;
  /** Left out for a button that only acts, and is never on or off. */
  active?: boolean;
  icon?: SelectorIcon | null;
  richIcon?: boolean;
  size?: SelectorButtonSize;
  hasTriangle?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  touchableContainerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** The pill of tab rows, filters and quick actions. Its colours invert while it is active. */
export const SelectorButton = memo(function SelectorButton({
  title,
  onPress,
  active,
  icon,
  richIcon = false,
  size = SelectorButtonSize.MEDIUM,
  hasTriangle = false,
  containerStyle,
  touchableContainerStyle,
  textStyle,
  testID = 'SelectorButton',
}: SelectorButtonProps) {
  // Built afresh, so that no image of the last state is left; the touch area stays, and with it the focus.
  const pill = (
    <View
      key={`${active} ${title}`}
      style={[styles.body, styles[size], active && styles.active, containerStyle]}
    >
      {icon ? <IconBox source={selectorIconSource(icon, { active: Boolean(active), richIcon })} /> : null}
      <FittedText
        style={[styles.title, active && styles.activeTitle, !icon && styles[`${size}LoneTitle`], textStyle]}
      >
        {title}
      </FittedText>
      {hasTriangle && (
        <View style={styles.triangle}>
          <Triangle color={Color.BLACK(100)} />
        </View>
      )}
    </View>
  );
  if (!onPress) return <View style={touchableContainerStyle}>{pill}</View>;

  return (
    <Touchable
      label={title}
      testID={testID}
      onPress={onPress}
      // A browser knows no selected button, and the phone no pressed one.
      {...{ [isWeb ? 'aria-pressed' : 'aria-selected']: active }}
      style={touchableContainerStyle}
    >
      {pill}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  body: {
    ...CENTRED_ROW,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    paddingLeft: Padding.MEDIUM,
    paddingRight: 2 * Padding.SMALL,
  },
  medium: { height: SelectorButtonHeight.medium, borderRadius: 12 },
  large: { height: SelectorButtonHeight.large, borderRadius: 16 },
  active: { backgroundColor: Color.BUTTON_BLUE_TEXT_COLOR },
  title: {
    ...FontStyle.TITLE_TINY,
    color: Color.BLACK(100),
    textAlign: 'center',
    paddingLeft: Padding.SMALL,
  },
  activeTitle: { color: Color.WHITE },
  mediumLoneTitle: { paddingLeft: Padding.TINY },
  largeLoneTitle: { paddingLeft: Padding.SMALL },
  triangle: { marginLeft: Padding.TINY + Padding.MINIMAL },
});
