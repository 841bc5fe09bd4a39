import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { PionTypes } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import { currentHomeId } from '@/core/session/selectors';
import type { Card, ImmutableCard, ImmutablePion } from '@/data/records';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import { Badges } from '@/pions/status/Badges';
import { PionCardHeader } from './PionCardHeader';

type Props = {
  pion: ImmutablePion;
  card?: ImmutableCard | null;
  homeTitle?: string | null;
  /** Only a tip that leads to a web page calls it. The others act by themselves. */
  onPionPress: (pion: ImmutablePion) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A tip without a folder may lead to making one, which then belongs to the home in view. */
const inHome = (home: string | null) => toImmutable({ home } as Card);

/** Advice from the service. It stays in its place when it has been read. */
export const TipListItem = memo(
  function TipListItem({ pion, card, homeTitle, onPionPress, containerStyle }: Props) {
    const homeId = useSelector(currentHomeId);
    const Tip = ConnectedPionComponentsByType[PionTypes.TIP];
    if (pion.get('type') !== PionTypes.TIP || !Tip) return null;
    const cardId = pion.get('card');
    return (
      <View style={containerStyle}>
        <PionCardHeader card={card} homeTitle={homeTitle} />
        <View>
          <Badges pion={pion} cardId={cardId} />
          <Tip fromActivity pion={pion} card={cardId ? card : inHome(homeId)} onPress={onPionPress} />
        </View>
      </View>
    );
  },
  () => true,
);
