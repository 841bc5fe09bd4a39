/*
 * Draws a task as a line with a check mark, a title and, outside the editor, its details and a
 * chevron. The hook `useRowTitle` keeps the state of the title, and its result, `field`, is shared
 * by the check mark, the input, the suggestions and the chevron, so that they act on the same
 * draft. A press on the title or on the area behind it starts editing or opens the task, depending
 * on `onEditScreen` and, for the title, on whether the task is done. The height measured after
 * layout comes back as the least height of the row.
 */
import { memo, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { Color, FontStyle, INPUT_LINE_HEIGHT, shadow } from '@/ui/tokens';
import { CHECKMARK_CONTAINER_WIDTH, CHECKMARK_WIDTH, LIST_ICON_WIDTH, MIN_ROW_HEIGHT } from './constants';
import { CheckMark } from './parts/CheckMark';
import { Chevron } from './parts/Chevron';
import { DetailLine, hasDetails } from './parts/DetailLine';
import { RowTagSuggestions } from './parts/RowTagSuggestions';
import { TitleInput } from './parts/TitleInput';
import { useRowTitle } from './parts/useRowTitle';
import type { TaskListRowProps } from './types';

const LONG_PRESS_DELAY = 175;
const TITLE_HIT_SLOP = { top: 5, bottom: 5, left: 5, right: 30 };
/** Smaller changes of height are passed over, or measuring would lay the row out again and again. */
const HEIGHT_TOLERANCE = 2;

function Row(props: TaskListRowProps) {
  // The default replaces `undefined` alone. A `null` or empty colour gets through, so the check
  // mark has a second fallback with `||`.
  const { task, color = Color.LIGHT_DARK_GREY, onEditScreen, tasksInCard, listIconComponent } = props;
  const field = useRowTitle(props);
  const [rowHeight, setRowHeight] = useState(MIN_ROW_HEIGHT);
  const [inputContentSize, setInputContentSize] = useState({ width: 0, height: 0 });

  const done = Boolean(task.done);
  // A task without a title still needs a name: the check mark and the chevron use this one in
  // their labels.
  const name = field.title || t('tasks.writeNewTask');
  const showsDetails = !onEditScreen && hasDetails(props);
  // A tall line is aligned to the top, which keeps the check mark beside the first line of a long
  // title; a short one is centred.
  const isTall = showsDetails || rowHeight > MIN_ROW_HEIGHT;
  const titleStyle = [styles.title, onEditScreen && FontStyle.TITLE_NORMAL, done && styles.doneTitle];

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // The stored height is also the `minHeight` of the row, so it can grow but not shrink while
    // the row is mounted. With 60 stored, a layout of 62 is ignored and one of 63 is taken.
    if (layout.height > rowHeight + HEIGHT_TOLERANCE) setRowHeight(layout.height);
  };
  // Without a handler this is `undefined`, and spreading it adds no props. The title and the area
  // behind it both take it, so a long press works the same on either.
  const longPress = props.onLongPress && {
    delayLongPress: LONG_PRESS_DELAY,
    onLongPress: () => {
      HapticFeedback.trigger('impactLight');
      props.onLongPress?.();
    },
  };

  return (
    <View
      testID="TaskListRow"
      onLayout={measure}
      style={[
        styles.row,
        { minHeight: rowHeight },
        !onEditScreen && styles.ruled,
        props.isActive && styles.lifted,
      ]}
    >
      <View style={[styles.line, onEditScreen || isTall ? styles.tallLine : styles.shortLine]}>
        {/* Behind the content and not around it: a button would take the keys of a field inside it. */}
        <Touchable
          testID="TaskListRow.content"
          accessible={false}
          aria-hidden
          tabIndex={-1}
          feedback="ripple"
          onPress={onEditScreen ? field.startEditing : field.open}
          {...longPress}
          style={[styles.content, { left: onEditScreen ? EDITOR_CHECK_WIDTH : CHECKMARK_CONTAINER_WIDTH }]}
        />
        <View style={[styles.check, tasksInCard ? styles.checkInCard : onEditScreen && styles.checkInEditor]}>
          <CheckMark label={name} done={done} color={color || Color.LIGHT_DARK_GREY} onPress={field.toggle} />
        </View>
        {listIconComponent && <View style={styles.listIcon}>{listIconComponent}</View>}
        <View style={styles.texts}>
          {field.editing || !field.title ? (
            <TitleInput
              field={field}
              style={titleStyle}
              onSubmit={() => field.isNew && field.title.trim() && props.onAddNext?.(task)}
              onContentSizeChange={setInputContentSize}
            />
          ) : (
            <Touchable
              hitSlop={TITLE_HIT_SLOP}
              activeOpacity={0.5}
              onPress={done && !onEditScreen ? field.open : field.startEditing}
              {...longPress}
              style={styles.titleButton}
            >
              <Text style={titleStyle}>{field.title}</Text>
            </Touchable>
          )}
          {showsDetails && <DetailLine {...props} color={color} onOpen={field.open} />}
        </View>
      </View>
      {!onEditScreen && field.isFocused && (
        <RowTagSuggestions
          field={field}
          homeId={task.home?.id ?? ''}
          inputContentSize={inputContentSize}
          leftPadding={CHECKMARK_CONTAINER_WIDTH + (listIconComponent ? LIST_ICON_WIDTH : 0)}
        />
      )}
      {!onEditScreen && (
        <Chevron
          label={t('tasks.openTask', { title: name })}
          isBig={field.isNew && !isTall}
          isInCard={Boolean(tasksInCard)}
          done={done}
          color={color}
          onPress={field.open}
        />
      )}
    </View>
  );
}

/**
 * An icon element is usually created anew on each render of the parent, so its identity says
 * nothing. Its type and props are compared in its place, while the other props are compared as
 * they are.
 */
const comparable = ({ listIconComponent: icon, ...others }: TaskListRowProps) => [
  others,
  icon?.type,
  icon?.props,
];

/**
 * One task: its check mark, its title to read or to type, and its details. It saves nothing itself; `useTaskRows`
 * has the handlers that do. While they stay the same functions, a row is drawn again only when its own task changes.
 */
export const TaskListRow = memo(Row, (before, now) => isEqual(comparable(before), comparable(now)));

/**
 * 20 + 14 = 34, against 52 in a list. The check column and the left edge of the pressable area
 * both use it in the editor, so they must change together. `Row` reads it while rendering, after
 * the module has been evaluated, so it may stand below.
 */
const EDITOR_CHECK_WIDTH = CHECKMARK_WIDTH + 14;

/**
 * The `pointerEvents` here matter: `none` on the icon and `box-none` on the texts let a press that
 * hits no child reach the pressable area behind them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  ruled: { borderBottomWidth: 1, borderBottomColor: Color.GRAY_1 },
  lifted: { backgroundColor: Color.WHITE, transform: [{ scale: 1.05 }], ...shadow(8, 0.5, 24, 8) },
  line: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', minHeight: MIN_ROW_HEIGHT },
  shortLine: { paddingVertical: 6, alignItems: 'center' },
  tallLine: { paddingVertical: 10 },
  content: { position: 'absolute', top: 0, bottom: 0, right: 0 },
  check: { width: CHECKMARK_CONTAINER_WIDTH, paddingLeft: 18 },
  checkInCard: { paddingLeft: 10 },
  checkInEditor: { width: EDITOR_CHECK_WIDTH, paddingLeft: 0, paddingTop: 2 },
  listIcon: { width: LIST_ICON_WIDTH, pointerEvents: 'none' },
  texts: { flex: 1, pointerEvents: 'box-none' },
  titleButton: { alignSelf: 'flex-start', maxWidth: '100%', paddingRight: 16 },
  title: { ...FontStyle.TEXT_BIG, lineHeight: INPUT_LINE_HEIGHT, color: Color.BLACK_100 },
  doneTitle: { color: Color.BLACK_20, textDecorationLine: 'line-through' },
});
