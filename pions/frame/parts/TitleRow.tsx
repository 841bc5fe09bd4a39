import { useRef } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, TextInput, type ViewStyle } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import type { useEditing } from '@/ui/hooks/useEditing';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { AUTO_FOCUS_DELAY, Color, FontStyle } from '@/ui/tokens';

type Props = {
  title: ReturnType<typeof useEditing>;
  onPress: () => void;
  onLongPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

function TitleField({ title, style, testID }: Props) {
  const input = useRef<TextInput>(null);
  // The menu that began the edit has to close first. On a slow device somebody may be writing by then.
  useTimeout(() => {
    if (input.current?.isFocused()) return;
    caretAtEnd(input.current);
    input.current?.focus();
  }, AUTO_FOCUS_DELAY);

  return (
    // Takes the presses in the field, which would otherwise open the item.
    <Pressable accessible={false} tabIndex={-1} style={[styles.row, style]}>
      <TextInput
        ref={input}
        {...title.field}
        testID={testID}
        aria-label={t('controls.title')}
        multiline
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        blurOnSubmit
        // Only with it does a browser keep Enter's line break out of the title.
        onSubmitEditing={EMPTY_FUNCTION}
        style={[styles.title, styles.field]}
      />
    </Pressable>
  );
}

/** The item's own title: a text, a field while it is edited, and nothing while there is none. */
export function TitleRow(props: Props) {
  const { title, onPress, onLongPress, style, testID } = props;
  if (title.editing) return <TitleField {...props} />;
  if (!title.text) return null;

  return (
    <Touchable
      guarded
      feedback="none"
      onPress={onPress}
      onLongPress={onLongPress}
      style={[styles.row, style]}
    >
      <Text testID={testID} style={styles.title}>
        {title.text}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: 8, outlineOffset: 3 },
  title: { ...FontStyle.TITLE_NORMAL, color: Color.BLACK_100 },
  field: { ...NO_FOCUS_RING, ...GROWS_WITH_TEXT, padding: 0 },
});
