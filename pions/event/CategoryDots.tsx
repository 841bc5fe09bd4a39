import { Image, StyleSheet, View } from 'react-native';
import { TIMELINE_EVENT_TYPE } from '@/core/dates/timeline';
import { getCategoryIcon } from '@/ui/icons/categoryIcons';
import { circle, Padding } from '@/ui/tokens';

export const DOT_SIZE = 32;

/** An event without a type has one dot too. */
export const dotsOf = (eventTypes?: readonly string[] | null): string[] =>
  eventTypes?.length ? [...new Set(eventTypes)] : [TIMELINE_EVENT_TYPE.DEFAULT];

/** How far each dot lies from the one before it. They move closer together rather than grow past `maxWidth`. */
const stepOf = (count: number, maxWidth: number) =>
  Math.min(DOT_SIZE - Padding.SMALL, (maxWidth - DOT_SIZE) / Math.max(count - 1, 1));

export const dotsWidth = (count: number, maxWidth: number) =>
  DOT_SIZE + (count - 1) * stepOf(count, maxWidth);

/** The round icons of an event's types in one line, each partly beneath the one before it. */
export function CategoryDots({ types, maxWidth }: { types: readonly string[]; maxWidth: number }) {
  const overlap = DOT_SIZE - stepOf(types.length, maxWidth);
  return (
    <View aria-hidden style={styles.dots}>
      {types.map((type, index) => (
        <Image
          key={type}
          source={getCategoryIcon(type).round}
          style={[styles.dot, { marginLeft: index ? -overlap : 0, zIndex: types.length - index }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row' },
  dot: circle(DOT_SIZE),
});
