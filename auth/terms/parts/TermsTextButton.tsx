/*
 * Draws its title as a tappable link. The same string is the visible text and the label for a
 * screen reader, and the hit slop widens the target beyond the small letters.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { FittedText } from '@/ui/components/FittedText';
import { withLightHapticTouchPress } from '@/ui/device/haptics';
import { Color, FontStyle, TOUCHABLE_HIT_SLOP } from '@/ui/tokens';

/**
 * Compared one by one by memo: a new onPress function counts as a change, even if it does the
 * same.
 */
type Props = { title: string; onPress: () => void; testID?: string };

/** A link inside the sentence of acceptance. */
export const TermsTextButton = memo(function TermsTextButton({
  title,
  onPress,
  testID = 'TermsTextButton',
}: Props) {
  return (
    <Touchable
      guarded
      role="link"
      label={title}
      testID={testID}
      feedback="ripple"
      hitSlop={TOUCHABLE_HIT_SLOP}
      onPress={withLightHapticTouchPress(onPress)}
    >
      <FittedText style={styles.title}>{title}</FittedText>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  title: { ...FontStyle.TEXT_SMALL, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
});
