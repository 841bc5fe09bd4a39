/*
 * Builds the sections of rows that the event editor shows: texts, dates, categories with the
 * tagged folder, and the timeline toggle. The exported builders keep no state: they read `form`
 * and hand the editor's functions to the rows, so a change shows only when they run again with the
 * new form. Many rows are spread together from a base and what replaces parts of it, so a later
 * spread wins over an earlier one. A row that does not apply stays in its section with `hidden`
 * set.
 */
import { StyleSheet, View } from 'react-native';
import { getTimeString } from '@/core/dates/dates';
import { isDefaultEvent, isHomeEvent, MAX_DESC_LENGTH, MAX_TITLE_LENGTH } from '@/core/dates/timeline';
import { t } from '@/core/i18n/translate';
import { toImmutable, untyped } from '@/core/immutable';
import type { useTaggedTexts } from '@/pions/tagging/useTaggedTexts';
import { limitLength } from '@/ui/forms/lengthLimit';
import { getCategoryIcon } from '@/ui/icons/categoryIcons';
import { AppIcons } from '@/ui/icons/registry';
import type { PlainItem, RowsListSection } from '@/ui/rows/listTypes';
import { Color, iconSize, Padding, rowType } from '@/ui/tokens';
import { CategoryDots, DOT_SIZE, dotsOf } from '../CategoryDots';
import { categoryTitle } from '../categories';
import { areDatesReversed, type DateField, durationText } from './dates';
import type { EventEditor } from './useEventEditor';

const TEXTS = 'pion.placeholders.timeline';
const WIDEST_DOTS = 5 * DOT_SIZE;

/**
 * The result of `limitLength` is spread after the bound props, so that it can replace them. It
 * gets the bound `onChangeText`, and with the spreads swapped the unlimited handler would win.
 */
export function textSection(
  { form }: EventEditor,
  bind: ReturnType<typeof useTaggedTexts>['bind'],
): RowsListSection {
  const [title, description] = [bind('title'), bind('description')];
  return {
    content: [
      {
        ...title,
        ...limitLength(MAX_TITLE_LENGTH, `${TEXTS}.eventTitleLimit`, title.onChangeText, form.eventTitle),
        type: rowType.freeTitle,
        placeholder: t('tasks.titlePlaceholder'),
        value: form.eventTitle,
        multiline: true,
      },
      {
        ...description,
        ...limitLength(
          MAX_DESC_LENGTH,
          `${TEXTS}.eventDescriptionLimit`,
          description.onChangeText,
          form.description,
        ),
        type: rowType.freeDescription,
        placeholder: t('tasks.descriptionPlaceholder'),
        value: form.description,
        multiline: true,
        blurOnSubmit: false,
        returnKeyType: 'none',
      },
    ],
  };
}

/** A row that opens something. */
const opener = () =>
  ({
    type: rowType.value,
    iconSize: iconSize.normal,
    chevron: true,
    value: t(`${TEXTS}.noDataPlaceholder`),
  }) as const;

/**
 * With one date only, that date is `endDate`: the start row is hidden, and the end row takes the
 * title `date` and the calendar icon.
 */
export function dateSection({ form, pickDate, toggleBothDates }: EventEditor): RowsListSection {
  const { dates } = form;
  const { useBothDates } = dates;
  // An event about the home shows fewer rows. With `useBothDates` off, just the single date is
  // left. With it on but no start date, the end date and the toggle are left.
  const isAboutHome = isHomeEvent(form.eventTypes);
  const dateRow = (field: DateField): PlainItem => ({
    ...opener(),
    ...(dates[field] && {
      type: rowType.richDate,
      value: getTimeString(dates[field], dates.timeGranularity),
    }),
    onPress: () => pickDate(field),
  });

  // The duration is worked out against the time of this call, so it does not move on by itself.
  // Reversed dates only colour that text here and block nothing.
  return {
    content: [
      {
        ...dateRow('startDate'),
        title: t(`${TEXTS}.startDate`),
        icon: AppIcons.START_DATE.squared,
        hidden: !useBothDates || (isAboutHome && !dates.startDate),
      },
      {
        ...dateRow('endDate'),
        title: t(`${TEXTS}.${useBothDates ? 'endDate' : 'date'}`),
        icon: (useBothDates ? AppIcons.END_DATE : AppIcons.CALENDAR_FAT).squared,
      },
      {
        type: rowType.toggle,
        title: t(`${TEXTS}.useBothDates`),
        value: useBothDates,
        onValueChange: toggleBothDates,
        hidden: isAboutHome && !useBothDates,
      },
    ],
    tableBottomText: durationText(dates, new Date()),
    tableBottomTextStyle: areDatesReversed(dates) && styles.alert,
  };
}

/**
 * Gives what is to be spread over `opener()`. An empty object leaves the placeholder, one category
 * gives its title and icon, and two or more give dots.
 */
function categoryValue(eventTypes: readonly string[]): Partial<PlainItem> {
  const [first, ...others] = eventTypes;
  if (!first || isDefaultEvent(eventTypes)) return {};
  if (!others.length)
    return {
      value: categoryTitle(first),
      valueIcon: getCategoryIcon(first).squared,
      valueIconSize: iconSize.small,
    };
  // Dots have no words, so the label names the categories for a screen reader. It is built from
  // `eventTypes` itself, not from the dots.
  return {
    rightElement: (
      <View role="img" aria-label={eventTypes.map(categoryTitle).join(', ')} style={styles.dots}>
        <CategoryDots types={dotsOf(eventTypes)} maxWidth={WIDEST_DOTS} />
      </View>
    ),
  };
}

export function filingSection({
  form,
  pickCategories,
  startTagging,
  openCard,
}: EventEditor): RowsListSection {
  const { card, eventTypes } = form;
  const isAboutHome = isHomeEvent(eventTypes);
  // For an event about the home that has no card, all three rows are hidden. With a card, the
  // folder can still be changed or opened, and only the category row is hidden.
  return {
    content: [
      {
        ...opener(),
        ...categoryValue(eventTypes),
        title: t(`${TEXTS}.category`),
        icon: AppIcons.CATEGORY.squared,
        onPress: pickCategories,
        hidden: isAboutHome,
      },
      {
        ...opener(),
        ...(card && { value: t(`${TEXTS}.edit`) }),
        title: t(`${TEXTS}.tagged`),
        icon: AppIcons.TAG.squared,
        onPress: startTagging,
        hidden: isAboutHome && !card,
      },
      {
        type: rowType.tags,
        tags: card ? [untyped(toImmutable(card))] : [],
        isRichTag: true,
        onPress: openCard,
        hidden: !card,
      },
    ],
  };
}

/**
 * The handler takes no value from the switch: it flips `form.showOnTimeline`, which is also what
 * the switch shows.
 */
export const showOnTimelineSection = ({ form, toggleShowOnTimeline }: EventEditor): RowsListSection => ({
  content: [
    {
      type: rowType.toggle,
      title: t(`${TEXTS}.showOnTimeline`),
      value: form.showOnTimeline,
      onValueChange: toggleShowOnTimeline,
    },
  ],
});

const styles = StyleSheet.create({
  alert: { color: Color.TRASH_BIN },
  dots: { marginLeft: Padding.MEDIUM, justifyContent: 'center' },
});
