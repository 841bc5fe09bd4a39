/*
 * Draws up to two buttons in a row with a cancel link below, in one of two looks: rounded buttons
 * for the share sheet, or action buttons elsewhere. The handlers decide what appears, while the
 * texts only label it. The component is memoised, so a caller that passes new functions or style
 * objects at each render makes it draw again each time.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** The left button saves and opens, the right one saves to the inbox. */
export const PRESSED_BUTTON_TYPE = { INBOX: 'inbox', SAVE_AND_OPEN: 'saveAndOpen' } as const;
export type PressedButtonType = (typeof PRESSED_BUTTON_TYPE)[keyof typeof PRESSED_BUTTON_TYPE];

/** A button is drawn only when it has something to do. */
export type ButtonsProps = {
  /**
   * Left out, it leaves the button with an empty title; it does not hide the button.
   */
  leftButtonText?: string;
  onLeftButtonPress?: () => void;
  rightButtonText?: string;
  onRightButtonPress?: () => void;
  /** This one is dimmed. */
  pressedButtonType?: PressedButtonType | null;
  onPressCancel?: () => void;
  /**
   * An empty text counts as missing and gives the translated word for cancel.
   */
  cancelText?: string;
  /**
   * Comes after the built-in style, so it wins where both set the same property.
   */
  cancelButtonTextStyle?: StyleProp<TextStyle>;
  /** Added to both buttons. */
  containerStyle?: StyleProp<ViewStyle>;
  isShareModal?: boolean;
};

/** Two actions side by side, and a way out below them. */
export const Buttons = memo(function Buttons({
  leftButtonText = '',
  onLeftButtonPress,
  rightButtonText = '',
  onRightButtonPress,
  pressedButtonType,
  onPressCancel,
  cancelText,
  cancelButtonTextStyle,
  containerStyle,
  isShareModal = false,
}: ButtonsProps) {
  // Called as a function, not used as a component: a component defined during render would be a
  // new type each time, and its buttons would be mounted anew.
  const button = (type: PressedButtonType, title: string, onPress: () => void) => {
    const isLeft = type === PRESSED_BUTTON_TYPE.SAVE_AND_OPEN;
    const common = { title, onPress, textStyle: FontStyle.CARD_TAG_FAT };
    // The dimming comes last, so it overrides an opacity from `containerStyle`. It changes only
    // the look, and the button keeps its `onPress`. With null or undefined neither button is
    // dimmed.
    const body = [containerStyle, type === pressedButtonType && styles.pressed];
    // In the share look the buttons divide the row by `flex`, so a single one fills it. In the
    // plain look the width is fixed, and a single one stays centred at its usual size.
    return isShareModal ? (
      <RoundedButton
        {...common}
        size={RoundedButtonSize.LARGE}
        buttonColor={isLeft ? ButtonColors.GREY : ButtonColors.BLUE}
        touchableContainerStyle={styles.shareButton}
        containerStyle={[styles.shareBody, body]}
      />
    ) : (
      <ActionButton
        {...common}
        type={isLeft ? ACTION_BUTTON_TYPES.CANCEL : ACTION_BUTTON_TYPES.FILLED}
        containerStyle={[styles.plainButton, body]}
      />
    );
  };

  return (
    <View style={styles.block}>
      <View style={[styles.row, isShareModal ? styles.shareRow : styles.plainRow]}>
        {onLeftButtonPress && button(PRESSED_BUTTON_TYPE.SAVE_AND_OPEN, leftButtonText, onLeftButtonPress)}
        {onRightButtonPress && button(PRESSED_BUTTON_TYPE.INBOX, rightButtonText, onRightButtonPress)}
      </View>
      {onPressCancel && (
        <Touchable testID="Buttons.Cancel" onPress={onPressCancel} style={styles.cancel}>
          <Text style={[styles.cancelText, cancelButtonTextStyle]}>{cancelText || t('header.cancel')}</Text>
        </Touchable>
      )}
    </View>
  );
});

/**
 * The plain width is worked out once, when the module loads. Two buttons and the gap between them
 * take the frame's width less 40, so 320 on a frame of 360.
 */
const styles = StyleSheet.create({
  block: { width: '100%' },
  row: { flexDirection: 'row', justifyContent: 'center', marginBottom: 2 * Padding.SMALL },
  shareRow: { marginHorizontal: Padding.MEDIUM },
  shareButton: { flex: 1, marginHorizontal: Padding.MEDIUM },
  // The row gives the width; the usual padding would only squeeze the title on a narrow phone.
  shareBody: { paddingHorizontal: 0 },
  plainRow: { gap: 2 * Padding.SMALL },
  plainButton: { width: (upright(getFrame()).width - 2 * Padding.SMALL - 40) / 2, height: 34 },
  pressed: { opacity: 0.2 },
  cancel: { alignSelf: 'center' },
  cancelText: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(50) },
});
