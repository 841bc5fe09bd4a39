/*
 * Draws a thumbnail beside a title that is announced as a heading. The look of the list goes to
 * the thumbnail unchanged, while the title is first resolved by `readTitle`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { type ListLook, readTitle } from '@/ui/looks/listLook';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * The title may be a function, so it has to go through `readTitle` before it is rendered; React
 * does not draw a function.
 */
type Props = ListLook & { title: string | (() => string) };

/** Heads the tasks of one list, or of one home, where several are shown together. */
export const TaskListSectionHeader = ({ title, color, icon, image, sortingType, counter }: Props) => (
  <View style={styles.header}>
    <ListThumbnail size="normal" {...{ color, icon, image, sortingType, counter }} />
    <Text role="heading" allowFontScaling={false} style={styles.title}>
      {readTitle(title)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.MEDIUM,
    paddingHorizontal: 16,
    paddingTop: 3 * Padding.SMALL,
    paddingBottom: Padding.SMALL,
    borderBottomWidth: 1,
    borderBottomColor: Color.GRAY_1,
  },
  title: { ...FontStyle.TITLE_NORMAL, flex: 1, color: Color.BLACK_100 },
});
