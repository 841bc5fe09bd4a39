import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { findChunks } from './parts/findChunks';

type Props = Omit<TextProps, 'style' | 'children'> & {
  searchWords: readonly string[];
  textToHighlight: string;
  /** Applied to the text and to each word before they are compared. It must keep lengths. */
  sanitize?: (text: string) => string;
  highlightStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A text in which every occurrence of the search words is marked. */
export function SearchHighlighter({
  searchWords,
  textToHighlight,
  sanitize,
  highlightStyle,
  textStyle,
  ...others
}: Props) {
  return (
    <Text {...others} style={textStyle}>
      {findChunks(textToHighlight, searchWords, sanitize).map(({ start, end, highlight }) => {
        const text = textToHighlight.slice(start, end);
        return highlight ? (
          <Text key={start} style={highlightStyle}>
            {text}
          </Text>
        ) : (
          text
        );
      })}
    </Text>
  );
}
