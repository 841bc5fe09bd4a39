import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { InboxListItem } from '@/cards/inbox/InboxListItem';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { recent } from '@/data/quickStart/actions';
import { getInboxActivity } from '@/data/quickStart/selectors';
import type { ImmutablePion } from '@/data/records';
import { useLatest } from '@/ui/hooks/useLatest';
import { ActivityList } from './parts/ActivityList';
import { homeListing, useSelectorInView } from './parts/homeListing';
import { openPion } from './parts/openPion';
import { idOf, toSections } from './parts/rows';

/** What came into the inbox of a home. */
export const InboxListing = homeListing(({ homeId, active, containerStyle, ...list }) => {
  const dispatch = useDispatch();
  const navigation = useNavigation<ScreenNavigation>();
  const items = useSelectorInView(active, (state) => getInboxActivity(state, homeId));

  const open = useLatest((pion: ImmutablePion) => {
    dispatch(recent.add({ item: pion, homeId }));
    openPion(pion, navigation, { parentTitle: t('tabbar.vorlaStart') });
  });

  const renderRow = useCallback(
    (pion: ImmutablePion) => <InboxListItem pion={pion} navigation={navigation} onPress={open} />,
    [open, navigation],
  );

  return (
    <ActivityList
      {...list}
      testID="InboxListing"
      sections={toSections(items)}
      keyExtractor={idOf}
      renderRow={renderRow}
      isEmpty={items.isEmpty()}
      contentContainerStyle={containerStyle}
    />
  );
});
