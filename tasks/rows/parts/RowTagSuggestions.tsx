import { useEffect, useState } from 'react';
import { TagsAutoComplete, type TagsAutoCompleteProps } from '@/pions/tagging/TagsAutoComplete';
import type { useRowTitle } from './useRowTitle';

type Props = Pick<TagsAutoCompleteProps, 'homeId' | 'inputContentSize' | 'leftPadding'> & {
  field: ReturnType<typeof useRowTitle>;
};

/** The folders that fit the word being typed, above the row. */
export function RowTagSuggestions({ field: { input, title, pickTag }, ...others }: Props) {
  const [inputPosition, setInputPosition] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list may have scrolled since the last letter
  useEffect(() => input.current?.measureInWindow((_x, y) => setInputPosition(y)), [title]);

  if (!title || title.endsWith(' ')) return null;
  return (
    <TagsAutoComplete {...others} searchString={title} inputPosition={inputPosition} onPress={pickTag} />
  );
}
