import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { FontStyle, Padding } from '@/ui/tokens';
import { TAG_SUGGESTION_POSITIONS, TagsAutoComplete } from './TagsAutoComplete';
import type { PickedTag } from './types';

type Field = 'title' | 'description';
type Texts = Record<Field, string>;
type Size = { width: number; height: number };

type Options = {
  homeId: string;
  /** As they are now, and as they were when the form opened. */
  texts: Texts;
  opened: Texts;
  onChange: (field: Field, text: string) => void;
  onPickTag: (tag: PickedTag) => void;
  /** How much further right than the description the title begins. */
  titleIndent?: number;
};

const NO_SIZE = { width: 0, height: 0 };
const FONTS = { title: FontStyle.TITLE_NORMAL, description: FontStyle.TEXT_BIG };

/**
 * The title and the description that head a form, with the tags that are offered below whichever is typed in.
 * `bind` gives a field its handlers, `typing` is for the `FormHeader`, and `suggestions` goes last into the view that
 * begins with the two fields.
 */
export function useTaggedTexts({ homeId, texts, opened, onChange, onPickTag, titleIndent = 0 }: Options) {
  const [focus, setFocus] = useState<{ field: Field; hasTyped: boolean }>();
  const [sizes, setSizes] = useState<Record<Field, Size>>({ title: NO_SIZE, description: NO_SIZE });

  const type = (field: Field, text: string) => {
    setFocus({ field, hasTyped: true });
    onChange(field, text);
  };

  const bind = (field: Field) => ({
    onChangeText: (text: string) => type(field, text),
    onFocus: () => setFocus({ field, hasTyped: false }),
    onBlur: () => setFocus((now) => (now?.field === field ? undefined : now)),
    onContentSizeChange: (size: Size) => setSizes((before) => ({ ...before, [field]: size })),
  });

  const typed = focus?.hasTyped ? focus.field : undefined;
  const typing = {
    isTyping: Boolean(focus),
    hasChanged: Boolean(typed && texts[typed] !== opened[typed]),
    onEndTyping: () => {
      dismissKeyboard();
      setFocus(undefined);
    },
  };

  const top = sizes.title.height + (typed === 'description' ? sizes.description.height : 0);
  const suggestions = typed && /[^ ]$/.test(texts[typed]) && (
    <View style={[styles.anchor, { top: top - Padding.MEDIUM }]}>
      <TagsAutoComplete
        homeId={homeId}
        searchString={texts[typed]}
        position={TAG_SUGGESTION_POSITIONS.BOTTOM}
        inputPosition={top}
        inputContentSize={sizes[typed]}
        inputFont={FONTS[typed]}
        leftPadding={Padding.SMALL + (typed === 'title' ? titleIndent : 0)}
        showTitlePrioList
        onPress={(text, tag) => {
          type(typed, text.trimStart());
          onPickTag(tag);
        }}
      />
    </View>
  );

  return { bind, typing, suggestions };
}

const styles = StyleSheet.create({ anchor: { position: 'absolute', left: 0, right: 0, zIndex: 1 } });
