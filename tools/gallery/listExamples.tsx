/*
 * Supplies sample data and parts that gallery pages can share. `makeThings` builds numbered
 * things, which a page keeps in its state and changes through `pressed`. `Tile` shows one thing
 * and how often it was drawn, and `Hideable` puts content out of sight without unmounting it.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { FontStyle, Padding } from '@/ui/tokens';

export type Thing = { id: string; number: number; presses: number };

/**
 * Ids and numbers count from 1: a count of 3 gives the ids 1, 2 and 3.
 */
export const makeThings = (count: number): Thing[] =>
  Array.from({ length: count }, (_, index) => ({ id: `${index + 1}`, number: index + 1, presses: 0 }));

export const idOf = ({ id }: Thing) => id;

/**
 * Only the pressed thing becomes a new object. The others keep their identity, so a list that
 * compares items can leave their cells alone.
 */
export const pressed = (things: Thing[], id: string) =>
  things.map((thing) => (thing.id === id ? { ...thing, presses: thing.presses + 1 } : thing));

/** Landscape, square or portrait, in no order that the eye can see. */
export const shapeOf = ({ number }: Thing) =>
  [0.6, 1, 1.4][Math.floor(Math.abs(Math.sin(number)) * 1000) % 3] ?? 1;

/**
 * Number 8 gives 376 % 360, a hue of 16. As 47 and 360 share no factor, a hue returns only after
 * 360 numbers.
 */
export const colourOf = (number: number) => `hsl(${(number * 47) % 360}, 50%, 85%)`;

type TileProps = { thing: Thing; note?: string; onPress?: (id: string) => void };

/** Counts how often it is drawn. */
export function Tile({ thing, note, onPress }: TileProps) {
  // A ref and not state, since setting state after each draw would cause the next one without end.
  const draws = useRef(0);
  // Without a list of dependencies this runs after each draw. The text is made before that, so it
  // adds 1: the first draw reads 0 and shows 1.
  useEffect(() => {
    draws.current += 1;
  });
  return (
    <Touchable
      testID="cell"
      label={`Item ${thing.id}`}
      onPress={() => onPress?.(thing.id)}
      style={[styles.tile, { backgroundColor: colourOf(thing.number) }]}
    >
      <Text style={FontStyle.TITLE_SMALL}>{thing.id}</Text>
      <Text style={FontStyle.TEXT_SMALL}>
        {[note, `drawn ${draws.current + 1}`].filter(Boolean).join('\n')}
      </Text>
    </Touchable>
  );
}

/** A row of buttons over something that can be hidden as a navigator hides a screen. */
export function Hideable({ buttons, children }: { buttons: ReactNode; children: ReactNode }) {
  // The hash is read once, when mounting; later changes to it have no effect.
  const [hidden, setHidden] = useState(() => location.hash === '#hidden');
  // Hidden children stay mounted under `display: none` and so keep their state.
  return (
    <>
      <View style={styles.buttons}>
        <SelectorButton title={hidden ? 'Show' : 'Hide'} onPress={() => setHidden(!hidden)} />
        {buttons}
      </View>
      <View style={hidden ? styles.hidden : styles.shown}>{children}</View>
    </>
  );
}

const styles = StyleSheet.create({
  tile: { flexGrow: 1, margin: Padding.TINY, padding: Padding.TINY, borderRadius: 12, overflow: 'hidden' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: Padding.SMALL, padding: Padding.SMALL },
  shown: { flex: 1 },
  hidden: { display: 'none' },
});
