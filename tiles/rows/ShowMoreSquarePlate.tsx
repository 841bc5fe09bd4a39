/*
 * Draws the last tile of a row, a button in the size of its neighbours that asks for more. It
 * keeps no state: the caller counts what is shown, passes that as the second line if it wants one,
 * and adds the tiles on a press.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { FittedText } from '@/ui/components/FittedText';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import { tileRing } from '../frame/measures';

type Props = {
  onPress: () => void;
  size: number;
  /** A second line. */
  bottomText?: string;
  /**
   * Goes on the outer view, so the margins of a row's tiles lie outside the part that can be
   * pressed.
   */
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Ends a row that has more tiles than it shows. */
export function ShowMoreSquarePlate({
  onPress,
  size,
  bottomText = '',
  containerStyle,
  testID = 'ShowMoreSquarePlate',
}: Props) {
  return (
    <View style={containerStyle}>
      <AnimatedPion
        role="button"
        onPress={onPress}
        shadowStyle={null}
        touchableStyle={tileRing}
        testID={testID}
      >
        <View style={[styles.square, getGenericPlateStyle(size)]}>
          <View style={bottomText ? styles.lowered : null}>
            <Text allowFontScaling={false} style={styles.text}>
              {t('quickStartScreen.showMore')}
            </Text>
            {bottomText ? <FittedText style={[styles.text, styles.second]}>{bottomText}</FittedText> : null}
          </View>
        </View>
      </AnimatedPion>
    </View>
  );
}

/**
 * The margin of lowered equals what the second line adds below. If the line height were 16 and the
 * padding 8, the block would be 24 + 16 + 24 = 64 high and its middle, 32, would be the middle of
 * the first line.
 */
const styles = StyleSheet.create({
  square: {
    ...ShadowStyles.SHADOW_4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
  // So that the first line stays in the middle of the square.
  lowered: { marginTop: FontStyle.TEXT_SMALL.lineHeight + Padding.SMALL },
  text: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(60), textAlign: 'center' },
  second: { marginTop: Padding.SMALL },
});
