/*
 * Exercises the masonry list with 5000 items of differing height. The buttons change the columns,
 * scroll, empty, refill or shorten the data, and a counter shows how often scrolling came to rest.
 * Heights are calculated from the column width rather than measured, so the list can be given them
 * before a tile is drawn.
 */
import { useCallback, useRef, useState } from 'react';
import { Text } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { usePageWidth } from '@/ui/layers/useFrame';
import { MasonryList } from '@/ui/lists/MasonryList';
import type { LongListHandle, RenderItem } from '@/ui/lists/types';
import { FontStyle, Padding } from '@/ui/tokens';
import { Hideable, idOf, makeThings, pressed, shapeOf, type Thing, Tile } from '../listExamples';

export const title = 'Masonry list';

const COUNT = 5000;
const CAPTION_HEIGHT = 24;

export default function Masonry() {
  const list = useRef<LongListHandle>(null);
  // The initializer is a function, so the 5000 things are not made anew on each render.
  const [things, setThings] = useState(() => makeThings(COUNT));
  const [columns, setColumns] = useState(2);
  const [rests, setRests] = useState(0);
  const width = usePageWidth() / columns;

  // Three columns use squares instead of each thing's own shape. On a page 400 wide with two
  // columns, a shape of 1.5 gives 200 × 1.5 + 24 = 324. The function changes with width and
  // columns, since old heights would then be wrong.
  const getItemHeight = useCallback(
    (thing: Thing) => width * (columns === 3 ? 1 : shapeOf(thing)) + CAPTION_HEIGHT,
    [width, columns],
  );
  // Can stay the same across renders because the setter receives the current things; reading
  // `things` here would freeze the first array.
  const renderItem: RenderItem<Thing> = useCallback(
    ({ item, column }) => (
      <Tile thing={item} note={`column ${column}`} onPress={(id) => setThings((all) => pressed(all, id))} />
    ),
    [],
  );

  // The column button goes 2, 3, 4, 1 and round again.
  return (
    <Hideable
      buttons={
        <>
          <SelectorButton title={`Columns: ${columns}`} onPress={() => setColumns((columns % 4) + 1)} />
          <SelectorButton title="To 3000" onPress={() => list.current?.scrollToItem('3000')} />
          <SelectorButton title="Top" onPress={() => list.current?.scrollToOffset({ offset: 0 })} />
          <SelectorButton
            title={things.length ? 'Empty' : 'Fill'}
            onPress={() => setThings(makeThings(things.length ? 0 : COUNT))}
          />
          <SelectorButton title="Remove the first" onPress={() => setThings(things.slice(1))} />
          <Text style={FontStyle.TEXT_SMALL}>Rests: {rests}</Text>
        </>
      }
    >
      <MasonryList
        ref={list}
        testID="list"
        data={things}
        numColumns={columns}
        keyExtractor={idOf}
        getItemHeight={getItemHeight}
        renderItem={renderItem}
        onScrollRest={() => setRests(rests + 1)}
        ListHeaderComponent={<Text style={FontStyle.TITLE_MEDIUM}>A press changes one item</Text>}
        ListEmptyComponent={<Text style={FontStyle.TEXT_NORMAL}>Nothing here</Text>}
        ListFooterComponent={<Text style={FontStyle.TEXT_NORMAL}>The end</Text>}
        contentContainerStyle={{ padding: Padding.TINY }}
      />
    </Hideable>
  );
}
