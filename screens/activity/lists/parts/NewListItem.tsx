import { memo, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { toImmutable } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { Card, ImmutableCard, ImmutablePion } from '@/data/records';
import { ConnectedPionComponentsByType, NewTabActivityPionComponentsByType } from '@/pions/componentTables';
import { Badges } from '@/pions/status/Badges';
import { CollapsibleRow, type CollapsibleRowHandle } from '@/ui/lists/Collapsible';
import { Color, Padding } from '@/ui/tokens';
import { opensWebPage } from './openPion';

type Props = {
  pion: ImmutablePion;
  card?: ImmutableCard | null;
  onPionPress: (pion: ImmutablePion, card?: ImmutableCard | null) => void;
  navigation: ScreenNavigation;
};

const statusOf = ({ pion }: Props) => pion.getIn(['payload', 'status']);

/** An item that somebody has added. It goes out of sight before it opens, since it is new no longer. */
export const NewListItem = memo(
  function NewListItem({ pion, card, onPionPress, navigation }: Props) {
    const row = useRef<CollapsibleRowHandle>(null);
    const type = pion.get('type');
    const Kind = NewTabActivityPionComponentsByType[type] && ConnectedPionComponentsByType[type];
    if (!Kind) return null;

    const press = async () => {
      const collapsed = row.current?.collapse();
      // A browser opens a page only in the press itself.
      if (!opensWebPage(pion)) await collapsed;
      onPionPress(pion, card);
    };

    return (
      <CollapsibleRow ref={row}>
        <Badges shouldShowNewBadge pion={pion} cardId={pion.get('card')} />
        <Kind
          fromActivity
          shouldShowNewBadge
          pion={pion}
          card={card ?? toImmutable({ id: pion.get('card') } as Card)}
          navigate={navigation.push as ScreenNavigation['navigate']}
          onPress={press}
          style={styles.plate}
          shadowsStyle={styles.plate}
        />
      </CollapsibleRow>
    );
  },
  // While a page is made into a receipt its status changes, and nothing else that shows here.
  (before, now) => statusOf(before) === statusOf(now),
);

const styles = StyleSheet.create({
  plate: {
    marginHorizontal: Padding.SMALL,
    marginVertical: Padding.TINY,
    backgroundColor: Color.WHITE,
  },
});
