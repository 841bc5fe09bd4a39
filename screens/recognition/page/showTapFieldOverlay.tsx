/*
 * Draws a white card just above a tapped word, with the field's title, the word itself and an
 * animated tick, and takes it away by itself. Each call puts a layer of its own on the toast level
 * and starts a timer that removes it. The card fades on its own clock, so the timer and the fade
 * must last equally long: both are built from SHOWN and FADE.
 */
import { Animated, StyleSheet, Text, View } from 'react-native';
import { fieldFilled } from '@/ui/animations/fieldFilled';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { useFade } from '@/ui/hooks/animatedValues';
import { removeLayer, setLayer } from '@/ui/layers/layers';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';

export type TapFieldOptions = {
  /** The word that was tapped. */
  text: string;
  /** The title of the field that has taken it. */
  fieldName: string;
  /** The height of the tap on the screen. */
  top: number;
};

const SHOWN = 2000;
const FADE = 2000;

const HEIGHT = 50;
const SIDE = 12;
const TICK_BOX = 48;
const TICK_SIZE = 96;

function FieldOverlay({ text, fieldName, top }: TapFieldOptions) {
  // Fully opaque for 2000 ms, then down to 0 over the next 2000 ms.
  const opacity = useFade(0, { from: 1, delay: SHOWN, duration: FADE });
  // The card's bottom edge ends three small paddings above the tap. Near the top of the screen
  // that would be negative, so it stops one small padding from the edge and may then cover the
  // word.
  const place = Math.max(Padding.SMALL, top - HEIGHT - 3 * Padding.SMALL);
  return (
    <Animated.View role="alert" aria-live="polite" style={[styles.card, { top: place, opacity }]}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {fieldName.toUpperCase()}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      </View>
      <View style={styles.tickBox}>
        <VectorAnimation source={fieldFilled} style={styles.tick} />
      </View>
    </Animated.View>
  );
}

let count = 0;

/** Says for a moment which field has taken the word that was tapped. */
export function showTapFieldOverlay(options: TapFieldOptions): void {
  // A new key for each call keeps the timer of an earlier card from removing a later one.
  const key = `field ${++count}`;
  setLayer({ key, level: 'toast', content: <FieldOverlay {...options} /> });
  setTimeout(() => removeLayer(key), SHOWN + FADE);
}

/**
 * The card lets touches through to the page beneath. The tick is twice as large as its box, so its
 * offset is (48 - 96) / 2 = -24 on both axes, which centres it.
 */
const styles = StyleSheet.create({
  card: {
    ...ShadowStyles.SHADOW_STANDARD,
    position: 'absolute',
    left: SIDE,
    right: SIDE,
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: Color.WHITE,
    pointerEvents: 'none',
  },
  texts: { flex: 1, paddingLeft: 2 * Padding.SMALL },
  name: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_30 },
  text: { ...FontStyle.TITLE_NORMAL, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  tickBox: { width: TICK_BOX, height: TICK_BOX },
  tick: {
    position: 'absolute',
    top: (TICK_BOX - TICK_SIZE) / 2,
    left: (TICK_BOX - TICK_SIZE) / 2,
    width: TICK_SIZE,
    height: TICK_SIZE,
  },
});
