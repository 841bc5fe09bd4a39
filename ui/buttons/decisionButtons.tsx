/*
 * Draws the buttons that answer a question with yes or no, either large and separate or small and
 * side by side. The pair is built from the two large buttons: it passes them compact styles that
 * override size, margin and colour, so a change to a large style reaches the pair wherever the
 * compact ones don't replace it. Presses go through `Touchable`, and the callbacks decide what
 * happens next.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { Blur } from '@/ui/components/Blur';
import { FittedText } from '@/ui/components/FittedText';
import { HapticFeedback, withHaptic } from '@/ui/device/haptics';
import { CENTRED, Color, FontStyle, Padding, shadow, Typography } from '@/ui/tokens';
import { Touchable } from './touchables/Touchable';

/**
 * The height of both large buttons, the accepting one included.
 */
const DECLINE_BUTTON_HEIGHT = 56;
export const BUTTON_HEIGHT = 34;

/**
 * Worked out once, when the module loads, so a later change of the frame doesn't reach it. In a
 * row as wide as the frame, the side margins of `pair` take two medium paddings; one medium and
 * two small ones are left as the gap between the buttons.
 */
const PAIR_WIDTH = upright(getFrame()).width - 2 * Padding.SMALL - 3 * Padding.MEDIUM;
/**
 * The two shares must add up to 1, or the gap changes: a pair width of 300 gives 180 for green and
 * 120 for red.
 */
const GREEN_BUTTON_WIDTH = 0.6 * PAIR_WIDTH;
const RED_BUTTON_WIDTH = 0.4 * PAIR_WIDTH;

type AcceptProps = {
  title: string;
  onPress: () => void;
  /**
   * Stops presses and dims the title; the green stays as it is. A colour in `titleStyle` wins over
   * the dimming.
   */
  disabled?: boolean;
  withHapticTouch?: boolean;
  withShadow?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** The large green yes. Two quick presses count as one. */
export function AcceptButton({
  title,
  onPress,
  disabled = false,
  withHapticTouch = true,
  withShadow = true,
  style,
  titleStyle,
  testID = 'AcceptButton',
}: AcceptProps) {
  // Runs behind the guard of `Touchable`, so a press that is ignored as a repeat doesn't vibrate
  // either. The vibration comes before the callback.
  const press = () => {
    if (withHapticTouch) HapticFeedback.trigger('impactLight');
    onPress();
  };

  return (
    <Touchable
      guarded
      label={title}
      testID={testID}
      disabled={disabled}
      onPress={press}
      style={[styles.large, styles.accept, withShadow && styles.shadow, style]}
    >
      <FittedText style={[styles.acceptTitle, disabled && styles.disabledTitle, titleStyle]}>
        {title}
      </FittedText>
    </Touchable>
  );
}

type DeclineProps = {
  title: string;
  onPress: () => void;
  blurred?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Not for the blurred form. */
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** The large no. */
export function DeclineButton({
  title,
  onPress,
  blurred = true,
  containerStyle,
  textStyle,
  testID = 'DeclineButton',
}: DeclineProps) {
  // The glass fills the button, and its text follows the blur so as to be painted over it.
  return (
    <Touchable
      label={title}
      testID={testID}
      onPress={onPress}
      style={[styles.large, styles.decline, containerStyle]}
    >
      {blurred ? (
        <View style={styles.glass}>
          <Blur tint="dark" strength={10} />
          <Text allowFontScaling={false} style={Typography.DECLINE_TEXT}>
            {title}
          </Text>
        </View>
      ) : (
        <FittedText style={[Typography.DECLINE_TEXT, textStyle]}>{title}</FittedText>
      )}
    </Touchable>
  );
}

/**
 * `memo` compares these by identity, so a callback or style created inline draws the pair again
 * each time its parent renders.
 */
type PairProps = {
  declineTitle: string;
  acceptTitle: string;
  onDismiss: () => void;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  declineStyle?: StyleProp<ViewStyle>;
  declineText?: StyleProp<TextStyle>;
};

/** No and yes side by side, below a pion or a tile. */
export const HorizontalButtons = memo(function HorizontalButtons({
  declineTitle,
  acceptTitle,
  onDismiss,
  onPress,
  containerStyle,
  declineStyle,
  declineText,
}: PairProps) {
  // The plain form of the decline button is needed here, as only that one takes `textStyle`. Each
  // compact style comes after the large one: 279 by 56 becomes a share of the pair's width by 34,
  // and the bottom margin goes to 0.
  return (
    <View style={[styles.pair, containerStyle]}>
      <DeclineButton
        blurred={false}
        title={declineTitle}
        onPress={withHaptic('impactHeavy', onDismiss)}
        containerStyle={[styles.compact, styles.compactDecline, declineStyle]}
        textStyle={[styles.compactTitle, declineText]}
      />
      <AcceptButton
        withShadow={false}
        title={acceptTitle}
        onPress={withHaptic('impactHeavy', onPress)}
        style={[styles.compact, styles.compactAccept]}
        titleStyle={styles.compactTitle}
      />
    </View>
  );
});

/** A quieter look for `HorizontalButtons`, to be handed back to it. */
export const buttonsStyle = StyleSheet.create({
  buttonsContainer: { marginTop: 2 * Padding.SMALL, marginBottom: 2 * Padding.SMALL, marginHorizontal: 0 },
  declineContainer: { backgroundColor: Color.BLACK(7) },
  declineText: { color: Color.DEFAULT_BUTTON_TEXT_COLOR },
});

/**
 * Shared by the large buttons and the glass inside, so that the clipped blur follows the button's
 * corners.
 */
const LARGE_RADIUS = 18;

const styles = StyleSheet.create({
  large: {
    ...CENTRED,
    alignSelf: 'center',
    width: 279,
    height: DECLINE_BUTTON_HEIGHT,
    borderRadius: LARGE_RADIUS,
  },
  accept: { backgroundColor: Color.ACTION_PLATE_TOP_GREEN, marginBottom: 3 * Padding.SMALL },
  shadow: shadow(16, 0.3, 32, 32),
  acceptTitle: { ...Typography.ACCEPT_TEXT, paddingHorizontal: Padding.SMALL },
  disabledTitle: { color: Color.WHITE_50 },
  decline: { marginBottom: 7 * Padding.SMALL },
  glass: { ...StyleSheet.absoluteFill, ...CENTRED, borderRadius: LARGE_RADIUS, overflow: 'hidden' },
  pair: {
    flexGrow: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 2 * Padding.SMALL,
    marginBottom: Padding.MEDIUM,
    marginHorizontal: Padding.MEDIUM,
  },
  compact: { height: BUTTON_HEIGHT, borderRadius: 6.8, marginBottom: 0 },
  compactDecline: { width: RED_BUTTON_WIDTH, backgroundColor: Color.PDF_PION_SUGGESTION },
  compactAccept: { width: GREEN_BUTTON_WIDTH },
  compactTitle: { ...FontStyle.CARD_TAG_FAT, color: Color.WHITE },
});
