/*
 * Draws a to-do as a tile that can fold away, with the folder's header above it unless it is a
 * default tile. The memo comparison returns true throughout, so new props do not redraw a mounted
 * row. The callbacks must therefore stay valid for as long as the row lives.
 */
import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ActionTile } from '@/cards/actionTiles/ActionTile';
import { FoldingRow, foldAway } from '@/cards/pions/FoldingRow';
import { PionTypes } from '@/core/constants/pions';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { isDefaultActionTile } from '@/ui/looks/actionTiles';
import { PionCardHeader } from './PionCardHeader';

type Props = {
  pion: ImmutablePion;
  card?: ImmutableCard | null;
  homeTitle?: string | null;
  onPionPress: (pion: ImmutablePion) => void;
  onDismiss: (pion: ImmutablePion) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A suggested to-do. It folds away when it is dismissed, and opens again if that has failed. */
export const TodoListItem = memo(
  function TodoListItem({ pion, card, homeTitle, onPionPress, onDismiss, containerStyle }: Props) {
    if (pion.get('type') !== PionTypes.ACTION) return null;
    const id = pion.get('id');
    const dismiss = async () => {
      // The id is the one given to FoldingRow. Waiting lets the row fold before onDismiss is told,
      // and if folding throws, onDismiss is not called.
      await foldAway(id);
      onDismiss(pion);
    };
    return (
      <FoldingRow pionId={id}>
        <View style={containerStyle}>
          {/* The tile shows the folder itself. */}
          {!isDefaultActionTile(pion) && <PionCardHeader card={card} homeTitle={homeTitle} />}
          <ActionTile hasCardInfo pion={pion} onPress={onPionPress} onDismiss={dismiss} />
        </View>
      </FoldingRow>
    );
  },
  () => true,
);
