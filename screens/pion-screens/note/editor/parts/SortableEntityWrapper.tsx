import { memo, type ReactElement } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { BULLET_SYMBOL } from '@/pions/richText/constants';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { RichCheckBox } from '@/pions/richText/RichCheckBox';
import { RichIcon } from '@/pions/richText/RichIcons';
import { DragGrip } from '@/ui/lists/DragGrip';

export type SortableEntityWrapperProps = {
  /** The row's input. */
  children: ReactElement;
  /** The row's text: what a screen reader calls its box. */
  label?: string;
  withCheckBox?: boolean;
  /** Counts only when the box is first shown. */
  initCheckBoxStatus?: boolean;
  onSwitchCheckBox?: (isDone: boolean) => void;
  withBullet?: boolean;
  /** Shows the grip by which the row's `DragSortList` lifts it. The input keeps the focus, and so the keyboard. */
  draggable?: boolean;
  /** The row is being dragged. */
  isActive?: boolean;
  /** Of the row while it is dragged. */
  style?: StyleProp<ViewStyle>;
};

/** The frame of a task or of a list's item: its box or bullet, its input, and the grip to drag it by. */
export const SortableEntityWrapper = memo(function SortableEntityWrapper({
  children,
  label,
  withCheckBox = false,
  initCheckBoxStatus = false,
  onSwitchCheckBox,
  withBullet = false,
  draggable = false,
  isActive = false,
  style,
}: SortableEntityWrapperProps) {
  return (
    <View style={[richEditorStyles.sortableRow, isActive && [richEditorStyles.draggableBlock, style]]}>
      {withCheckBox && (
        <View style={richEditorStyles.checkBoxWrapper}>
          <RichCheckBox label={label} initialStatus={initCheckBoxStatus} onSwitch={onSwitchCheckBox} />
        </View>
      )}
      {withBullet && !withCheckBox && (
        <View style={richEditorStyles.bulletWrapper}>
          <Text style={richEditorStyles.listBulletSym}>{BULLET_SYMBOL}</Text>
        </View>
      )}
      <View style={styles.input}>{children}</View>
      {draggable && (
        // A touch that nobody answers would put the keyboard away.
        <View onStartShouldSetResponder={() => true}>
          <DragGrip style={richEditorStyles.gripWrapper}>
            <RichIcon name="RICH_GRIP" customStyles={styles.grip} />
          </DragGrip>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  input: { flex: 1 },
  grip: { marginHorizontal: 0 },
});
