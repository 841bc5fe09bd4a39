/*
 * Draws an event on the left or right half of the timeline, with its category dots on the middle
 * line. The record is first turned into a title, a period and dot types; `SIDES` then mirrors the
 * layout by position. Presses leave through three handlers: the half itself edits the event, while
 * the dots and the folder chip have their own.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { getTimePeriodString } from '@/core/dates/dates';
import { isHomeEvent } from '@/core/dates/timeline';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import { POSITIONS, type Position } from '@/data/general/constants';
import type { Row } from '@/data/general/timelineSections';
import { CategoryDots, DOT_SIZE, dotsOf, dotsWidth } from '@/pions/event/CategoryDots';
import { categoryTitle } from '@/pions/event/categories';
import { titleOf } from '@/pions/event/eventRecord';
import { RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { TagsFlat } from '@/ui/tags/TagsFlat';
import { Color, FontStyle, MicroTagsStyles, Padding } from '@/ui/tokens';
import { DASH_VERTICAL_THICKNESS, TimelineDash } from './TimelineDash';

const DOTS_TOP = Padding.TINY;
/**
 * The dots may be as wide as four of them side by side. `EventRow` uses the same limit to draw
 * them and to reserve their space beside the title, and the two must agree or the connector would
 * run under the dots or stop short of them.
 */
const WIDEST_DOTS = 4 * DOT_SIZE;
const TITLE_TOP = 10;
const CONNECTOR_TOP = 19;

/**
 * Each handler is given the row that was pressed, so one function serves all rows. They are props
 * like the others and take part in the comparison of `TimelineRow`, so they should stay the same
 * between renders.
 */
export type RowHandlers = {
  editPion: (event: Row) => void;
  onPressMiniTag: (event: Row) => void;
  onPressIconDot: (event: Row) => void;
};

type Props = RowHandlers & {
  item: Row;
  position: Position;
  /** The last row of the timeline: the line ends at its dots. */
  isLastSeparator: boolean;
};

function FolderChip({ item, position, onPressMiniTag }: Props) {
  const { id = '', cardTitle, cardInfo } = item;
  // Title, image and colour each prefer what `cardInfo` holds of the folder. `||` passes over
  // empty strings as well as missing values, so a folder with an empty title still gets a readable
  // chip.
  const tag = {
    id,
    // The event keeps the title that its folder had when the timeline was fetched.
    title: cardInfo?.title || cardTitle || t('squarePlates.untitled'),
    imagePosition: position,
    imageUrl: cardInfo?.image?.mediumUrl || cardInfo?.placeholderImage,
    imageBackgroundColor: cardInfo?.image?.averageColor || cardInfo?.backgroundColor,
    onPress: () => onPressMiniTag(item),
  };
  return <TagsFlat tags={[tag]} style={[styles.below, SIDES[position].outward]} />;
}

function EventRow(props: Props) {
  const { item, position, isLastSeparator, editPion, onPressIconDot } = props;
  const { timelineDescription, isFuture } = item;
  const side = SIDES[position];
  const types = dotsOf(item.eventTypes);
  // Without a title, both the text and its colour switch to the prompt for adding one.
  const title = titleOf(item);
  // An empty period replaces the date tag with a button that asks for the year. It opens the same
  // editor as the rest of the half.
  const period = getTimePeriodString(item.startDate, item.endDate, item.timeGranularity, true);
  // The dots are centred on the line, so only half their width reaches into this side. If they
  // were 40 wide, the spacer would be 20 plus `Padding.TINY`, and the connector would start just
  // clear of them.
  const besideDots = dotsWidth(types.length, WIDEST_DOTS) / 2 + Padding.TINY;
  const edit = () => editPion(item);

  // The height of the row comes from the half alone, since the line and the dots are placed
  // absolutely. The line fills whatever height the texts need, and is left out in the last row.
  // The dots cannot be pressed for an event without an id or for one of the home's own.
  return (
    <View style={[styles.row, !isFuture && styles.past]}>
      {!isLastSeparator && <TimelineDash isFuture={isFuture} style={styles.line} />}
      {/* A button may hold no other, so the half around them takes its presses without being one. */}
      <Pressable accessible={false} tabIndex={-1} onPress={edit} style={[styles.half, side.half]}>
        <Touchable onPress={edit} style={[styles.event, side.outward]}>
          <View style={[styles.titleLine, side.titleLine]}>
            <View style={{ width: besideDots }} />
            <View style={styles.connector} />
            <Text numberOfLines={3} style={[styles.title, side.text, !title && styles.addTitle]}>
              {title || t('pion.placeholders.timeline.addTitle')}
            </Text>
          </View>
          {timelineDescription ? (
            <Text numberOfLines={3} style={[styles.description, side.text]}>
              {timelineDescription}
            </Text>
          ) : null}
          {period ? (
            <View style={[MicroTagsStyles.container, MicroTagsStyles.containerDate, styles.period]}>
              <Text numberOfLines={1} allowFontScaling={false} style={MicroTagsStyles.tagTextDate}>
                {period}
              </Text>
            </View>
          ) : null}
        </Touchable>
        {period ? null : (
          <View style={[styles.below, side.outward]}>
            <RoundedButton
              title={t('pion.placeholders.timeline.addYear')}
              size={RoundedButtonSize.SMALL}
              onPress={edit}
            />
          </View>
        )}
        {item.card || item.cardTitle ? <FolderChip {...props} /> : null}
      </Pressable>
      <Touchable
        label={`${t('pion.placeholders.timeline.category')}: ${types.map(categoryTitle).join(', ')}`}
        disabled={!item.id || isHomeEvent(item.eventTypes)}
        onPress={() => onPressIconDot(item)}
        style={styles.dots}
      >
        <CategoryDots types={types} maxWidth={WIDEST_DOTS} />
      </Touchable>
    </View>
  );
}

/** One event, hanging off the line to one side. The sections make every row anew at any change, so content decides. */
export const TimelineRow = memo(EventRow, isEqual);

/**
 * Both sides run outwards from the middle. On the left, `row-reverse` puts the spacer for the dots
 * at the right end, next to the line, and the title at the outer edge; on the right, a plain `row`
 * gives the mirror image. The components above read this only while rendering, when it has long
 * been set.
 */
const SIDES = {
  [POSITIONS.LEFT]: StyleSheet.create({
    half: { alignSelf: 'flex-start' },
    outward: { alignItems: 'flex-start' },
    titleLine: { flexDirection: 'row-reverse' },
    text: { textAlign: 'left', paddingRight: Padding.SMALL },
  }),
  [POSITIONS.RIGHT]: StyleSheet.create({
    half: { alignSelf: 'flex-end' },
    outward: { alignItems: 'flex-end' },
    titleLine: { flexDirection: 'row' },
    text: { textAlign: 'right', paddingLeft: Padding.SMALL },
  }),
};

/**
 * The line starts below the dots: their height, plus the space above them taken twice, so that the
 * same gap follows. A left of 50% puts its edge in the middle, and the margin of minus half the
 * thickness, -1.5 for 3, centres it.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: Padding.SMALL },
  past: { marginBottom: Padding.MINIMAL },
  // In a browser, a box that is centred by `alignSelf` no longer stretches from its top to its bottom.
  line: {
    position: 'absolute',
    top: DOT_SIZE + 2 * DOTS_TOP,
    bottom: 0,
    alignSelf: 'auto',
    left: '50%',
    marginLeft: -DASH_VERTICAL_THICKNESS / 2,
  },
  dots: { position: 'absolute', top: DOTS_TOP, alignSelf: 'center' },
  half: { width: '50%', paddingBottom: Padding.MEDIUM },
  // Its texts reach to its edges.
  event: { outlineOffset: 2 },
  titleLine: { alignSelf: 'stretch' },
  connector: { flex: 1, height: 2, marginTop: CONNECTOR_TOP, backgroundColor: Color.VORLA_BRIGHT_SAND },
  title: {
    ...FontStyle.CARD_TITLE_NORMAL,
    color: Color.BLACK_100,
    flexShrink: 1,
    maxWidth: '85%',
    marginTop: TITLE_TOP,
  },
  addTitle: { color: Color.BUTTON_BLUE_TEXT_COLOR },
  description: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_80, maxWidth: '100%', marginTop: Padding.TINY },
  period: { marginRight: 0, maxWidth: '95%' },
  below: { marginTop: Padding.SMALL },
});
