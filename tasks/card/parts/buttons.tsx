/*
 * Draws the line of buttons at the foot of the tasks plate, in two forms: one while a new row is
 * typed, and one for the rest of the time. Both only show what they are given and report presses;
 * the plate holds the state and picks the form.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { OptionButton, optionButtonStyles } from '@/ui/buttons/OptionButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Triangle } from '@/ui/icons/drawings/brand';
import { Color, Padding } from '@/ui/tokens';

type AddingProps = { listTitle: string; onCancel: () => void; onChooseList: () => void };

/**
 * The label joins the word for list with the title, as in "List, Shopping", so the button can be
 * told from a row of that name.
 */
export const AddingButtons = ({ listTitle, onCancel, onChooseList }: AddingProps) => (
  <View style={styles.row}>
    <OptionButton title={t('header.cancel')} onPress={onCancel} />
    <Touchable
      label={`${t('tasks.list')}, ${listTitle}`}
      onPress={onChooseList}
      style={[optionButtonStyles.container, styles.wide, styles.list]}
    >
      <Text numberOfLines={1} allowFontScaling={false} style={[optionButtonStyles.title, styles.listTitle]}>
        {listTitle}
      </Text>
      <Triangle width={10} height={7} color={Color.DEFAULT_BUTTON_TEXT_COLOR} />
    </Touchable>
  </View>
);

type SectionProps = {
  completed: number;
  showsCompleted: boolean;
  onHide: () => void;
  onToggleCompleted: () => void;
  onAdd: () => void;
};

/**
 * One button takes the free width. With 0 completed that is Hide; with 2 it is the middle one,
 * which offers to show the 2 or to hide them. The test is `completed > 0`, since a bare 0 would be
 * rendered as text outside a `Text`.
 */
export const SectionButtons = ({
  completed,
  showsCompleted,
  onHide,
  onToggleCompleted,
  onAdd,
}: SectionProps) => (
  <View style={styles.row}>
    <OptionButton title={t('tasks.hide')} onPress={onHide} style={!completed && styles.wide} />
    {completed > 0 && (
      <OptionButton
        title={showsCompleted ? t('tasks.hideCompleted') : t('tasks.showCompleted', { completed })}
        onPress={onToggleCompleted}
        style={styles.wide}
      />
    )}
    <OptionButton title={t('tasks.add')} onPress={onAdd} style={styles.add} titleStyle={styles.addTitle} />
  </View>
);

/**
 * `flexShrink` makes a long list title give way, so that the triangle beside it stays in view.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Padding.SMALL, padding: 10 },
  wide: { flex: 1 },
  list: { flexDirection: 'row', gap: Padding.SMALL },
  listTitle: { flexShrink: 1, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  add: { backgroundColor: Color.DEFAULT_BUTTON_TEXT_COLOR },
  addTitle: { color: Color.WHITE },
});
