/*
 * Fills a SectionedList with 5000 rows in 50 sections, to scroll through, jump within and remove
 * from. All things sit in one flat array in state, and the sections are derived from it on each
 * render. Pressing or removing a row goes back to that array by id, so headers and their counts
 * follow.
 */
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { CollapsibleRow, type CollapsibleRowHandle } from '@/ui/lists/Collapsible';
import { SectionedList } from '@/ui/lists/SectionedList';
import type { LongListHandle } from '@/ui/lists/types';
import { FontStyle, Padding } from '@/ui/tokens';
import { Hideable, idOf, makeThings, pressed, shapeOf, type Thing, Tile } from '../listExamples';

export const title = 'Sectioned list';

const SECTIONS = 50;
const SECTION_SIZE = 100;

type RowProps = { thing: Thing; onPress: (id: string) => void; onRemove: (id: string) => void };

function Row({ thing, onPress, onRemove }: RowProps) {
  const row = useRef<CollapsibleRowHandle>(null);
  // The collapse is awaited before the thing leaves the state; removing it first would unmount the
  // row before it could close. With no handle in the ref, the removal simply goes ahead.
  const remove = async () => {
    await row.current?.collapse();
    onRemove(thing.id);
  };
  return (
    <CollapsibleRow ref={row} style={[styles.row, { height: 40 + 50 * shapeOf(thing) }]}>
      <Tile thing={thing} onPress={onPress} />
      <View style={styles.button}>
        <SelectorButton title={`Remove ${thing.id}`} onPress={remove} />
      </View>
    </CollapsibleRow>
  );
}

function sectionOf(things: Thing[], section: number) {
  // Membership follows the thing's own number, not its place in the array: 100 / 100 gives section
  // 1, while 101 / 100 rounds up to 2. Removing a row therefore never moves others across a
  // header.
  const data = things.filter(({ number }) => Math.ceil(number / SECTION_SIZE) === section);
  const header = (
    <Text role="heading" style={styles.header}>
      Section {section}: {data.length} rows
    </Text>
  );
  return { key: `${section}`, data, header };
}

export default function Sectioned() {
  const list = useRef<LongListHandle>(null);
  // Passed as a function so that the 5000 things are made for the first render only.
  const [things, setThings] = useState(() => makeThings(SECTIONS * SECTION_SIZE));

  // Each section filters the whole array, and one with no rows left keeps its header, with a count
  // of 0.
  const sections = Array.from({ length: SECTIONS }, (_, index) => sectionOf(things, index + 1));

  // The empty dependency list works because the setters take the current array as an argument and
  // close over no state. It keeps renderItem the same function between renders.
  const renderItem = useCallback(
    ({ item }: { item: Thing }) => (
      <Row
        thing={item}
        onPress={(id) => setThings((all) => pressed(all, id))}
        onRemove={(id) => setThings((all) => all.filter((thing) => thing.id !== id))}
      />
    ),
    [],
  );

  return (
    <Hideable
      buttons={['12', '3000'].map((id) => (
        <SelectorButton
          key={id}
          title={`To ${id}`}
          onPress={() => list.current?.scrollToItem(id, { viewOffset: 150 })}
        />
      ))}
    >
      <SectionedList
        ref={list}
        testID="list"
        sections={sections}
        keyExtractor={idOf}
        renderItem={renderItem}
      />
    </Hideable>
  );
}

const styles = StyleSheet.create({
  header: { ...FontStyle.CAPS_BIG, margin: Padding.MEDIUM },
  row: { flexDirection: 'row', paddingHorizontal: Padding.TINY },
  button: { justifyContent: 'center', padding: Padding.SMALL },
});
