/*
 * Draws a timeline event as a square tile: a blurred category picture under a tint, with one date
 * in large letters above it. The frame made by tileOf is given the caption, the body, the opening
 * action and the look. Body and look both ask isDefaultEvent, so a default event has a red ground
 * where others have their picture. getEventDuration picks the date and needs nothing but the event
 * and the clock.
 */
import { StyleSheet, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { getTimeString, isBefore } from '@/core/dates/dates';
import { CATEGORY_TYPE, isDefaultEvent, TIMELINE_EVENT_TYPE } from '@/core/dates/timeline';
import type { Pion } from '@/data/records';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { DOT_SYMBOL } from '@/pions/frame/pionTexts';
import { CachedImage } from '@/ui/components/CachedImage';
import { getCategoryIcon } from '@/ui/icons/categoryIcons';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, getHexColorWithOpacity } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { BigText } from './parts/BigText';
import { Layer } from './parts/pictures';

type Event = Pion<'timeline'>;

/** The other kinds of events are veiled in grey. */
const VEILS: Partial<Record<string, string>> = {
  [TIMELINE_EVENT_TYPE.BUILT_IN]: Color.EVENT_HOME_FAT,
  [TIMELINE_EVENT_TYPE.MOVED_IN]: Color.EVENT_KEY,
  [TIMELINE_EVENT_TYPE.REMINDER]: Color.EVENT_REMINDER,
  [CATEGORY_TYPE.ITEM_PURCHASE]: Color.EVENT_RECEIPT,
  [CATEGORY_TYPE.UTILITIES]: Color.EVENT_UTILITIES,
  [CATEGORY_TYPE.SERVICES]: Color.EVENT_SERVICES,
  [CATEGORY_TYPE.CONSTRUCTION_RENOVATION]: Color.EVENT_CONSTRUCTION_RENOVATION,
  [CATEGORY_TYPE.RENOVATION]: Color.EVENT_RENOVATION,
  [CATEGORY_TYPE.SERVICE_REPARATION]: Color.EVENT_SERVICE,
  [CATEGORY_TYPE.INSURANCE]: Color.EVENT_INSURANCE,
  [CATEGORY_TYPE.FINANCIALS]: Color.EVENT_FINANCIALS,
  [CATEGORY_TYPE.IMPORTANT_EVENT]: Color.EVENT_ATTENTION,
};
const VEIL_OPACITY = 0.9;

/** The one date that says when: the start, and from the day, month or year of the end on, the end. */
export function getEventDuration({ startDate, endDate, timeGranularity }: Event): string {
  // The comparison is made in units of timeGranularity, so an end counts as reached as soon as its
  // unit begins: on 1 January 2022 an end of 31 January 2022 is reached by month, but not by day.
  const hasEnded = startDate && endDate && !isBefore(Date.now(), endDate, timeGranularity);
  const date = hasEnded ? endDate : startDate;
  // An event with an end but no start comes here without a date and gives an empty text.
  return date ? getTimeString(date, timeGranularity, true) : '';
}

function Category({ type, size }: { type: string; size: number }) {
  // A type that VEILS does not list hands on undefined as its colour, so the helper must cope with
  // that.
  const veil = { backgroundColor: getHexColorWithOpacity(VEILS[type], VEIL_OPACITY) };
  return (
    <Layer size={size}>
      <CachedImage
        source={getCategoryIcon(type).squared}
        contentFit="cover"
        blurRadius={1}
        style={getGenericPlateStyle(size)}
      />
      <View style={[StyleSheet.absoluteFill, veil]} />
    </Layer>
  );
}

function Body({ item, size }: TileBodyProps<Event>) {
  // Only the first type decides the picture; further ones are ignored.
  const type = isDefaultEvent(item.eventTypes) ? undefined : item.eventTypes?.[0];
  return (
    <>
      {type ? <Category type={type} size={size} /> : null}
      <BigText size={size}>{getEventDuration(item)}</BigText>
    </>
  );
}

export const TimelineSquarePlate = tileOf<Event>({
  type: PionTypes.TIMELINE,
  name: 'TimelineSquarePlate',
  caption: ({ eventTitle, timelineDescription }) =>
    [eventTitle, timelineDescription].filter(Boolean).join(` ${DOT_SYMBOL} `),
  Body,
  open: (item, { navigation, homeTitle, pion }) =>
    openEventEditor({
      cardId: item.card,
      backTitle: homeTitle,
      pion,
      navigate: navigation.navigate,
    }),
  // For other events the && yields false, which React Native skips among styles.
  look: ({ cardInfo, eventTypes }) => ({
    hideTag: !cardInfo,
    contentContainerStyle: isDefaultEvent(eventTypes) && { backgroundColor: Color.TIMER_RED },
  }),
});
