/*
 * Lists the new items of one home, and takes an item off the new ones once it is opened.
 * NewListItem first collapses its row and then calls open with the item and its card. From there
 * an event goes to the editor, while anything else is shown, marked as viewed and dismissed.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { ActivityTypes } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { activity } from '@/data/general/actions';
import { getNewActivity } from '@/data/quickStart/selectors';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { lazyPage } from '@/ui/tabs/lazyPage';
import { NewListItem } from './parts/NewListItem';
import { NewsList } from './parts/NewsList';
import { openPion } from './parts/openPion';
import type { HomeListProps } from './types';

/** The new items of a home. */
export const NewPionsListing = lazyPage(({ homeId, active, ...list }: HomeListProps) => {
  const navigation = useNavigation<ScreenNavigation>();
  const items = useSelectorWhile(active, (state) => getNewActivity(state, homeId));

  const open = useLatest((pion: ImmutablePion, card?: ImmutableCard | null) => {
    const [id, cardId] = [pion.get('id'), pion.get('card')];
    // Events leave here, before the view status and the dismissal. Without card info the editor
    // gets an undefined cardId.
    if (pion.get('type') === PionTypes.TIMELINE)
      return openEventEditor({ pion, cardId: card?.get('id'), navigate: navigation.navigate });

    // The title and the home reach the next screen only if the item lies in a folder. Otherwise
    // openPion passes on no more than parentTitle.
    openPion(pion, navigation, {
      title: card?.get('title'),
      home: homeId,
      parentTitle: t('tabbar.vorlaStart'),
    });
    updatePionViewStatus({ pion, cardId });
    dispatch(activity.dismissActivityItem({ type: ActivityTypes.NEW, pionId: id }));
  });

  const renderRow = useCallback(
    (pion: ImmutablePion) => (
      <NewListItem pion={pion} card={pion.get('cardInfo')} onPionPress={open} navigation={navigation} />
    ),
    [open, navigation],
  );

  return <NewsList {...list} testID="NewPionsListing" items={items} renderRow={renderRow} />;
});
