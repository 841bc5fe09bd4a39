/*
 * Draws an error dialog from its props alone. It keeps no state and does not close itself: whoever
 * shows it must take it away in `submitAction` or `alterAction`.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { THEME, VorlaLogoTitle } from '@/ui/components/VorlaLogoTitle';

type Props = {
  submitAction?: () => void;
  /** Leads to support. Without it there is no such button. */
  alterAction?: () => void;
  /**
   * An empty string counts as missing, here and for `message`: `||` falls back to the translated
   * text.
   */
  caption?: string;
  message?: string;
};

const doNothing = () => {};

/** Says over the whole screen that something went wrong, and offers a way on and a way to support. */
export const AppErrorOverlay = memo(function AppErrorOverlay({
  submitAction = doNothing,
  alterAction,
  caption,
  message,
}: Props) {
  return (
    <View style={styles.screen} role="alertdialog" aria-modal>
      <VorlaLogoTitle
        theme={THEME.DARK}
        title={caption || t('appError.unexpectedCaption')}
        testID="ErrorOverlayTitle"
      />
      <Text style={styles.message}>{message || t('appError.unexpectedDescription')}</Text>
      <ActionButton
        title={t('appError.submitActionBtn')}
        size={ACTION_BUTTON_SIZE.LARGE}
        containerStyle={styles.button}
        onPress={submitAction}
      />
      {alterAction && (
        <ActionButton
          title={t('appError.contactActionBtn')}
          type={ACTION_BUTTON_TYPES.FILLED_ALT}
          size={ACTION_BUTTON_SIZE.LARGE}
          containerStyle={styles.button}
          onPress={alterAction}
        />
      )}
    </View>
  );
});

/**
 * Taken off the width for both edges together: where the upright frame is 390 wide, a button is
 * 310 wide and, being centred, stands 40 from each edge. The styles are made once, as the module
 * loads.
 */
const SIDES = 80;

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#F7F7F7' },
  message: { margin: 24, fontSize: 17, lineHeight: 24, color: '#333333', textAlign: 'center' },
  button: { width: upright(getFrame()).width - SIDES, height: 50, marginTop: 8 },
});
