import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Typography } from '@/ui/tokens';

/** A thin line. It takes its point of height also while it is not visible. */
export const Separator = ({ visible = true }: { visible?: boolean }) => (
  <View style={[styles.separator, visible && styles.visible]} />
);

type Props = {
  title?: string;
  date?: string;
  left?: ReactNode;
  /** In place of the date. */
  right?: ReactNode;
  /** In place of all the above. */
  children?: ReactNode;
  visible?: boolean;
  onPress?: () => void;
  showSeparator?: boolean;
  showTopSeparator?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  dateStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A line of a form: its title and its date, or whatever it is given, between two separators. */
export function RowInput({ visible = true, showTopSeparator = false, onPress, ...row }: Props) {
  if (!visible) return null;

  const block = (
    <>
      <Separator visible={showTopSeparator} />
      <View style={[styles.row, row.containerStyle]}>
        {row.children ?? (
          <>
            {row.left}
            <Text style={[styles.title, row.titleStyle]}>{row.title}</Text>
            {row.right ?? (
              <Text testID={row.testID} style={[styles.date, row.dateStyle]}>
                {row.date}
              </Text>
            )}
          </>
        )}
      </View>
      <Separator visible={row.showSeparator} />
    </>
  );
  if (!onPress) return <View>{block}</View>;

  // Not one element for a screen reader, since it may hold a field.
  return (
    <Touchable accessible={false} role="none" feedback="ripple" onPress={onPress}>
      {block}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  separator: { height: 1, alignSelf: 'stretch' },
  visible: { backgroundColor: Color.TIMELINE_INPUT_BORDER },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 50 },
  title: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100, flex: 1 },
  date: { ...Typography.FAT_BIG_TEXT, color: Color.TIMELINE_DATE },
});
