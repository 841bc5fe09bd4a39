/*
 * Shows the feed of all homes as one long list under a notice about its loading. The feed's
 * sections are flattened into rows with keys of their own, and useRows hands over known rows again
 * where reuse finds them the same. renderRow then picks the component by the item's type and,
 * failing that, by whether it stands in the inbox. Presses on the rows come together in open,
 * which shows the item and, except for events, dismisses it from the new ones.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { onActionDismiss } from '@/cards/actionTiles/useActionTiles';
import { InboxListItem } from '@/cards/inbox/InboxListItem';
import { useDeletionReset } from '@/cards/pions/useDeletionReset';
import { ActivityTypes } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { reuse, toImmutable } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { TABS } from '@/data/cards/actionTypes';
import { activity } from '@/data/general/actions';
import { type ActivitySection, getActivityLoading, getAllActivityJS } from '@/data/general/activitySelectors';
import type { Card, ImmutableCard, ImmutablePion } from '@/data/records';
import { isPionFromInbox } from '@/data/tiles';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Load } from '@/ui/hooks/useRequest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { useFrame } from '@/ui/layers/useFrame';
import { ACTIVITY_BACKGROUND, Padding } from '@/ui/tokens';
import { ActivityList } from './parts/ActivityList';
import { NewListItem } from './parts/NewListItem';
import { openPion } from './parts/openPion';
import { TipListItem } from './parts/TipListItem';
import { TodoListItem } from './parts/TodoListItem';
import type { HomeListProps } from './types';

type Row = {
  key: string;
  pion: ImmutablePion;
  card: ImmutableCard;
  /** Where the person has several homes. */
  homeTitle: string | null;
  isInInbox: boolean;
};

/** One item may stand in two lists of the feed. */
const rowsOf = ({ card, home, data }: ActivitySection): Row[] =>
  data.map((pion) => {
    // An item without a tab counts as new. The default applies to undefined alone, so a tab of
    // null would stay null.
    const { tab = TABS.NEW } = pion as { tab?: string };
    // The tab is part of the key because the id alone would occur twice for an item in two lists.
    // Item 7 in tabs A and B gives "A 7" and "B 7".
    return {
      key: `${tab} ${pion.id}`,
      pion: toImmutable(pion),
      card: toImmutable(card as Card),
      homeTitle: home,
      isInInbox: tab === TABS.INBOX,
    };
  });

const keyOf = ({ key }: Row) => key;

/** The feed is made anew at every change. What is the same in it stays as it was, and is not drawn again. */
function useRows(feed: ActivitySection[]) {
  // Lives as long as the list and holds the rows of the last feed by key. On the first feed it is
  // empty, so reuse gets undefined for the old row.
  const known = useRef(new Map<string, Row>());
  return useMemo(() => {
    const data = feed.flatMap(rowsOf).map((row) => reuse(known.current.get(row.key), row));
    // It keeps what reuse returned, not the fresh rows, so the next feed is compared with the
    // objects that are in the list now. Keys that have left the feed are forgotten here.
    known.current = new Map(data.map((row) => [row.key, row]));
    return [{ key: 'feed', data }];
  }, [feed]);
}

/**
 * There is no homeId, since the rows come from several homes and carry their own card and home
 * title.
 */
type Props = Omit<HomeListProps, 'homeId'> & {
  /** Of the feed. */
  load: Load;
};

/** All that is new or waits, in all homes of the person, folder by folder. */
export function AllActivityListing({ active, load, containerStyle, ...list }: Props) {
  const navigation = useNavigation<ScreenNavigation>();
  const { height } = useFrame();
  const feed = useSelectorWhile(active, getAllActivityJS);
  const isLoading = useSelector(getActivityLoading);
  const sections = useRows(feed);
  useDeletionReset();

  const open = useLatest((pion: ImmutablePion, card?: ImmutableCard | null) => {
    // An event goes to its editor and returns early, so it is neither marked as viewed nor
    // dismissed here.
    if (pion.get('type') === PionTypes.TIMELINE)
      return openEventEditor({ pion, cardId: card?.get('id'), navigate: navigation.navigate });

    // Unless the item is a web page, openPion only asks for the next animation frame. The status
    // update and the dismissal below therefore run before the screen is pushed.
    openPion(pion, navigation, { parentTitle: t('tabbar.activity') });
    // What came in waits until it lies in a folder.
    if (!isPionFromInbox(pion)) updatePionViewStatus({ pion, cardId: pion.get('card') });
    // The type is NEW whichever tab the row came from.
    dispatch(activity.dismissActivityItem({ type: ActivityTypes.NEW, pionId: pion.get('id') }));
  });

  // Must keep its identity between renders, because ActivityList draws the rows again for another
  // function.
  const renderRow = useCallback(
    ({ pion, card, homeTitle, isInInbox }: Row) => {
      const row = { pion, card, onPionPress: open };
      // The type is asked before the tab, so a to-do or a tip that came in by the inbox still gets
      // the row of its own kind.
      if (pion.get('type') === PionTypes.ACTION)
        return <TodoListItem {...row} homeTitle={homeTitle} onDismiss={onActionDismiss} />;
      if (pion.get('type') === PionTypes.TIP) return <TipListItem {...row} homeTitle={homeTitle} />;
      if (isInInbox) return <InboxListItem pion={pion} navigation={navigation} onPress={open} />;
      return <NewListItem {...row} navigation={navigation} />;
    },
    [open, navigation],
  );

  // ActivityList spreads these props after scrollViewProps, so a style given here replaces the one
  // in there and has to include it. The bottom padding comes after containerStyle and wins over
  // it: a frame 800 high gives 267. The placeholder waits for a load that is done, so a failed one
  // does not pass for an empty feed.
  return (
    <ActivityList
      {...list}
      testID="AllActivityListing"
      sections={sections}
      keyExtractor={keyOf}
      renderRow={renderRow}
      isEmpty={!feed.length && !isLoading && load.status === 'done'}
      ListHeaderComponent={
        <View style={styles.notice}>
          {/* The screen itself shows that it is loading. */}
          <LoadNotice hasContent load={load} />
        </View>
      }
      style={[list.scrollViewProps.style, styles.list]}
      contentContainerStyle={[containerStyle, { paddingBottom: Math.round(height / 3) }]}
    />
  );
}

const styles = StyleSheet.create({
  list: { backgroundColor: ACTIVITY_BACKGROUND },
  notice: { paddingHorizontal: 2 * Padding.SMALL },
});
