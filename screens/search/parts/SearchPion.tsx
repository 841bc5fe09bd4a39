/*
 * Draws one found item with the component that the table holds for its type. The plain search
 * answer is first turned into the immutable form that these components read, and the connected
 * wrapper then picks the component and passes its props on.
 */
import { memo, useMemo } from 'react';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import { PionTypes } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { FoundPion } from '@/data/search/documents';
import { SearchPionComponentsByType } from '@/pions/componentTables';
import { connectPion } from '@/pions/frame/connectPion';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { toStoredPion } from './toStoredPion';

/** A kind that cannot be searched has no row. */
const KindOfItem = connectPion(function KindOfItem(props: PionKindProps) {
  const Kind = SearchPionComponentsByType[props.pion.get('type')];
  return Kind ? <Kind {...props} /> : null;
});

type Props = {
  pion: FoundPion;
  onPress: (pion: FoundPion, card: FoundPion['cardInfo']) => void;
  navigate: ScreenNavigation['navigate'];
};

/** A found item, as it looks in its folder. One that lies in none opens its own screen. */
export const SearchPion = memo(function SearchPion({ pion, onPress, navigate }: Props) {
  // The conversion makes a new object, so it is kept until the found item changes; otherwise the
  // row would get another pion at each render.
  const stored = useMemo(() => toStoredPion(pion), [pion]);
  // A timeline item counts even without a folder, because its press opens the event editor. For
  // the others without a folder onPress stays undefined. The handler gets the plain item, not the
  // stored one, as openPion does its own conversion.
  const leadsElsewhere = pion.card || pion.type === PionTypes.TIMELINE;
  return (
    <KindOfItem
      pion={stored}
      card={IMMUTABLE_EMPTY_OBJECT}
      navigate={navigate}
      fromSearch
      shouldShowNewBadge
      onPress={leadsElsewhere ? () => onPress(pion, pion.cardInfo) : undefined}
      testID={`Search.SearchPion.SearchListItem#${pion.id}`}
    />
  );
});
