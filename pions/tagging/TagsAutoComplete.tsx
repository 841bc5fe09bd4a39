import type { PickedTag } from './types';

export const TAG_SUGGESTION_POSITIONS = { TOP: 'top', BOTTOM: 'bottom' } as const;

export type TagsAutoCompleteProps = {
  /** The whole text of the field; its last word is matched. */
  searchString: string;
  homeId: string;
  /** Gets the text with the tag's title in place of the last word. */
  onPress: (text: string, tag: PickedTag) => void;
  inputContentSize: { width: number; height: number };
  /** The field's distance from the top of the screen. Only `TOP` needs it. */
  inputPosition: number;
  position?: (typeof TAG_SUGGESTION_POSITIONS)[keyof typeof TAG_SUGGESTION_POSITIONS];
  inputLineHeight?: number;
  /** From the anchor's left edge to the start of the field's text. */
  leftPadding?: number;
  /** Also offers the folder titles that the server suggests. */
  showTitlePrioList?: boolean;
};
