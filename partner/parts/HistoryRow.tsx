/*
 * Draws one entry of an asset's history, and turns statuses and event types into readable text.
 * The status text is shared with the report form, so both name a status alike.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { eventTypes, isKnownStatus, statusColor } from '../assetHelpers';
import type { HistoryEntry } from './history';

/**
 * A status that is not known is shown as it came, and a missing one gives an empty text.
 */
export const statusText = (status?: string | null) =>
  isKnownStatus(status) ? t(`assetView.statuses.${status}`) : (status ?? '');

/**
 * Works as `statusText` does: a type that `eventTypes` lacks is shown untranslated.
 */
const eventText = (type?: string | null) =>
  type && type in eventTypes ? t(`assetView.events.${type as keyof typeof eventTypes}`) : (type ?? '');

/**
 * The status decides the title, and the type counts only where there is none, as in the events
 * that `historyOf` converts. In the last line the missing parts are filtered out before joining,
 * so a name without a time leaves no stray separator.
 */
export function HistoryRow({ item }: { item: HistoryEntry }) {
  const { type, status, description, images = [], timestamp, userName } = item;
  return (
    <View style={styles.row}>
      <View style={[styles.dot, { backgroundColor: statusColor(status) ?? Color.LIGHT_GREY }]} />
      <View style={styles.texts}>
        <Text style={styles.title}>{status ? statusText(status) : eventText(type)}</Text>
        {description ? <Text style={styles.text}>{description}</Text> : null}
        {images.length > 0 && (
          <View style={styles.images}>
            {images.map(({ mediumUrl }) => (
              <CachedImage key={mediumUrl} source={mediumUrl} style={styles.image} />
            ))}
          </View>
        )}
        <Text style={styles.small}>
          {[userName, timestamp && getLocalizedDateString(timestamp)].filter(Boolean).join(' · ')}
        </Text>
      </View>
    </View>
  );
}

/**
 * The radius is half of it, 6, for a round dot.
 */
const DOT = 12;
const IMAGE = 96;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Padding.MEDIUM, padding: Padding.MEDIUM },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, marginTop: Padding.TINY },
  texts: { flex: 1, gap: Padding.TINY },
  title: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_80 },
  small: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60 },
  images: { flexDirection: 'row', flexWrap: 'wrap', gap: Padding.SMALL },
  image: { width: IMAGE, height: IMAGE, borderRadius: 6, backgroundColor: Color.GRAY_1 },
});
