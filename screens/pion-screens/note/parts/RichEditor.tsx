import {
  type ReactElement,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { type ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { CapturedImage } from '@/capture/upload/types';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { NoteRow } from '@/data/pions/kinds';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { convertToPlainText, readNoteRows } from '@/pions/richText/noteRows';
import { showLoadingOverlay } from '@/ui/components/actionOverlays/actionOverlays';
import { Touchable } from '@/ui/components/touchables/Touchable';
import { useLatest } from '@/ui/hooks/useLatest';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { DragSortList } from '@/ui/lists/DragSortList';
import { EditedNote } from './EditedNote';
import { EditorRow } from './EditorRow';
import { EditorTools } from './EditorTools';
import { storePicture } from './storePicture';

const NEW_NOTE_FOCUS_DELAY = 200;

type Props = {
  /** The stored rows. Without them the note begins with its plain text. Later ones are not looked at. */
  initialData?: readonly NoteRow[];
  initialStrigData?: string;
  initialFileList?: readonly string[];
  containerStyle?: StyleProp<ViewStyle>;
  /** The empty room under the rows was tapped while the keyboard was shown. */
  onSpacePress?: () => void;
  /** Gets the note once. It can be read for as long as it is wanted. */
  setRef?: (note: EditedNote) => void;
  ListHeaderComponent?: ReactElement;
  /** The field in the header is being typed in, for which there are no tools. */
  isHeaderFocused?: boolean;
  /** Called after every change of the rows. */
  onDetectChanges?: () => void;
};

const idOf = (id: string) => id;

/** Edits the content of a note: a list of rows, with tools above the keyboard. */
export function RichEditor({
  initialData,
  initialStrigData = '',
  initialFileList = EMPTY_ARRAY,
  containerStyle,
  onSpacePress,
  setRef,
  ListHeaderComponent,
  isHeaderFocused = false,
  onDetectChanges,
}: Props) {
  const [note] = useState(
    () =>
      new EditedNote(readNoteRows({ richContent: initialData, content: initialStrigData }), initialFileList),
  );
  const order = useSyncExternalStore(note.subscribe, note.getOrder);
  const keyboard = useKeyboard();
  const list = useRef<ScrollView>(null);
  const [isCameraOpen, setCameraOpen] = useState(false);

  useLayoutEffect(() => {
    note.onDetectChanges = onDetectChanges;
  });
  const handOver = useLatest(() => setRef?.(note));
  useLayoutEffect(handOver, [handOver]);

  const [isNew] = useState(!initialData?.length && !initialStrigData);
  useEffect(() => {
    if (!isNew) return;
    const timer = setTimeout(note.focusLast, NEW_NOTE_FOCUS_DELAY);
    return () => clearTimeout(timer);
  }, [isNew, note]);

  const scrollToEnd = useCallback(() => list.current?.scrollToEnd(), []);

  const closeCamera = async (pictures: readonly CapturedImage[] = EMPTY_ARRAY) => {
    setCameraOpen(false);
    const input = note.getCurrentInput();
    if (!input || !pictures[0]) return note.focusLast();
    const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: false });
    try {
      const { id, url, width, height } = await storePicture(pictures[0]);
      note.addFile(id);
      input.insertImage(url, id, height, width);
    } catch {
      showUploadErrorAlert();
    } finally {
      overlay.hide({ success: false });
    }
  };

  const renderRow = useCallback(
    ({ item, isActive }: { item: string; isActive: boolean }) => (
      <EditorRow note={note} id={item} isDragged={isActive} onTypedAtEnd={scrollToEnd} />
    ),
    [note, scrollToEnd],
  );

  const hasTools = keyboard.shown && !isHeaderFocused;

  return (
    <View style={[styles.editor, hasTools && richEditorStyles.container]}>
      <DragSortList
        ref={list}
        data={order as string[]}
        keyExtractor={idOf}
        getLabel={(id) => convertToPlainText([note.getRow(id) as NoteRow])}
        renderItem={renderRow}
        onReorder={note.sort}
        onDragEnd={note.focus}
        liftBy="grip"
        autoScroll={false}
        contentContainerStyle={[styles.content, containerStyle]}
        header={ListHeaderComponent}
        footer={
          <Touchable
            feedback="none"
            testID="NotePionScreenEmptyBottomField"
            onPress={() => (keyboard.shown ? onSpacePress?.() : note.focusLast())}
            style={styles.space}
          />
        }
      />
      <EditorTools note={note} isVisible={hasTools} openCamera={() => setCameraOpen(true)} />
      <FullScreenCamera visible={isCameraOpen} close={closeCamera} returnImagesOnly screen="RICH_EDITOR" />
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { flex: 1 },
  content: { flexGrow: 1 },
  /** Below the last row, as far as the screen reaches. */
  space: { ...richEditorStyles.twoRowHeight, flexGrow: 1 },
});
