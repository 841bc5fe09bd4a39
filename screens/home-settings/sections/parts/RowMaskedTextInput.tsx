import { memo, type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { GROWS_WITH_TEXT } from '@/ui/forms/inputs';
import {
  MaskedTextInput,
  type MaskedTextInputHandle,
  type MaskedTextInputProps,
} from '@/ui/popups/amount/MaskedTextInput';
import { getLanguageFormat } from '@/ui/popups/amount/numberText';
import { Chevron } from '@/ui/rows/Chevron';
import { Color, FontStyle, Padding, ROW_MINHEIGHT } from '@/ui/tokens';

type Props = MaskedTextInputProps & {
  title: string;
  chevron?: boolean;
  rightElement?: () => ReactNode;
};

/** The row of a number that is typed with its unit or currency beside it. */
export const RowMaskedTextInput = memo(function RowMaskedTextInput({
  title,
  chevron = false,
  rightElement,
  ...input
}: Props) {
  const field = useRef<MaskedTextInputHandle>(null);
  return (
    <View style={styles.row}>
      {/* A finger may land anywhere on the row. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => field.current?.onFocus()}
        style={StyleSheet.absoluteFill}
      />
      <Text numberOfLines={1} allowFontScaling={false} style={styles.title}>
        {title}
      </Text>
      <MaskedTextInput
        ref={field}
        allowFontScaling={false}
        aria-label={title}
        keyboardType="decimal-pad"
        {...getLanguageFormat()}
        {...input}
        containerStyle={styles.field}
        inputStyle={styles.input}
      />
      {rightElement?.()}
      {chevron && (
        <View style={styles.untouchable}>
          <Chevron faint={!input.value} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: ROW_MINHEIGHT },
  title: {
    ...FontStyle.TEXT_BIG,
    color: Color.BLACK_100,
    flexShrink: 1,
    marginRight: Padding.MEDIUM,
    pointerEvents: 'none',
  },
  untouchable: { pointerEvents: 'none' },
  // On a narrow screen the title is cut, not the number. Beside a short title the field still ends at the right.
  field: { flexGrow: 1, maxWidth: '70%', marginLeft: 'auto' },
  input: { ...FontStyle.TEXT_BIG, ...GROWS_WITH_TEXT, color: Color.BLACK_80, textAlign: 'right' },
});
