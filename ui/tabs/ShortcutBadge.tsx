/*
 * Draws the red number on a tab's title. `COUNTS` pairs a tab's id with the selector that counts
 * for it, and both exports read that map: the bar's item asks `hasBadge` before it mounts the
 * badge, which then runs the matching selector against the store with the current home.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { TABS } from '@/data/cards/actionTypes';
import {
  getArticlesBadgeCount,
  getInboxBadgeCount,
  getNewBadgeCount,
  getTodoBadgeCount,
  getUnreadTipsBadgeCount,
} from '@/data/quickStart/badgeCounts';
import { CENTRED, Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';

/**
 * A cap with no sign that more are waiting: 1500 items are drawn as a plain 999.
 */
const MOST = 999;
/**
 * The height and the least width, so a single digit sits in a circle and longer numbers stretch it
 * sideways.
 */
const SIZE = 20;

// A map, since the id of a tab may be any title that somebody gave a tag.
const COUNTS = new Map<string, typeof getNewBadgeCount>([
  [TABS.NEW, getNewBadgeCount],
  [TABS.TODO, getTodoBadgeCount],
  [TABS.INBOX, getInboxBadgeCount],
  [TABS.ARTICLES, getArticlesBadgeCount],
  [TABS.TIPS, getUnreadTipsBadgeCount],
]);

export const hasBadge = (type: string) => COUNTS.has(type);

/** How many things wait behind a tab in the current home. */
export function ShortcutBadge({ type }: { type: string }) {
  const count = useSelector((state: RootState) => COUNTS.get(type)?.(state, currentHomeId(state)));
  // Covers both a count of 0 and the undefined that an id outside the map yields.
  if (!count) return null;
  return (
    <View style={styles.badge}>
      <Text allowFontScaling={false} style={styles.count}>
        {Math.min(count, MOST)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    ...ShadowStyles.SHADOW_4,
    ...CENTRED,
    position: 'absolute',
    top: -Padding.TINY,
    right: Padding.TINY,
    minWidth: SIZE,
    height: SIZE,
    paddingHorizontal: Padding.TINY,
    borderRadius: SIZE / 2,
    backgroundColor: Color.TIMER_RED,
  },
  count: { ...FontStyle.TITLE_MICRO, color: Color.WHITE },
});
