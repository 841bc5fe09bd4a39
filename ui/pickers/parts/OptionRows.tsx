import { memo } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, Text, View } from 'react-native';
import { isWeb } from '@/core/config';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { Color, FontStyle, Padding, ROW_LINE, SMALLEST_TOUCH_AREA } from '@/ui/tokens';
import type { SearchableListChoice, SearchableListOption } from '../searchOptions';

type Select = { onSelect: (choice: SearchableListChoice) => void };

const ONE_LINE = { numberOfLines: 1, maxFontSizeMultiplier: 1.5 };

/** A browser would take any scrolling for a drag, also that of rows which a search has shortened. */
const DRAG_HIDES_KEYBOARD: ScrollViewProps = isWeb
  ? { onTouchMove: dismissKeyboard }
  : { keyboardDismissMode: 'on-drag' };

const OptionRow = memo(function OptionRow({
  id,
  title,
  extraTitle = '',
  onSelect,
}: SearchableListOption & Select) {
  return (
    <Touchable
      label={extraTitle ? `${title}, ${extraTitle}` : title}
      onPress={() => onSelect({ id, title, extraTitle })}
      style={styles.row}
    >
      <Text {...ONE_LINE} style={[styles.text, styles.title]}>
        {title}
      </Text>
      {extraTitle ? (
        <Text {...ONE_LINE} style={styles.text}>
          {extraTitle}
        </Text>
      ) : null}
      <View style={styles.line} />
    </Touchable>
  );
});

/** All rows are drawn at once, so that they can slide into place; the longest list has a few hundred. */
export const OptionRows = memo(function OptionRows({
  options,
  onSelect,
}: { options: readonly SearchableListOption[] } & Select) {
  return (
    <ScrollView
      {...useScrollRest()}
      {...DRAG_HIDES_KEYBOARD}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.rows}
    >
      {options.map((option) => (
        <OptionRow key={option.id} {...option} onSelect={onSelect} />
      ))}
    </ScrollView>
  );
});

const INSET = 2 * Padding.MEDIUM;

const styles = StyleSheet.create({
  rows: { paddingBottom: 120 },
  // Rows touch each other, so each must itself be as high as a finger needs.
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.MEDIUM,
    minHeight: SMALLEST_TOUCH_AREA,
    paddingHorizontal: INSET,
    paddingVertical: Padding.SMALL,
  },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  title: { flex: 1 },
  line: {
    ...ROW_LINE,
    position: 'absolute',
    bottom: 0,
    left: INSET,
    right: 0,
  },
});
