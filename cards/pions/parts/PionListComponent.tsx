import { View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import { Badges } from '@/pions/status/Badges';
import { ActionTile } from '../../actionTiles/ActionTile';
import { FoldingRow } from '../FoldingRow';
import type { Direction } from './moveWithin';

export type RowProps = {
  /** Id, title and home of the folder: with its items, each change of one would draw every row. */
  card: ImmutableCard;
  navigate: ScreenNavigation['navigate'];
  pionMove: (pion: ImmutablePion, direction: Direction) => void;
  /** Folds the row away. */
  onDismiss: (pion: ImmutablePion) => Promise<void>;
  onPressActionTile: (pion: ImmutablePion) => void;
  onLayoutPion: () => void;
};

type Props = RowProps & {
  pion: ImmutablePion;
  isFirst: boolean;
  isLast: boolean;
  shouldBeHighlighted: boolean;
};

/** One row of a folder. A type that has no component takes no room. */
export function PionListComponent({ pion, onLayoutPion, onPressActionTile, ...props }: Props) {
  const [id, type] = [pion.get('id'), pion.get('type')];
  if (type === PionTypes.ACTION) {
    return (
      <View onLayout={onLayoutPion}>
        <FoldingRow pionId={id}>
          <ActionTile
            pion={pion}
            onPress={onPressActionTile}
            onDismiss={props.onDismiss}
            shouldBeHighlighted={props.shouldBeHighlighted}
          />
        </FoldingRow>
      </View>
    );
  }

  const Kind = ConnectedPionComponentsByType[type];
  if (!Kind) return null;
  return (
    <View onLayout={onLayoutPion}>
      {type !== PionTypes.PENDING && <Badges pion={pion} cardId={props.card.get('id')} />}
      <FoldingRow pionId={id}>
        <Kind {...props} pion={pion} />
      </FoldingRow>
    </View>
  );
}
