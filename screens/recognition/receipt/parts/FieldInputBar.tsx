import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { AppIcons } from '@/ui/icons/registry';
import { KeyboardBar } from '@/ui/keyboard/KeyboardBar';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { Color, FontStyle, getHitSlopN, Padding } from '@/ui/tokens';
import type { TextField } from './receiptFields';

type Props = {
  name: TextField;
  value: string;
  onChangeText: (text: string) => void;
  /** The typing has ended. It may be told more than once. */
  onEnd: () => void;
};

/** The field in which a text of the receipt is typed, on top of the keyboard. */
export function FieldInputBar({ name, value, onChangeText, onEnd }: Props) {
  const input = useRef<TextInput>(null);
  useLayoutEffect(() => caretAtEnd(input.current), []);
  const { shown } = useKeyboard();
  // Android's Back puts the keyboard away without taking the focus.
  useOnChange(shown, (wasShown) => wasShown && onEnd());

  const clear = () => {
    onChangeText('');
    input.current?.focus();
  };

  return (
    <KeyboardBar style={styles.bar}>
      <TextInput
        ref={input}
        autoFocus
        aria-label={t(`receiptContentScreen.fields.${name}.title`)}
        placeholder={t(`receiptContentScreen.fields.${name}.inputPlaceholder`)}
        placeholderTextColor={Color.BLACK_30}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onEnd}
        // In a browser the focus may have gone to the button beside it, which the keyboard's state knows.
        onBlur={isWeb ? undefined : onEnd}
        multiline={name !== 'vendor'}
        submitBehavior="blurAndSubmit"
        blurOnSubmit
        returnKeyType="done"
        autoCorrect={false}
        allowFontScaling={false}
        style={[styles.input, name === 'vendor' ? styles.title : [styles.text, GROWS_WITH_TEXT]]}
      />
      {value !== '' && (
        <ImageButton
          label={t('header.clear')}
          source={AppIcons.CLEAR_FAT.free}
          width={CLEAR}
          hitSlop={getHitSlopN(7)}
          onPress={clear}
          testID="ClearTextButton"
        />
      )}
    </KeyboardBar>
  );
}

const CLEAR = 20;
const MOST_LINES = 6;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Padding.SMALL,
    paddingHorizontal: 20,
    paddingVertical: Padding.MEDIUM,
  },
  input: { ...NO_FOCUS_RING, flex: 1, minWidth: 0, padding: 0, color: Color.BLACK_100 },
  title: FontStyle.TITLE_NORMAL,
  text: { ...FontStyle.TEXT_BIG, maxHeight: MOST_LINES * FontStyle.TEXT_BIG.lineHeight },
});
