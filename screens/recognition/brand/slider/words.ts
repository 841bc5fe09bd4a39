import type { StyleProp, TextStyle } from 'react-native';

/** A word of a text that appears word by word. */
export type Word = {
  word: string;
  style?: StyleProp<TextStyle>;
  /** Milliseconds until it begins to show. */
  delay?: number;
};

const SHORT_DELAY = 50;
export const LONG_DELAY = 1000;

type Styles = {
  text: string;
  style?: TextStyle;
  /** The places of the words that stand out. */
  selected?: readonly number[];
  selectedStyle?: TextStyle;
};

/** Line breaks stay in the words beside them. */
export const getStyles = ({ text, style, selected = [], selectedStyle }: Styles): Word[] =>
  text.split(' ').map((word, place) => ({
    word,
    style: selected.includes(place) ? [style, selectedStyle] : style,
  }));

type Delays = {
  /** The places of the words before which there is a pause. */
  pauses?: readonly number[];
  start?: number;
  step?: number;
};

/** Gives each word its time, one step after the word before it. */
export function getDelays(words: readonly Word[], { pauses = [], start = 0, step = SHORT_DELAY }: Delays) {
  let delay = start;
  return words.map((word, place) => {
    delay += pauses.includes(place) ? LONG_DELAY : step;
    return { ...word, delay };
  });
}
