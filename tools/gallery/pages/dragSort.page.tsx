/*
 * Tries `DragSortList` in three looks: rows, a grid, and rows lifted by a grip. `DragSort` holds
 * the look and the lock, while `List` holds the items and picks the drawing from `looks`. After a
 * move the list hands back the items in their new order; `List` stores them and reports their ids.
 */
import { useState } from 'react';
import { StyleSheet, Switch, Text, TextInput, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { DragGrip } from '@/ui/lists/DragGrip';
import { DragSortList } from '@/ui/lists/DragSortList';
import { Color, FontStyle, Padding, ROW_MINHEIGHT } from '@/ui/tokens';
import { useResult } from '../useResult';

export const title = 'Lists to put in order';

type Item = { id: string; text: string };
/**
 * Also the keys of `looks`, whose `Record` type demands a drawing for each kind.
 */
type Kind = 'Rows' | 'Grid' | 'Grips';

const KINDS: Kind[] = ['Rows', 'Grid', 'Grips'];
/**
 * Besides the starting length this marks the border between the first items and added ones: an id
 * above 30 was made by the `Add` button.
 */
const COUNT = 30;
/**
 * Index 0 gives id 1. `Add` passes the present length, so 30 items are followed by id 31. This
 * keeps ids unique as long as items are not removed.
 */
const itemAt = (index: number) => ({ id: `${index + 1}`, text: `Item ${index + 1}` });

type Props = { kind: Kind; disabled: boolean; tell: ReturnType<typeof useResult>['tell'] };

function List({ kind, disabled, tell }: Props) {
  const [data, setData] = useState(() => Array.from({ length: COUNT }, (_, index) => itemAt(index)));
  // The id stays and the text alone changes, so the key holds and the field being typed in is not
  // mounted anew.
  const type = (id: string, text: string) =>
    setData(data.map((item) => (item.id === id ? { id, text } : item)));

  // Made at each draw, since the drawings use the current `tell` and `type`. `isActive` marks the
  // item that is lifted.
  const looks: Record<Kind, (item: Item, isActive: boolean) => React.ReactNode> = {
    // The row holds a press area and a switch of its own, and both report, so it can be seen which
    // touches reach them and which lift the row.
    Rows: ({ text }, isActive) => (
      <View style={[styles.row, isActive && styles.lifted]}>
        <Touchable style={styles.fill} onPress={() => tell('onPress')(text)}>
          <Text style={FontStyle.TEXT_BIG}>{text}</Text>
        </Touchable>
        <Switch aria-label={text} onValueChange={tell('onValueChange')} />
      </View>
    ),
    // React Native flattens nested style arrays and skips `false`, so an item at rest has the tile
    // style alone.
    Grid: ({ text }, isActive) => (
      <View style={[styles.tile, isActive && [styles.lifted, styles.tilted]]}>
        <Text style={FontStyle.TEXT_BIG}>{text}</Text>
      </View>
    ),
    // Autofocus is for added items: with 30 fields asking at the start, they would take the focus
    // from one another. Item 3 has no grip to be lifted by.
    Grips: ({ id, text }, isActive) => (
      <View style={[styles.row, isActive && styles.lifted]}>
        <TextInput
          aria-label={`Text ${id}`}
          autoFocus={Number(id) > COUNT}
          value={text}
          onChangeText={(typed) => type(id, typed)}
          style={[FontStyle.TEXT_BIG, styles.fill]}
        />
        {id !== '3' && (
          <DragGrip style={styles.grip}>
            <View style={styles.bars} />
          </DragGrip>
        )}
      </View>
    ),
  };

  return (
    <DragSortList
      testID="list"
      data={data}
      keyExtractor={({ id }) => id}
      getLabel={({ text }) => text}
      renderItem={({ item, isActive }) => looks[kind](item, isActive)}
      onReorder={(items) => {
        // The new order must be kept, or the next draw would hand the old one back to the list.
        setData(items);
        // The ids go as separate numbers: the order 2, 1, 3 is told as three arguments.
        tell('onReorder')(...items.map(({ id }) => Number(id)));
      }}
      liftBy={kind === 'Grips' ? 'grip' : 120}
      columns={kind === 'Grid' ? 3 : 1}
      disabled={disabled}
      gap={Padding.TINY}
      contentContainerStyle={styles.content}
      header={<Text style={styles.header}>{kind}</Text>}
      footer={
        <View style={styles.buttons}>
          <SelectorButton title="Add" onPress={() => setData([...data, itemAt(data.length)])} />
        </View>
      }
    />
  );
}

export default function DragSort() {
  const { tell, result } = useResult();
  const [kind, setKind] = useState<Kind>('Rows');
  const [disabled, setDisabled] = useState(false);
  // The key mounts `List` anew when the kind changes, so order and typed texts start over. `Lock`
  // is a plain prop and leaves them as they are.
  return (
    <>
      <View style={styles.buttons}>
        {KINDS.map((other) => (
          <SelectorButton key={other} title={other} active={other === kind} onPress={() => setKind(other)} />
        ))}
        <SelectorButton title="Lock" active={disabled} onPress={() => setDisabled(!disabled)} />
      </View>
      {result}
      <List key={kind} kind={kind} disabled={disabled} tell={tell} />
    </>
  );
}

/**
 * Spread first in `row` and `tile`. `lifted` comes later in the style arrays, so its white
 * replaces this sand.
 */
const box = { borderRadius: 12, backgroundColor: Color.VORLA_SAND };
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Padding.SMALL, padding: Padding.MEDIUM },
  content: { paddingHorizontal: Padding.MEDIUM },
  header: { ...FontStyle.TITLE_SMALL, margin: Padding.MEDIUM, textAlign: 'center' },
  row: {
    ...box,
    flexDirection: 'row',
    alignItems: 'center',
    height: ROW_MINHEIGHT,
    paddingHorizontal: Padding.MEDIUM,
  },
  fill: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  tile: { ...box, aspectRatio: 1, alignItems: 'center', justifyContent: 'center' },
  lifted: { backgroundColor: Color.WHITE, boxShadow: `0 8px 24px ${Color.BLACK_50}` },
  tilted: { transform: [{ rotate: '5deg' }, { scale: 1.1 }] },
  grip: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  bars: { width: 22, height: 8, borderTopWidth: 2, borderBottomWidth: 2, borderColor: Color.DARK_GREY },
});
