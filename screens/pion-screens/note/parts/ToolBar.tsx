import { ScrollView, View } from 'react-native';
import type { NoteRow } from '@/data/pions/kinds';
import type {
  RICH_HIGHLIGHT_COLORS,
  RICH_HIGHLIGHT_DEFAULT,
  RICH_TEXT_COLORS,
} from '@/pions/richText/constants';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { PART_OF_KEYBOARD } from '@/platform/keyboard';
import type { RichTextInputHandle } from '@/platform/richTextInput/types';

export type TextColor = (typeof RICH_TEXT_COLORS)[number];
export type Highlight = (typeof RICH_HIGHLIGHT_COLORS)[number] | typeof RICH_HIGHLIGHT_DEFAULT;

export type ToolBarProps = {
  /** The input of the row that had the focus last. Without it only the two kinds of rows can be chosen. */
  editorRef?: RichTextInputHandle | null;
  selectedContentType?: NoteRow['type'];
  selectedTag: string;
  selectedStyles: string[];
  selectedColor: TextColor;
  selectedHighlight: Highlight;
  /** Turns the current row, or the text behind the cursor, into a row of this kind. */
  onCreateNewTextEntity?: (type: NoteRow['type']) => void;
  onSelectedColorChanged?: (color: TextColor) => void;
  onSelectedHighlightChanged?: (highlight: Highlight) => void;
  openCamera?: () => void;
  isVisible?: boolean;
};

/** The tools above the keyboard while a note is edited. */
export function ToolBar({ isVisible = false }: ToolBarProps) {
  return (
    <View
      {...PART_OF_KEYBOARD}
      testID="NotePionScreenToolBar"
      style={[richEditorStyles.toolbarWrapper, !isVisible && richEditorStyles.toolbarHidden]}
    >
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        contentContainerStyle={richEditorStyles.toolBar}
      />
    </View>
  );
}
