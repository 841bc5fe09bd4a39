import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { ImmutableCard, ImmutableTag } from '@/data/records';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { BADGE_VIEW_MODE } from '@/pions/status/Badge';
import { Badges } from '@/pions/status/Badges';
import { getCardTitleOrPlaceholder } from '@/ui/looks/cardLook';
import { MiniTags } from '@/ui/tags/MiniTags';
import { CardItemTitle } from '../CardItemTitle';

/** What the four views of a folder are made of. */

export type CardViewProps = {
  card: ImmutableCard;
  /** Also gets a tag that was pressed, alone: a tag is a folder too. */
  onPress?: (card: ImmutableCard | ImmutableTag, column?: number) => void;
  column?: number;
};

export const titleOf = (card: ImmutableCard) =>
  getCardTitleOrPlaceholder(card.get('title'), card.get('createdAt'));

type PlateProps = CardViewProps &
  Pick<ComponentProps<typeof AnimatedPion>, 'children' | 'style' | 'shadowStyle' | 'activeBackgroundColor'>;

/** What a press opens. Tags and badges lie beside it, since a button holds no other. */
export const CardPlate = ({ card, onPress, column, ...plate }: PlateProps) => (
  <AnimatedPion
    {...plate}
    role="button"
    label={titleOf(card)}
    testID={`Card#${card.get('id')}`}
    onPress={() => onPress?.(card, column)}
  />
);

type TitleProps = Pick<ComponentProps<typeof CardItemTitle>, 'titleStyle' | 'placeholderStyle'> & {
  card: ImmutableCard;
};
export const CardTitle = ({ card, ...look }: TitleProps) => (
  <CardItemTitle {...look} title={titleOf(card)} isPlaceholder={!card.get('title')} />
);

type BadgesProps = { card: ImmutableCard; offset: ViewStyle; mini?: boolean };
/** They are pressed too, so they lie over the plate. */
export const CardBadges = ({ card, offset, mini }: BadgesProps) => (
  <View style={styles.badges}>
    <Badges card={card} offsetStyle={offset} mode={mini ? BADGE_VIEW_MODE.MINI : BADGE_VIEW_MODE.DEFAULT} />
  </View>
);

type TagsProps = CardViewProps & { width: number; style?: ViewStyle };
export const CardTags = ({ card, onPress, width, style }: TagsProps) => (
  <MiniTags tags={card.get('tags') ?? []} parentWidth={width} onPressMiniTag={onPress} style={style} />
);

const styles = StyleSheet.create({
  // On Android the picture is lifted, and would cover them.
  badges: { position: 'absolute', top: 0, left: 0, zIndex: 1, elevation: 2 },
});
