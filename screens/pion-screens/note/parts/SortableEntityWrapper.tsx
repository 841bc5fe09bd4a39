import { memo, type ReactElement } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { BULLET_SYMBOL } from '@/pions/richText/constants';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { RichCheckBox } from '@/pions/richText/RichCheckBox';

export type SortableEntityWrapperProps = {
  /** The row's input. */
  children: ReactElement;
  withCheckBox?: boolean;
  /** Counts only when the box is first shown. */
  initCheckBoxStatus?: boolean;
  onSwitchCheckBox?: (isDone: boolean) => void;
  withBullet?: boolean;
  /** With it the row has a grip. */
  startDrag?: () => void;
  /** Called before `startDrag`: the row's own input is lifted out of the list. */
  keepKeyboardVisible?: () => void;
  /** The row is being dragged. */
  isActive?: boolean;
  /** Of the row while it is dragged. */
  style?: StyleProp<ViewStyle>;
};

/** The frame of a task or of a list's item: its box or bullet, its input, and the grip to drag it by. */
export const SortableEntityWrapper = memo(function SortableEntityWrapper({
  children,
  withCheckBox = false,
  initCheckBoxStatus = false,
  onSwitchCheckBox,
  withBullet = false,
  isActive = false,
  style,
}: SortableEntityWrapperProps) {
  return (
    <View style={[richEditorStyles.sortableRow, isActive && [richEditorStyles.draggableBlock, style]]}>
      {withCheckBox && (
        <View style={richEditorStyles.checkBoxWrapper}>
          <RichCheckBox initialStatus={initCheckBoxStatus} onSwitch={onSwitchCheckBox} />
        </View>
      )}
      {withBullet && !withCheckBox && (
        <View style={richEditorStyles.bulletWrapper}>
          <Text style={richEditorStyles.listBulletSym}>{BULLET_SYMBOL}</Text>
        </View>
      )}
      <View style={styles.input}>{children}</View>
    </View>
  );
});

const styles = StyleSheet.create({ input: { flex: 1 } });
