/*
 * Lists the tips of one home in two sections, the unread ones above the read ones with a heading
 * between them. Both sets come from the store as plain objects, are rid of overlaps and turned
 * into immutable records for the rows. A pressed tip comes back to open, which follows it into its
 * folder.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useMemo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import { getReadTipsActivityByHome } from '@/data/general/activitySelectors';
import { getUnreadTipsActivity } from '@/data/quickStart/selectors';
import type { ImmutablePion, Pion } from '@/data/records';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { lazyPage } from '@/ui/tabs/lazyPage';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { ActivityList } from './parts/ActivityList';
import { idOf } from './parts/NewsList';
import { openPion } from './parts/openPion';
import { TipListItem } from './parts/TipListItem';
import type { HomeListProps } from './types';

/**
 * The rows and idOf read their item with get, which a plain object lacks.
 */
const toPions = (tips: readonly object[]) => tips.map((tip) => toImmutable(tip as Pion));

/** The tips for a home, first the unread ones. */
export const TipsPionsListing = lazyPage(({ homeId, active, containerStyle, ...list }: HomeListProps) => {
  const navigation = useNavigation<ScreenNavigation>();
  const unread = useSelectorWhile(active, (state) => getUnreadTipsActivity(state, homeId));
  const read = useSelectorWhile(active, (state) => getReadTipsActivityByHome(state, homeId));

  // A string is compared by its value, so the sections below are made anew for another language
  // but not for a mere redraw.
  const title = t('activity.oldTips').toUpperCase();
  // Where both lists hold a tip, the unread one stays. With 1 and 2 unread and 2 and 3 read, the
  // second section has only 3, and no id occurs twice among the keys.
  const sections = useMemo(() => {
    // The two come by requests of their own, and one may already know that a tip has been read.
    const old = read.filter(({ id }) => !unread.some((tip) => tip.id === id));
    const header = (
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    );
    // The heading depends on what is left after the filter, so it is missing when all read tips
    // also stand among the unread.
    return [
      { key: 'unread', data: toPions(unread) },
      { key: 'read', data: toPions(old), header: old.length > 0 && header },
    ];
  }, [unread, read, title]);

  const open = useLatest((tip: ImmutablePion) => {
    if (tip.get('card')) openPion(tip, navigation, { parentTitle: t('tabbar.vorlaStart') });
  });

  const renderRow = useCallback(
    (tip: ImmutablePion) => (
      // A row never draws itself anew, and one that has been read loses its badge.
      <TipListItem
        key={String(tip.get('read'))}
        pion={tip}
        card={tip.get('cardInfo')}
        onPionPress={open}
        containerStyle={styles.tip}
      />
    ),
    [open],
  );

  // Both lists are asked unfiltered. That is enough, since a read tip is left out only when the
  // same tip is shown as unread.
  return (
    <ActivityList
      {...list}
      testID="TipsPionsListing"
      sections={sections}
      keyExtractor={idOf}
      renderRow={renderRow}
      isEmpty={!unread.length && !read.length}
      contentContainerStyle={containerStyle}
    />
  );
});

const styles = StyleSheet.create({
  title: {
    ...FontStyle.PION_TITLE_FAT,
    margin: 2 * Padding.SMALL,
    color: Color.BLACK_50,
  },
  tip: { marginBottom: Padding.MEDIUM + Padding.SMALL },
});
