import { useEffect, useState } from 'react';
import { type LayoutRectangle, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toImmutable } from '@/core/immutable';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getCurrentHomeCardsTitlesJS } from '@/data/cards/pionSelectors';
import { priorityTitles } from '@/data/suggestions/actions';
import { getPriorityTitlesFilteredJS } from '@/data/suggestions/selectors';
import { Tag } from '@/ui/buttons/Tag';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle, ShadowStyles } from '@/ui/tokens';
import { calculateLeftPadding } from './parts/listPlace';
import { offeredTag } from './parts/offeredTag';
import type { PickedTag } from './types';

export const TAG_SUGGESTION_POSITIONS = { TOP: 'top', BOTTOM: 'bottom' } as const;

export type TagsAutoCompleteProps = {
  /** The whole text of the field; its last word is matched. */
  searchString: string;
  homeId: string;
  /** Gets the text with the tag's title in place of the last word. */
  onPress: (text: string, tag: PickedTag) => void;
  /** As the field reports it: the width that its lines may take, and not that of its text. */
  inputContentSize: { width: number };
  /** The field's distance from the top of the screen. Only `TOP` needs it. */
  inputPosition: number;
  position?: (typeof TAG_SUGGESTION_POSITIONS)[keyof typeof TAG_SUGGESTION_POSITIONS];
  inputFont?: TextStyle;
  /** From the anchor's left edge to the start of the field's text. */
  leftPadding?: number;
  /** Also offers the folder titles that the server suggests. */
  showTitlePrioList?: boolean;
};

const CHIP_HEIGHT = 34;
const ROW_HEIGHT = 46;
const GAP_TO_ANCHOR = 6;
const MOST_ROWS = 5;
/** The top of the screen belongs to its header. */
const ROWS_KEPT_FREE = 3;
const PRIORITY_TITLES = 50;
const PRIORITY_PAUSE = 45_000;

let lastAsked = Number.NEGATIVE_INFINITY;

/** The component comes and goes with every word, so only a call after a pause is sent. */
function fetchPriorityTitles(home: string) {
  const isAfterPause = Math.abs(Date.now() - lastAsked) >= PRIORITY_PAUSE;
  lastAsked = Date.now();
  if (isAfterPause) dispatch(priorityTitles.fetch({ home, first: PRIORITY_TITLES }));
}

/** Tags that fit the word being typed. They float above or below the view that this lies in, their anchor. */
export function TagsAutoComplete({
  searchString,
  homeId,
  onPress,
  inputContentSize,
  inputPosition,
  position = TAG_SUGGESTION_POSITIONS.TOP,
  inputFont = FontStyle.TEXT_BIG,
  leftPadding = 52,
  showTitlePrioList = false,
}: TagsAutoCompleteProps) {
  const cards = useSelector((state: RootState) => getCurrentHomeCardsTitlesJS(state, homeId, searchString));
  const titles = useSelector((state: RootState) =>
    showTitlePrioList ? getPriorityTitlesFilteredJS(state, searchString) : EMPTY_ARRAY,
  );
  const { width: screenWidth } = useFrame();
  const [listWidth, setListWidth] = useState(0);
  const [wordBox, setWordBox] = useState<LayoutRectangle>({ x: 0, y: 0, width: 0, height: 0 });

  useEffect(() => {
    if (showTitlePrioList) fetchPriorityTitles(homeId);
  }, [showTitlePrioList, homeId]);

  const wordStart = searchString.lastIndexOf(' ') + 1;
  const word = searchString.slice(wordStart);

  const left = calculateLeftPadding({
    content: { width: wordBox.x + wordBox.width, height: wordBox.y + wordBox.height },
    lineHeight: wordBox.height,
    wordWidth: wordBox.width,
    leftPadding,
    listWidth,
    screenWidth,
  });

  const isAbove = position === TAG_SUGGESTION_POSITIONS.TOP;
  const room = isAbove ? Math.min(MOST_ROWS, inputPosition / ROW_HEIGHT - ROWS_KEPT_FREE) : MOST_ROWS;
  const tags = [...cards, ...titles].filter((_, place) => place < room).map(offeredTag);

  return (
    <>
      {/* No field tells where its last word begins, so its last paragraph is laid out once more, unseen. */}
      <View aria-hidden style={[styles.unseenText, { width: inputContentSize.width }]}>
        <Text style={inputFont}>{searchString.slice(0, wordStart).split('\n').at(-1)}</Text>
        <Text
          key={wordStart}
          onLayout={({ nativeEvent }) => setWordBox(nativeEvent.layout)}
          style={inputFont}
        >
          {word}
        </Text>
      </View>
      {tags.length > 0 && (
        <View
          testID="TagsAutoComplete"
          onLayout={({ nativeEvent }) => setListWidth(Math.round(nativeEvent.layout.width))}
          style={[
            styles.list,
            isAbove && styles.rising,
            {
              left,
              maxWidth: screenWidth - leftPadding,
              [position]: -(ROW_HEIGHT * tags.length + GAP_TO_ANCHOR),
            },
          ]}
        >
          {tags.map((tag) => (
            <Tag
              key={`${tag.id}:${tag.title}`}
              tag={toImmutable(tag)}
              isRichTag={Boolean(tag.id)}
              onPress={() => onPress(`${searchString.slice(0, wordStart)}${tag.title} `, tag)}
              customStyle={[styles.chip, !tag.id && styles.plainChip]}
            />
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  unseenText: {
    position: 'absolute',
    flexDirection: 'row',
    flexWrap: 'wrap',
    opacity: 0,
    pointerEvents: 'none',
  },
  list: { position: 'absolute', zIndex: 100, alignItems: 'flex-start', pointerEvents: 'box-none' },
  rising: { flexDirection: 'column-reverse' },
  chip: {
    ...ShadowStyles.SHADOW_8,
    height: CHIP_HEIGHT,
    marginTop: ROW_HEIGHT - CHIP_HEIGHT,
    marginLeft: 0,
    borderWidth: 3,
    borderColor: Color.DEFAULT_BACKGROUND_2,
    borderTopLeftRadius: 8,
    borderBottomLeftRadius: 8,
  },
  plainChip: { backgroundColor: Color.DEFAULT_BACKGROUND_2 },
});
