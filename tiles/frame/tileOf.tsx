import type { ComponentType } from 'react';
import { toImmutable } from '@/core/immutable';
import type { ImmutablePion, Pion } from '@/data/records';
import { getMicroTagCardTitle, type SquarePlateType } from '@/data/tiles';
import { GenericSquarePlate } from './GenericSquarePlate';
import type { GenericSquarePlateProps, SquarePlateProps, TileNavigation } from './types';

export type TileBodyProps<Item> = { item: Item; size: number; fromWhatsNew: boolean };

type Look = Partial<
  Pick<
    GenericSquarePlateProps,
    'contentContainerStyle' | 'hideTag' | 'iconComponent' | 'tagContainerStyle' | 'tagText' | 'tagTextStyle'
  >
>;
/** `pion` is the item as routes want it. */
type Place = { navigation: TileNavigation; homeTitle: string; pion: ImmutablePion };

/** How one kind of tile differs from the others. */
export type TileKind<Item> = {
  type: SquarePlateType;
  /** Begins its test identifier. */
  name: string;
  /** The text below the square. */
  caption: (item: Item) => string | null | undefined;
  Body: ComponentType<TileBodyProps<Item>>;
  /** What a press opens, unless the row has an action of its own. */
  open: (item: Item, place: Place) => void;
  /** The row's action does not replace `open`. */
  alwaysOpens?: boolean;
  /** What a press on the tag opens, in place of the folder. */
  openTag?: (navigation: TileNavigation) => void;
  /** Where it departs from the common look. Without a `tagText`, the tag names the item's folder. */
  look?: (item: Item) => Look;
};

function KindTile<Item>({
  kind,
  homeTitle = '',
  onPress,
  contentContainerStyle,
  ...plate
}: SquarePlateProps & { kind: TileKind<Item> }) {
  const { data, size, navigation, fromWhatsNew = false } = plate;
  const { Body, openTag } = kind;
  // Only items of the kind reach it, and these have its fields.
  const item = data as Item;
  const look = kind.look?.(item);

  const press = () => {
    if (onPress && !kind.alwaysOpens) onPress();
    else kind.open(item, { navigation, homeTitle, pion: toImmutable(data as Pion) });
  };

  return (
    <GenericSquarePlate
      tagText={getMicroTagCardTitle(data.cardInfo) ?? ''}
      {...plate}
      {...look}
      type={kind.type}
      testID={`${kind.name}#${data.id}`}
      bottomText={kind.caption(item) ?? ''}
      contentContainerStyle={[look?.contentContainerStyle, contentContainerStyle]}
      renderContent={() => <Body item={item} size={size} fromWhatsNew={fromWhatsNew} />}
      onPress={press}
      onPressTag={openTag && (() => openTag(navigation))}
    />
  );
}

/** Makes the component of a kind. */
export const tileOf =
  <Item,>(kind: TileKind<Item>) =>
  (props: SquarePlateProps) => <KindTile {...props} kind={kind} />;
