/*
 * Makes the tile of a list of tasks or of a perspective. It shows as many tasks as fit, or one
 * large tick when they are all done. In What's new the tasks keep the order they come in, done
 * ones are not struck through, and the large tick is not used. A press opens the tasks screen at
 * this list.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { RouteNames } from '@/core/routeNames';
import type { ListOrPerspective } from '@/data/records';
import { sortTasksWithPlaceholder } from '@/data/tasks/perspectives';
import { SquarePlateTypes } from '@/data/tiles';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListLook, getListTitle } from '@/ui/looks/listLook';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, FontStyle, ICON_SMALL_RADIUS, Padding } from '@/ui/tokens';
import { belowHeader, getTextLines, TILE_FONT_SCALE } from '../frame/measures';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { getMiddleSize, Layer } from './parts/pictures';

/** A list, or a perspective such as "overdue". In What's new it holds its new tasks only. */
type TasksList = ListOrPerspective & { homeInfo?: { id: string } };

/**
 * Lies over the list's colour, which is the background of the same view, and darkens it towards
 * the bottom.
 */
const DONE_SHADE = [Color.BLACK(0), Color.BLACK(50)] as const;
const CHECK_BOX = 12;
/**
 * Fits inside the box: 12 less a border of 1.5 on both sides leaves 9.
 */
const CHECK_SIZE = 7;

function AllDone({ color, size }: { color?: string; size: number }) {
  return (
    <Layer size={size}>
      <LinearGradient
        colors={DONE_SHADE}
        style={[styles.allDone, getGenericPlateStyle(size), { backgroundColor: color }]}
      >
        <GlyphIcon name="done" size={getMiddleSize(size)} color={Color.WHITE} />
      </LinearGradient>
    </Layer>
  );
}

function Body({ item, size, fromWhatsNew }: TileBodyProps<TasksList>) {
  // Must stay above the early return, as hooks have to run in the same order at each render.
  const { fontScale } = useWindowDimensions();
  // Sorting gets a copy, so the item's own array cannot be reordered by it.
  const tasks = fromWhatsNew ? (item.tasks ?? []) : sortTasksWithPlaceholder([...(item.tasks ?? [])]);
  // `every` also holds for an empty array, so the large tick appears as well when sorting yields
  // no tasks. In What's new an empty list draws no rows instead.
  if (!fromWhatsNew && tasks.every(({ done }) => done)) return <AllDone color={item.color} size={size} />;

  // A perspective, known by its `sortingType`, has grey boxes; a list has them in its own colour.
  const borderColor = item.sortingType ? Color.LIGHT_DARK_GREY : item.color;
  return (
    <View style={styles.tasks}>
      {tasks.slice(0, getTextLines(size, fontScale)).map(({ id, title, done }) => (
        <View key={id} style={styles.task}>
          <View style={[styles.checkBox, { borderColor }]}>
            {done ? <GlyphIcon name="done" size={CHECK_SIZE} color={item.color} /> : null}
          </View>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={TILE_FONT_SCALE}
            style={[styles.title, done && !fromWhatsNew && styles.doneTitle]}
          >
            {title}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The white ground and the thumbnail share one radius, or white corners would stick out.
 */
const Icon = ({ list }: { list: TasksList }) => (
  <View style={styles.icon}>
    <ListThumbnail {...getListLook(list)} style={styles.iconShape} />
  </View>
);

export const TasksListSquarePlate = tileOf<TasksList>({
  type: SquarePlateTypes.TASKS_LIST,
  name: 'TasksListSquarePlate',
  caption: getListTitle,
  Body,
  // A perspective has no id, so `tasksList` is null and `sortingType` tells the screen what to
  // show. The home's id comes from `home` if it is there, else from `homeInfo`.
  open: ({ id = null, home, homeInfo, sortingType }, { navigation }) =>
    navigation.navigate(RouteNames.TASKS_LISTS, {
      tasksList: id,
      homeId: home?.id ?? homeInfo?.id,
      sortingType,
    }),
  // The empty text overrides the folder's name that `tileOf` sets by default.
  look: (item) => ({
    tagText: '',
    iconComponent: <Icon list={item} />,
    contentContainerStyle: belowHeader,
  }),
});

/**
 * `flexShrink` lets a long title yield to the width of the row and be cut there, while the check
 * box keeps its size.
 */
const styles = StyleSheet.create({
  icon: { borderRadius: ICON_SMALL_RADIUS, backgroundColor: Color.WHITE },
  iconShape: { borderRadius: ICON_SMALL_RADIUS },
  allDone: { alignItems: 'center', justifyContent: 'center' },
  tasks: {
    flex: 1,
    alignSelf: 'stretch',
    paddingTop: Padding.SMALL + Padding.MINIMAL,
    paddingHorizontal: Padding.SMALL,
  },
  task: { flexDirection: 'row', alignItems: 'center' },
  checkBox: {
    width: CHECK_BOX,
    height: CHECK_BOX,
    borderRadius: 3,
    borderWidth: 1.5,
    marginRight: Padding.TINY,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(100), flexShrink: 1 },
  doneTitle: { textDecorationLine: 'line-through' },
});
