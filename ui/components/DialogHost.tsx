import { useState, useSyncExternalStore } from 'react';
import { KeyboardAvoidingView, Modal, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import {
  closeDialog,
  currentDialog,
  type DialogButton,
  type OpenDialog,
  subscribeToDialogs,
} from '@/core/alerts/dialog';
import { useBackButton } from '@/core/navigation/useBackButton';
import { Color, FontFamily, FontStyle } from '@/ui/tokens';
import { Touchable } from './touchables/Touchable';

/** Longer texts than this need a line of their own. */
const SHORT_TEXT = 14;

const fitSideBySide = (buttons: DialogButton[]) =>
  buttons.length === 2 && buttons.every(({ text = '' }) => text.length <= SHORT_TEXT);

function DialogView({ dialog, hidden }: { dialog: OpenDialog; hidden: boolean }) {
  const { title, message, buttons, list, input, onDismiss } = dialog;
  const [text, setText] = useState(input ?? '');
  const answer = (call?: DialogButton['onPress']) => closeDialog(dialog, call, text);
  const dismiss = () => onDismiss && answer(onDismiss);
  const sideBySide = !list && fitSideBySide(buttons);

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
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        {/* Not a button: the keyboard and screen readers leave by a button or the back key. */}
        <View
          style={[StyleSheet.absoluteFill, styles.shade]}
          onStartShouldSetResponder={() => true}
          onResponderRelease={dismiss}
        />
        <View style={styles.card} role="alertdialog" aria-label={title || message} aria-modal>
          <ScrollView
            contentContainerStyle={styles.texts}
            style={styles.scroll}
            keyboardShouldPersistTaps="handled"
          >
            {title ? (
              <Text role="heading" style={[styles.title, list && styles.listText]}>
                {title}
              </Text>
            ) : null}
            {message ? <Text style={styles.message}>{message}</Text> : null}
            {input !== undefined && (
              <TextInput
                autoFocus
                selectTextOnFocus
                aria-label={title || message}
                style={styles.input}
                value={text}
                onChangeText={setText}
                returnKeyType="done"
                onSubmitEditing={() => answer(buttons.at(-1)?.onPress)}
              />
            )}
          </ScrollView>
          <ScrollView style={styles.scroll} contentContainerStyle={sideBySide && styles.row}>
            {buttons.map((button, index) => (
              <Touchable
                // Two buttons may have the same text, and none ever moves.
                // biome-ignore lint/suspicious/noArrayIndexKey: the buttons of an open dialog do not change
                key={index}
                style={[
                  styles.button,
                  sideBySide && styles.half,
                  sideBySide && index > 0 && styles.secondHalf,
                ]}
                onPress={() => answer(button.onPress)}
              >
                <Text
                  style={[
                    styles.buttonText,
                    list && [styles.listText, styles.listOption],
                    button.style === 'destructive' && styles.destructive,
                    button.style === 'cancel' && styles.cancel,
                  ]}
                >
                  {button.text}
                </Text>
              </Touchable>
            ))}
          </ScrollView>
        </View>
      </KeyboardAvoidingView>
    </Modal>
  );
}

/**
 * Draws the app's own dialogs. They stand in for the system's alerts and, like those, lie in a window of their own
 * over every layer. It stands once in each root of the app. While `hidden`, a dialog waits with what was typed in it.
 */
export function DialogHost({ hidden = false }: { hidden?: boolean }) {
  const dialog = useSyncExternalStore(subscribeToDialogs, currentDialog, currentDialog);
  return dialog ? <DialogView key={dialog.id} dialog={dialog} hidden={hidden} /> : null;
}

const SPACE = 24;

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACE },
  shade: { backgroundColor: Color.BLACK_40 },
  card: {
    width: '100%',
    maxWidth: 320,
    maxHeight: '100%',
    borderRadius: 16,
    backgroundColor: Color.WHITE,
    overflow: 'hidden',
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  texts: { padding: SPACE, paddingBottom: 20, gap: 8 },
  title: { ...FontStyle.TITLE_SMALL, textAlign: 'center' },
  message: { ...FontStyle.TEXT_NORMAL, lineHeight: 20, color: Color.GRAY_5, textAlign: 'center' },
  input: {
    marginTop: 8,
    borderWidth: 1,
    borderColor: Color.LIGHT_GREY,
    borderRadius: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    ...FontStyle.TEXT_BIG,
  },
  row: { flexDirection: 'row' },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: SPACE,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderColor: Color.BLACK_10,
    // The card's corners would cut a focus ring at the edge.
    outlineOffset: -6,
  },
  half: { flex: 1, paddingHorizontal: 8 },
  secondHalf: { borderLeftWidth: 1 },
  buttonText: { ...FontStyle.TITLE_SMALL, textAlign: 'center', color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  cancel: { fontFamily: FontFamily.SF_PRO_TEXT_REGULAR },
  destructive: { color: Color.TRASH_BIN },
  listText: { textAlign: 'left' },
  listOption: { fontFamily: FontFamily.SF_PRO_TEXT_REGULAR, color: Color.GREY },
});
