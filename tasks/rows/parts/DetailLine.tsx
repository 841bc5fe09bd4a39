/*
 * Decides whether a task has details and lays them out in one line. `hasDetails` lets the row
 * leave the line out, and `DetailLine` then picks the tags: the list where tasks are shown in a
 * card, the folders elsewhere. The folder tags are given a width computed from what their
 * neighbours need, and presses on a tag or on the description go to the handlers of the row.
 */
import { StyleSheet, View } from 'react-native';
import { getLocalizedDateString, toDay } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import { getDuration } from '@/data/tasks/perspectives';
import { LinkedText } from '@/ui/components/LinkedText';
import { useClock } from '@/ui/hooks/useClock';
import { useListWidth } from '@/ui/layers/useFrame';
import { readTitle } from '@/ui/looks/listLook';
import { MiniTag } from '@/ui/tags/MiniTag';
import { MiniTags } from '@/ui/tags/MiniTags';
import { Color, FontStyle, MicroTagsStyles, Padding } from '@/ui/tokens';
import { CHECKMARK_CONTAINER_WIDTH, CHEVRON_WIDTH, LIST_ICON_WIDTH } from '../constants';
import type { TaskListRowProps } from '../types';

/** What the folder tags leave free for their neighbours. */
const ROOM = { daysTag: 50, dateTag: 70, description: 7 * Padding.SMALL };

/**
 * It must agree with what `DetailLine` draws, or a row would get an empty line. In a card the list
 * counts and folders do not; elsewhere it is the reverse, and an empty array of folders counts as
 * none.
 */
export const hasDetails = ({ task, tasksInCard }: TaskListRowProps) =>
  !task.done &&
  Boolean(task.dueDate || task.description || (tasksInCard ? task.tasksList : task.cards?.length));

/**
 * The sign is kept for overdue tasks, but the plural follows the size: -1 gives "-1 day" and -3
 * gives "-3 days".
 */
function getDaysText(days: number) {
  if (days === 0) return t('tasks.expireToday');
  return `${days} ${t(`pion.placeholders.timeline.durations.${Math.abs(days) > 1 ? 'days' : 'day'}`)}`;
}

type Props = TaskListRowProps & { onOpen: () => void };

/** Below a title: the days left, the due date, the list or the folders, and the beginning of the description. */
export function DetailLine({ task, color, tasksInCard, listIconComponent, onOpen, ...report }: Props) {
  const { dueDate, description, cards, tasksList } = task;
  useClock(toDay); // it is drawn again on the next day
  const { days, expiringSoon } = getDuration(dueDate);
  // In a list 400 wide, a row with an icon and a due date that is not near leaves 400 - (52 + 40)
  // - 34 - 70 = 204 for the folders. A new element in the line needs its own share taken off here.
  const tagsWidth =
    useListWidth() -
    (CHECKMARK_CONTAINER_WIDTH + CHEVRON_WIDTH) -
    (listIconComponent ? LIST_ICON_WIDTH : 0) -
    (expiringSoon ? ROOM.daysTag : 0) -
    (dueDate ? ROOM.dateTag : 0) -
    (description ? ROOM.description : 0);

  return (
    <View style={styles.line}>
      {expiringSoon && (
        <MiniTag
          title={getDaysText(days ?? 0)}
          style={styles.label}
          containerStyle={MicroTagsStyles.containerOverdue}
          textStyle={MicroTagsStyles.tagTextOverdue ?? styles.white}
        />
      )}
      {dueDate ? (
        <MiniTag
          title={getLocalizedDateString(dueDate)}
          style={styles.label}
          containerStyle={MicroTagsStyles.containerDate}
          textStyle={MicroTagsStyles.tagTextDate}
        />
      ) : null}
      {tasksInCard && tasksList ? (
        <MiniTag
          title={readTitle(task.listTitle)}
          containerStyle={[styles.listTag, { backgroundColor: color || Color.LIGHT_DARK_GREY }]}
          textStyle={styles.white}
          onPress={() => report.navigateToTasksListScreen?.(task)}
        />
      ) : null}
      {!tasksInCard && cards?.length ? (
        <MiniTags
          tags={toImmutable(cards)}
          parentWidth={tagsWidth}
          onPressMiniTag={(card) => report.navigateToCard?.(toPlain(card))}
        />
      ) : null}
      {description ? (
        <LinkedText numberOfLines={1} onPress={onOpen} suppressHighlighting style={styles.description}>
          {description}
        </LinkedText>
      ) : null}
    </View>
  );
}

/**
 * The line and its labels let presses through to the row behind them. The least width of the
 * description is the room that was set aside for it above.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  label: { pointerEvents: 'none' },
  white: { color: Color.WHITE },
  listTag: { maxWidth: 100 },
  description: {
    ...FontStyle.TEXT_SMALL,
    flexShrink: 1,
    minWidth: ROOM.description,
    marginTop: Padding.TINY,
    color: Color.BLACK_50,
  },
});
