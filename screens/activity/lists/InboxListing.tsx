/*
 * Lists the inbox items of one home and opens the pressed one. The items come from the store by
 * home id and go through NewsList, which makes them the single section of an ActivityList. A press
 * on a row comes back to open, which notes the item as recent before showing it.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { InboxListItem } from '@/cards/inbox/InboxListItem';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { recent } from '@/data/quickStart/actions';
import { getInboxActivity } from '@/data/quickStart/selectors';
import type { ImmutablePion } from '@/data/records';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { lazyPage } from '@/ui/tabs/lazyPage';
import { NewsList } from './parts/NewsList';
import { openPion } from './parts/openPion';
import type { HomeListProps } from './types';

/** What came into the inbox of a home. */
export const InboxListing = lazyPage(({ homeId, active, ...list }: HomeListProps) => {
  const navigation = useNavigation<ScreenNavigation>();
  const items = useSelectorWhile(active, (state) => getInboxActivity(state, homeId));

  const open = useLatest((pion: ImmutablePion) => {
    // The item is recorded under the home of this list, not under one read from the item. Nothing
    // is marked as viewed or dismissed here.
    dispatch(recent.add({ item: pion, homeId }));
    openPion(pion, navigation, { parentTitle: t('tabbar.vorlaStart') });
  });

  const renderRow = useCallback(
    (pion: ImmutablePion) => <InboxListItem pion={pion} navigation={navigation} onPress={open} />,
    [open, navigation],
  );

  return <NewsList {...list} testID="InboxListing" items={items} renderRow={renderRow} />;
});
