/*
 * Lays out up to three actions at the foot of a page, above the bottom safe area. The handlers
 * decide what is drawn, while titles, test ids and the other properties only shape a button that
 * is already there. The two large ones are `ActionButton`s and the link is a `TextButton`.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { Color } from '@/ui/tokens';
import { authStyles, BOTTOM_BUTTON_HEIGHT, BUTTONS_MARGIN, HORIZONTAL_PADDINGS } from './styles';
import { TextButton } from './TextButton';

export const TEXT_BTN_COLOR_TYPES = { LIGHT: 'Light', DARK: 'Dark' } as const;

type Props = {
  blueBtnTitle?: string;
  /**
   * A handler without a `blueBtnTitle` still draws the button, with an empty title.
   */
  onPressBlueBtn?: () => void;
  blueBtnTestId?: string;
  blueBtnDisabled?: boolean;
  /**
   * Drawn after the filled button as its sibling, not inside it, and therefore absent when there
   * is no `onPressBlueBtn`.
   */
  blueBtnIcon?: ReactNode;
  whiteBtnTitle?: string;
  onPressWhiteBtn?: () => void;
  whiteBtnTestId?: string;
  textBtnTitle?: string;
  onPressTextBtn?: () => void;
  /**
   * `DARK`, the default, adds the `authStyles.cancel` style to the link. `LIGHT` adds nothing,
   * which leaves the white title that `TextButton` has of its own.
   */
  textBtnType?: (typeof TEXT_BTN_COLOR_TYPES)[keyof typeof TEXT_BTN_COLOR_TYPES];
  textBtnTestId?: string;
  /** A spinner on the white button. */
  loading?: boolean;
};

/** The foot of a step: a filled button, a white one and a link, each there when it has a handler. */
export const BottomButtons = memo(function BottomButtons({
  blueBtnTitle = '',
  onPressBlueBtn,
  blueBtnTestId = 'BlueBtn',
  blueBtnDisabled = false,
  blueBtnIcon,
  whiteBtnTitle = '',
  onPressWhiteBtn,
  whiteBtnTestId = 'WhiteBtn',
  textBtnTitle = '',
  onPressTextBtn,
  textBtnType = TEXT_BTN_COLOR_TYPES.DARK,
  textBtnTestId,
  loading = false,
}: Props) {
  // The gap under the filled button depends on `onPressWhiteBtn`, so a filled button alone carries
  // no margin. The container of the link is drawn even without a link, which keeps whatever room
  // its style takes up.
  return (
    <SafeAreaView edges={['bottom']} style={styles.column}>
      {onPressBlueBtn && (
        <>
          <ActionButton
            type={ACTION_BUTTON_TYPES.FILLED}
            size={ACTION_BUTTON_SIZE.LARGE}
            title={blueBtnTitle}
            onPress={onPressBlueBtn}
            disabled={blueBtnDisabled}
            testID={blueBtnTestId}
            containerStyle={styles.blue}
            touchableContainerStyle={onPressWhiteBtn && styles.aboveWhite}
          />
          {blueBtnIcon}
        </>
      )}
      {onPressWhiteBtn && (
        <ActionButton
          type={ACTION_BUTTON_TYPES.CANCEL}
          size={ACTION_BUTTON_SIZE.LARGE}
          title={whiteBtnTitle}
          onPress={onPressWhiteBtn}
          loading={loading}
          testID={whiteBtnTestId}
          containerStyle={styles.white}
        />
      )}
      <View style={authStyles.bottomContainer}>
        {onPressTextBtn && (
          <TextButton
            title={textBtnTitle}
            onPress={onPressTextBtn}
            testID={textBtnTestId}
            titleStyle={textBtnType === TEXT_BTN_COLOR_TYPES.DARK && authStyles.cancel}
          />
        )}
      </View>
    </SafeAreaView>
  );
});

const styles = StyleSheet.create({
  column: { width: '100%', paddingHorizontal: HORIZONTAL_PADDINGS },
  blue: { height: BOTTOM_BUTTON_HEIGHT, paddingVertical: 0 },
  aboveWhite: { marginBottom: BUTTONS_MARGIN },
  white: { backgroundColor: Color.WHITE },
});
