/*
 * Shows sample tiles at a size chosen on the page, first in a horizontal row and then laid out as
 * two plain sets. The chosen size is shared by all three, while the list that shrinks on dismissal
 * feeds only the row. Pressing a tile leads nowhere: the navigation handed down answers with a
 * toast.
 */
import { useState } from 'react';
import type { ScreenNavigation } from '@/core/navigation/types';
import { getSquarePlatePionType } from '@/data/tiles';
import { SquarePlateComponentsByType } from '@/tiles/componentTable';
import type { TileRecord } from '@/tiles/frame/types';
import { BlockHorizontalScroll } from '@/tiles/rows/BlockHorizontalScroll';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Toast } from '@/ui/overlays/Toast';
import { Color } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { SPARSE_TILES, TILES } from '../tileExamples';

export const title = 'Tiles';

const SIZES = [88, 128, 320];
const GROUND = Color.VORLA_BACKGROUND_GREY;

const tell = (name: string) => void Toast({ message: `Opens "${name}"` });
/**
 * Has just the two methods a tile is expected to call here, and the cast hides the rest. A tile
 * that used another navigation method would fail when pressed.
 */
const navigation = { navigate: tell, push: tell } as unknown as ScreenNavigation;

const Tiles = ({ items, size }: { items: readonly TileRecord[]; size: number }) =>
  items.map((data) => {
    // The table may have no component for a record, and then nothing is drawn for it while the
    // others still appear.
    const Tile = SquarePlateComponentsByType[getSquarePlatePionType(data) ?? ''];
    return Tile && <Tile key={data.id} {...{ data, size, navigation }} />;
  });

export default function TilesPage() {
  const [size, setSize] = useState(128);
  const [items, setItems] = useState(TILES);
  // Removes by id, so ids must be unique within the samples. TILES itself is left alone, which
  // keeps a dismissed tile in the set below.
  const dismiss = (gone: TileRecord) => setItems(items.filter(({ id }) => id !== gone.id));

  return (
    <Page>
      <Section title="Size" row>
        {SIZES.map((side) => (
          <SelectorButton key={side} title={`${side}`} active={side === size} onPress={() => setSize(side)} />
        ))}
      </Section>
      <Section title="BlockHorizontalScroll" ground={GROUND}>
        <BlockHorizontalScroll
          {...{ data: items, navigation, size }}
          sectionId="whatsNew"
          footer="whatsNew"
          onItemDismiss={dismiss}
        />
      </Section>
      <Section title="Each kind" row ground={GROUND}>
        <Tiles items={TILES} size={size} />
      </Section>
      <Section title="With little to show, or too much" row ground={GROUND}>
        <Tiles items={SPARSE_TILES} size={size} />
      </Section>
    </Page>
  );
}
