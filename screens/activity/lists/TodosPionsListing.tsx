import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { onActionDismiss } from '@/cards/actionTiles/useActionTiles';
import { useDeletionReset } from '@/cards/pions/useDeletionReset';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { getTodoActivity } from '@/data/quickStart/selectors';
import type { ImmutablePion } from '@/data/records';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { isDefaultActionTile } from '@/ui/looks/actionTiles';
import { lazyPage } from '@/ui/tabs/lazyPage';
import { Padding } from '@/ui/tokens';
import { NewsList } from './parts/NewsList';
import { openPion } from './parts/openPion';
import { TodoListItem } from './parts/TodoListItem';
import type { HomeListProps } from './types';

/** The suggested actions of a home. */
export const TodosPionsListing = lazyPage(({ homeId, active, ...list }: HomeListProps) => {
  const navigation = useNavigation<ScreenNavigation>();
  const items = useSelectorWhile(active, (state) => getTodoActivity(state, homeId));
  // Undefined for an empty list. As a plain id it changes only when another item comes first, so
  // changes further down do not give renderRow a new identity.
  const firstId = items.first()?.get('id');
  useDeletionReset();

  const open = useLatest((pion: ImmutablePion) =>
    openPion(pion, navigation, { parentTitle: t('tabbar.vorlaStart') }),
  );

  // The first row and the default tiles have a margin below only. The others have the same margin
  // above as well, which sets them apart from the row before.
  const renderRow = useCallback(
    (pion: ImmutablePion) => (
      <TodoListItem
        pion={pion}
        card={pion.get('cardInfo')}
        onPionPress={open}
        onDismiss={onActionDismiss}
        containerStyle={pion.get('id') === firstId || isDefaultActionTile(pion) ? styles.close : styles.apart}
      />
    ),
    [open, firstId],
  );

  return <NewsList {...list} testID="TodosPionsListing" items={items} renderRow={renderRow} />;
});

const styles = StyleSheet.create({
  close: { marginBottom: Padding.SMALL },
  apart: { marginVertical: Padding.SMALL },
});
