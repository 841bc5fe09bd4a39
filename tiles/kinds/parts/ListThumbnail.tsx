/*
 * Draws the small square that stands for a task list. A picture comes first, the list's own or
 * that of its perspective; without one, an emoji or the number of open tasks stands on a ground of
 * the list's colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Task, TaskListPropType } from '@/data/records';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { SQUARE_PLATE_ICON_SIZE } from '@/data/tiles';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, FontStyle, getHexColorWithOpacity, ICON_SMALL_RADIUS } from '@/ui/tokens';

type Props = {
  list: Pick<TaskListPropType, 'icon' | 'color' | 'sortingType'> & {
    image?: string | { smallUrl?: string } | null;
    tasks?: Pick<Task, 'done'>[] | null;
  };
};

/** A stored perspective may name a picture of an earlier version. */
function pictureOf({ image, sortingType }: Props['list']) {
  // The image may be a plain address or an object with sizes; both end up as one address, or as
  // undefined.
  const uri = typeof image === 'string' ? image : image?.smallUrl;
  if (uri) return { uri };
  // A perspective that TASKS_LISTS does not know gives undefined, and the list falls back to its
  // emoji or count.
  return sortingType && TASKS_LISTS[sortingType]?.icon;
}

/** How a task list is told from others: its picture, its emoji, or how many of its tasks are open. */
export function ListThumbnail({ list }: Props) {
  const picture = pictureOf(list);
  if (picture) return <CachedImage source={picture} style={styles.box} />;

  const { icon, color, tasks } = list;
  // An emoji gets a faint tint, but the count is white and needs the full colour to be readable.
  // Three tasks with one done give 2, and a list without tasks gives 0.
  const ground = color && { backgroundColor: getHexColorWithOpacity(color, icon ? 0.1 : 1) };
  return (
    <View style={styles.box}>
      <View style={[styles.ground, ground]}>
        <Text allowFontScaling={false} style={icon ? styles.emoji : styles.count}>
          {icon || (tasks?.filter(({ done }) => !done).length ?? 0)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: SQUARE_PLATE_ICON_SIZE,
    height: SQUARE_PLATE_ICON_SIZE,
    borderRadius: ICON_SMALL_RADIUS,
    overflow: 'hidden',
    backgroundColor: Color.WHITE,
  },
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: SQUARE_PLATE_ICON_SIZE - 8 },
  count: { ...FontStyle.TITLE_MICRO, color: Color.WHITE },
});
