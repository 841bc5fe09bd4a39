import { type ReactNode, type Ref, useId } from 'react';
import { Pressable, ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import type { DialogButton } from '@/core/alerts/dialog';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CENTRED, Color, FontFamily, FontStyle } from '@/ui/tokens';

/** Longer texts than this need a line of their own. */
const SHORT_TEXT = 14;

type Button = Pick<DialogButton, 'text' | 'style'> & {
  textStyle?: StyleProp<TextStyle>;
  onPress?: () => void;
};

const fitSideBySide = (buttons: Button[]) =>
  buttons.length === 2 && buttons.every(({ text = '' }) => text.length <= SHORT_TEXT);

type Props = {
  title?: string;
  message?: ReactNode;
  buttons: Button[];
  /** The buttons are options to choose from. */
  list?: boolean;
  onPressOutside?: () => void;
  /** Under the texts. */
  children?: ReactNode;
  /** The dialog as a whole, for the focus. */
  ref?: Ref<View>;
};

/** How a dialog looks: a card in the middle of a shade that fills the parent. */
export function DialogCard({ title, message, buttons, list, onPressOutside, children, ref }: Props) {
  const sideBySide = !list && fitSideBySide(buttons);
  const label = title || (typeof message === 'string' ? message : undefined);
  const messageId = useId();
  /** A browser's screen reader then reads the message too. The toolkit's types do not know the property. */
  const description: object = title && message ? { 'aria-describedby': messageId } : {};

  return (
    // With the shade, since a press on that must not take the focus out of the dialog.
    <View ref={ref} role="alertdialog" aria-label={label} aria-modal {...description} style={styles.screen}>
      {/* Not a button: the keyboard and screen readers leave by a button or the back key. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.shade]}
        onPress={onPressOutside}
      />
      <View style={styles.card}>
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
          {message ? (
            <Text id={messageId} style={styles.message}>
              {message}
            </Text>
          ) : null}
          {children}
        </ScrollView>
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={sideBySide && styles.row}
          keyboardShouldPersistTaps="handled"
        >
          {buttons.map((button, index) => (
            <Touchable
              // Two buttons may have the same text, and none ever moves.
              // biome-ignore lint/suspicious/noArrayIndexKey: the buttons of an open dialog do not change
              key={index}
              style={[styles.button, sideBySide && styles.half, sideBySide && index > 0 && styles.secondHalf]}
              onPress={button.onPress}
            >
              <Text
                style={[
                  styles.buttonText,
                  list && [styles.listText, styles.listOption],
                  button.style === 'destructive' && styles.destructive,
                  button.style === 'cancel' && styles.cancel,
                  button.textStyle,
                ]}
              >
                {button.text}
              </Text>
            </Touchable>
          ))}
        </ScrollView>
      </View>
    </View>
  );
}

const SPACE = 24;

const styles = StyleSheet.create({
  screen: { ...CENTRED, flex: 1, padding: SPACE },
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
