import { useEffect, useEffectEvent } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isIOS } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { Buttons } from '@/ui/components/overlayShell/Buttons';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { BottomPicker, type BottomPickerProps } from './BottomPicker';

const BUTTONS_BOTTOM = 16;
const nothing = () => undefined;

type Props = Omit<BottomPickerProps, 'inboxMode'> & {
  visible: boolean;
  /** Back was pressed. The sheet does not slide. */
  onRequestClose: () => void;
  /** On iOS only: the sheet is gone. */
  onDismiss?: () => void;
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
  onDismiss,
  withButtons = false,
  buttonStyle,
  inboxPickerClose = nothing,
  acceptSelectedInboxPions = nothing,
  children,
  ...sheet
}: Props) {
  const bottom = BUTTONS_BOTTOM + useSystemBar();

  // Back may have hidden the sheet while it slid out, and an owner that toggles would show it again.
  const closeIfShown = useLatest(() => visible && onClose?.());
  const dismissed = useEffectEvent(() => onDismiss?.());
  useEffect(() => (visible && isIOS ? () => dismissed() : undefined), [visible]);

  return (
    <ModalLayer visible={visible} onRequestClose={onRequestClose}>
      <BottomPicker {...sheet} onClose={closeIfShown}>
        {children}
        {withButtons && <View style={styles.roomForButtons} />}
      </BottomPicker>
      {withButtons && (
        <View style={[styles.buttons, { bottom }]}>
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
  buttons: { position: 'absolute', left: 0, right: 0 },
});
