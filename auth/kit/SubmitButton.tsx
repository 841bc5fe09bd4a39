/*
 * Draws a form's send button as a small filled `ActionButton`, with a spinner for its icon while
 * `busy` is set.
 */
import { memo } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { authStyles } from './styles';

type Props = {
  text: string;
  onPress: () => void;
  /** Shows that the server has been asked. The button can still be pressed. */
  busy?: boolean;
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/**
 * Handed over as a component, not as an element. Defined outside `SubmitButton`, it stays the same
 * component from render to render, so React has no cause to mount it anew.
 */
const Spinner = () => (
  <ActivityIndicator
    aria-label={t('controls.loading')}
    size="small"
    color={Color.WHITE}
    style={styles.spinner}
  />
);

/** The small filled button that sends a form. */
export const SubmitButton = memo(function SubmitButton({
  text,
  onPress,
  busy = false,
  testID = 'AuthSubmitButton',
  containerStyle,
}: Props) {
  // Later styles win: the corner radius in `styles.button` goes over `confirmInputButton`, and the
  // caller's `containerStyle` goes over both.
  return (
    <ActionButton
      type={ACTION_BUTTON_TYPES.FILLED}
      size={ACTION_BUTTON_SIZE.SMALL}
      title={text}
      onPress={onPress}
      icon={busy ? Spinner : null}
      testID={testID}
      containerStyle={[authStyles.confirmInputButton, styles.button, containerStyle]}
      textStyle={styles.text}
    />
  );
});

const styles = StyleSheet.create({
  button: { borderRadius: isVorlaApp ? 6 : 17 },
  text: { ...FontStyle.CARD_TAG_FAT, color: Color.WHITE },
  spinner: { marginLeft: Padding.SMALL },
});
