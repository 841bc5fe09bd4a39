/*
 * Draws the last row under the open tasks, laid out like a task but acting as one button: a press
 * anywhere on it calls `onPress`. The label is given twice, to `Touchable` and to the visible
 * text, from the same translation key. `underline` adds a bottom border.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { RING_INSIDE } from '@/platform/input/focus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, FontStyle, INPUT_LINE_HEIGHT, Padding } from '@/ui/tokens';
import { CHECKMARK_CONTAINER_WIDTH } from '../../rows/constants';

/** The row under the open tasks, which adds one. */
export const TaskPlaceholder = ({ onPress, underline }: { onPress: () => void; underline: boolean }) => (
  <Touchable
    {...RING_INSIDE}
    label={t('tasks.addNewTask')}
    feedback="ripple"
    onPress={onPress}
    style={[styles.row, underline && styles.ruled]}
  >
    <View style={styles.plus}>
      <GlyphIcon name="plus-bold" size={16} color={Color.DEFAULT_BUTTON_TEXT_COLOR} />
    </View>
    <Text numberOfLines={1} style={styles.text}>
      {t('tasks.addNewTask')}
    </Text>
  </Touchable>
);

/**
 * `plus` takes its width from the rows' own constant, so the text starts after the same width as a
 * row's checkmark container. With `flex: 1` a long translation is cut to one line inside the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 5 * Padding.SMALL },
  ruled: { borderBottomWidth: 1, borderBottomColor: Color.GRAY_1 },
  plus: { width: CHECKMARK_CONTAINER_WIDTH, paddingLeft: 20 },
  text: { ...FontStyle.TEXT_BIG, flex: 1, lineHeight: INPUT_LINE_HEIGHT, color: Color.BLACK_30 },
});
