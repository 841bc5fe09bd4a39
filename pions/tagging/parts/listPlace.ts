import { ICON_SIZE } from '@/ui/buttons/Tag';

const SCREEN_MARGIN = 8;
const LEFTMOST = 10;
/** From a chip's left edge to its title: the picture, the gap and the border. */
const BEFORE_TITLE = ICON_SIZE + 8 + 3;
const NUDGE = 2;

type Measures = {
  /** Of the text in the field. */
  content: { width: number; height: number };
  lineHeight: number;
  leftPadding: number;
  wordWidth: number;
  listWidth: number;
  screenWidth: number;
};

/** Where the list of suggestions begins: with its titles at the word being typed, as far as the screen allows. */
export function calculateLeftPadding({
  content,
  lineHeight,
  leftPadding,
  wordWidth,
  listWidth,
  screenWidth,
}: Measures) {
  if (content.height > lineHeight) return leftPadding - NUDGE;
  const atWord = content.width + leftPadding - BEFORE_TITLE - wordWidth;
  const rightmost = screenWidth - listWidth - SCREEN_MARGIN;
  if (atWord > rightmost) return rightmost;
  return atWord < SCREEN_MARGIN ? LEFTMOST : atWord - NUDGE;
}
