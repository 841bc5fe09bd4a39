import { useEffect, useRef, useState } from 'react';
import { KeyboardAvoidingView, Modal, StyleSheet, TextInput, type View } from 'react-native';
import { closeDialog, type DialogButton, type OpenDialog, useCurrentDialog } from '@/core/alerts/dialog';
import { isWeb } from '@/core/config';
import { useBackButton } from '@/core/navigation/useBackButton';
import { pauseTyping } from '@/platform/input/keyboard';
import { useHandingBack } from '@/ui/forms/useHandingBack';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { useIsCovered } from '@/ui/layers/layers';
import { useIsInFront } from '@/ui/layers/roots';
import { Color, FontStyle } from '@/ui/tokens';
import { DialogCard } from './DialogCard';

function DialogView({ dialog, hidden }: { dialog: OpenDialog; hidden: boolean }) {
  const { title, message, buttons, list, input, savesUnasked, onDismiss } = dialog;
  const [text, setText] = useState(input ?? '');
  const card = useRef<View>(null);
  const field = useRef<TextInput>(null);
  useEffect(() => {
    if (hidden) return;
    const resume = pauseTyping(card.current);
    // In a browser the dialog before this one has taken the focus away as it closed.
    if (isWeb) field.current?.focus();
    return resume;
  }, [hidden]);
  const answer = (call?: DialogButton['onPress']) => closeDialog(dialog, call, text);
  const dismiss = () => onDismiss && answer(onDismiss);
  const confirm = () => answer(buttons.at(-1)?.onPress);
  useHandingBack(confirm, Boolean(savesUnasked) && text !== input);
  const { height } = useKeyboard();

  // A phone tells the dialog's window of Back. A browser does not, and the screen below would get the press.
  const handleBack = () => {
    dismiss();
    return true;
  };
  useBackButton(handleBack, { enabled: !hidden, height: Number.MAX_SAFE_INTEGER });

  if (hidden) return null;
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      aria-label={title || message}
      onRequestClose={dismiss}
    >
      {/* On the phone it makes way by itself. */}
      <KeyboardAvoidingView behavior="padding" style={[styles.screen, isWeb && { paddingBottom: height }]}>
        <DialogCard
          ref={card}
          title={title}
          message={message}
          list={list}
          buttons={buttons.map((button) => ({ ...button, onPress: () => answer(button.onPress) }))}
          onPressOutside={dismiss}
        >
          {input !== undefined && (
            <TextInput
              ref={field}
              autoFocus
              selectTextOnFocus
              aria-label={title || message}
              style={styles.input}
              value={text}
              onChangeText={setText}
              returnKeyType="done"
              onSubmitEditing={confirm}
            />
          )}
        </DialogCard>
      </KeyboardAvoidingView>
    </Modal>
  );
}

/**
 * Draws the app's own dialogs. They stand in for the system's alerts and, like those, lie in a window of their own
 * over every layer. It stands once in each root of the app, and the one in front shows them. While `hidden`, a dialog
 * waits with what was typed in it.
 */
export function DialogHost({ hidden = false }: { hidden?: boolean }) {
  const dialog = useCurrentDialog(useIsCovered());
  const isInFront = useIsInFront();
  return dialog && isInFront ? <DialogView key={dialog.id} dialog={dialog} hidden={hidden} /> : null;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  input: {
    marginTop: 8,
    borderWidth: 1,
    borderColor: Color.LIGHT_GREY,
    borderRadius: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    ...FontStyle.TEXT_BIG,
  },
});
