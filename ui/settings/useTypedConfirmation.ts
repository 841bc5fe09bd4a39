import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { afterInteractions } from '@/core/afterInteractions';
import { HapticFeedback } from '@/ui/device/haptics';
import { Color } from '@/ui/tokens';

/**
 * For deleting what cannot be brought back: a `SettingsModal` in which the `word` must be typed, in any letter case,
 * before `onConfirm` is called. Spread `dialog` over it.
 */
export function useTypedConfirmation(word: string, onConfirm: () => void) {
  const [state, setState] = useState<'hidden' | 'asking' | 'warning'>('hidden');
  const typed = useRef('');

  const ask = () => {
    HapticFeedback.trigger('impactHeavy');
    typed.current = '';
    setState('asking');
  };
  const hide = () => setState('hidden');
  const confirm = () => {
    if (typed.current.toLowerCase() !== word.toLowerCase()) return setState('warning');
    hide();
    afterInteractions(onConfirm);
  };

  const dialog = {
    visible: state !== 'hidden',
    inputEnable: true,
    inputStyle: state === 'warning' && styles.warning,
    onChangeText: (text: string) => {
      typed.current = text;
    },
    onFocus: () => setState('asking'),
    rightButtonStyle: styles.destructive,
    onRightButtonPress: confirm,
  };
  return { ask, hide, dialog };
}

const styles = StyleSheet.create({
  warning: { borderWidth: 1, borderColor: Color.RED },
  destructive: { color: Color.RED },
});
