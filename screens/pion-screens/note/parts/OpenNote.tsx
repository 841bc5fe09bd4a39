/*
 * Joins the header, the title input and the row editor into one screen around the state that
 * `useNote` gives. The text goes down from `shown` to the editor, while changes of the title and
 * of the rows both come back through `detectContentChange`. The title input is the header of the
 * editor's list, so this component holds its ref and its focus for the parts around it.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/types';
import type { ImmutablePion } from '@/data/records';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { AUTO_FOCUS_DELAY, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { RichEditor } from '../editor/RichEditor';
import { NoteHeader } from './NoteHeader';
import { TitleInput } from './TitleInput';
import { useNote } from './useNote';

type Props = ScreenProps<'Note'> & {
  /** Left out for a new note. */
  openedPion?: ImmutablePion;
};

/** A note that is known, or is to be made. */
export function OpenNote({ openedPion, ...screen }: Props) {
  const note = useNote(openedPion, screen.route.params);
  const { shown, form, editor } = note;
  const { richContent, content, files } = shown.note.text;
  const titleInput = useRef<TextInput>(null);
  // Kept here because the title input reports its focus while the editor needs to know it, and
  // neither can ask the other.
  const [isTitleFocused, setTitleFocused] = useState(false);

  // Serves both the header's button and a tap on the space in the editor. The keyboard is
  // dismissed first, without waiting for the save, so a slow one does not hold up the screen.
  const handleDoneAction = () => {
    dismissKeyboard();
    void note.save();
  };

  return (
    <>
      <NoteHeader
        {...screen}
        note={note}
        // The menu has to close first.
        editTitle={() => setTimeout(() => titleInput.current?.focus(), AUTO_FOCUS_DELAY)}
        onDone={handleDoneAction}
      />
      <View style={styles.editor}>
        <RichEditor
          version={shown.version}
          setRef={note.begin}
          initialData={richContent}
          initialStrigData={content}
          initialFileList={files}
          cardId={note.folder?.get('id')}
          containerStyle={styles.rows}
          onSpacePress={handleDoneAction}
          isHeaderFocused={isTitleFocused}
          onDetectChanges={note.detectContentChange}
          awaitPicture={note.awaitPicture}
          ListHeaderComponent={
            <TitleInput
              form={form}
              inputRef={titleInput}
              onChange={note.detectContentChange}
              onFocusChange={setTitleFocused}
              onSubmit={() => editor.current?.focusOnLastEntity()}
            />
          }
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  editor: { flex: 1, marginTop: NAV_BAR_NEIGHT },
  rows: { paddingHorizontal: 2 * Padding.SMALL, paddingTop: 2 * Padding.SMALL },
});
