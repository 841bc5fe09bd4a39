/*
 * Draws the toolbar from a note that lives outside React. Its hooks subscribe to the same note and
 * pick the look at the cursor, the current input and the kind of the current row. The tools act on
 * the note through that input and `addRow`, and what changes comes back through the subscriptions.
 */
import { useSyncExternalStore } from 'react';
import {
  RICH_HIGHLIGHT_COLORS,
  RICH_HIGHLIGHT_DEFAULT,
  RICH_TEXT_COLOR_DEFAULT,
  RICH_TEXT_COLORS,
} from '@/pions/richText/constants';
import type { EditedNote } from './EditedNote';
import { ToolBar } from './ToolBar';

type Props = { note: EditedNote; isVisible: boolean; openCamera: () => void };

/** When a text has several colours, the last counts. */
const lastOf = <Name extends string>(names: readonly Name[], styles: readonly string[]) =>
  styles.findLast((style): style is Name => names.some((name) => name === style));

/** The toolbar, as it stands for the text at the cursor. */
export function EditorTools({ note, ...others }: Props) {
  // React compares snapshots by identity, so `getLook` must return the same object until the look
  // changes.
  const { tag, styles } = useSyncExternalStore(note.subscribe, note.getLook);
  const input = useSyncExternalStore(note.subscribe, note.getCurrentInput);
  // Only the kind is picked, a plain string, so a row that is replaced while its kind stays the
  // same asks for no redraw here.
  const type = useSyncExternalStore(note.subscribe, () => note.getRow(note.getCurrentId() ?? '')?.type);
  return (
    <ToolBar
      {...others}
      editorRef={input}
      selectedContentType={type}
      selectedTag={tag}
      selectedStyles={styles}
      selectedColor={lastOf(RICH_TEXT_COLORS, styles) ?? RICH_TEXT_COLOR_DEFAULT}
      selectedHighlight={lastOf(RICH_HIGHLIGHT_COLORS, styles) ?? RICH_HIGHLIGHT_DEFAULT}
      onCreateNewTextEntity={note.addRow}
    />
  );
}
