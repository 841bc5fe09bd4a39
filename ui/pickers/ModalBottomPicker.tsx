import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { useMenu } from '@/ui/layers/menus';
import { Buttons } from '@/ui/overlays/overlayShell/Buttons';
import { Color, Padding } from '@/ui/tokens';
import { BottomPicker, type BottomPickerProps } from './BottomPicker';

const BUTTONS_BOTTOM = 16;
/** What scrolls under the buttons fades out, so that it is not read through them. */
const FADE_COLORS = [Color.TRANSPARENT_GRADIENT, Color.WHITE, Color.WHITE] as const;
const FADE_STOPS = [0, 0.3, 1] as const;
const nothing = () => undefined;

type Props = Omit<BottomPickerProps, 'inboxMode'> & {
  visible: boolean;
  /** Back was pressed. The sheet does not slide. */
  onRequestClose: () => void;
  /** Cancel and Done over the bottom of the sheet. They close nothing by themselves. */
  withButtons?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  inboxPickerClose?: () => void;
  acceptSelectedInboxPions?: () => void;
};

/** A `BottomPicker` over the whole screen. Its owner sets `visible`, and on the next tick scrolls it in by its `ref`. */
export function ModalBottomPicker({
  visible,
  onClose,
  onRequestClose,
  withButtons = false,
  buttonStyle,
  inboxPickerClose = nothing,
  acceptSelectedInboxPions = nothing,
  children,
  ...sheet
}: Props) {
  useMenu(visible, onRequestClose);
  const paddingBottom = BUTTONS_BOTTOM + useSystemBar();

  // Back may have hidden the sheet while it slid out, and an owner that toggles would show it again.
  const closeIfShown = useLatest(() => visible && onClose?.());

  return (
    <ModalLayer visible={visible} label={t('pion.options')} onRequestClose={onRequestClose}>
      <BottomPicker {...sheet} onClose={closeIfShown}>
        {children}
        {withButtons && <View style={styles.roomForButtons} />}
      </BottomPicker>
      {withButtons && (
        <View style={[styles.buttons, { paddingBottom }]}>
          <LinearGradient colors={FADE_COLORS} locations={FADE_STOPS} style={styles.fade} />
          <Buttons
            leftButtonText={t('inboxAddInfoPicker.cancel')}
            onLeftButtonPress={inboxPickerClose}
            rightButtonText={t('inboxAddInfoPicker.done')}
            onRightButtonPress={acceptSelectedInboxPions}
            containerStyle={buttonStyle}
          />
        </View>
      )}
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  roomForButtons: { height: 94 },
  buttons: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 3 * Padding.SMALL,
    pointerEvents: 'box-none',
  },
  fade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
