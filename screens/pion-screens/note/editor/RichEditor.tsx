import {
  type ReactElement,
  type RefObject,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { Pressable, type ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { enterAdd } from '@/capture/upload/adds';
import { storePicture } from '@/capture/upload/storePicture';
import type { CapturedImage } from '@/capture/upload/types';
import { afterInteractions } from '@/core/afterInteractions';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { isWeb } from '@/core/config';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { Upload } from '@/core/request/keptUploads';
import type { NoteRow } from '@/data/pions/kinds';
import { pictureRow } from '@/pions/kinds/note/noteText';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { readNoteRows } from '@/pions/richText/noteRows';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { ARROWS_CROSS_FIELDS } from '@/platform/richTextInput/arrowKeys';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { useFieldInSight } from '@/ui/keyboard/useFieldInSight';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { DragSortList } from '@/ui/lists/DragSortList';
import { type LoadingOverlayHandle, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { EditedNote } from './parts/EditedNote';
import { EditorRow } from './parts/EditorRow';
import { EditorTools } from './parts/EditorTools';

const NEW_NOTE_FOCUS_DELAY = isWeb ? 0 : 200;
/** A row has its new height by then. */
const GROWTH_TIME = 200;
/** The keyboard is up by then. */
const KEYBOARD_TIME = 600;
/** A long note opens with these, and the others follow. */
const FIRST_ROWS = 64;

export type RichEditorHandle = Pick<EditedNote, 'exportEditorData'> & {
  focusOnLastEntity: () => void;
  /** One is being taken or stored, and would be lost with this editor. */
  awaitsPicture: () => boolean;
};

type Props = {
  /** Another one begins with the given text anew, and whoever reads stays where they have scrolled to. */
  version: number;
  /** The stored rows. Without them the note begins with its plain text. Later ones need another version. */
  initialData?: readonly NoteRow[];
  initialStrigData?: string;
  initialFileList?: readonly string[];
  /** The note's folder. If it is new, it stays for a picture that is on its way. */
  cardId?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** The empty room under the rows was tapped while the keyboard was shown. */
  onSpacePress?: () => void;
  /** Called once for each version. The note can be read from it also after the editor has closed. */
  setRef?: (editor: RichEditorHandle) => void;
  ListHeaderComponent?: ReactElement;
  /** The field in the header is being typed in, for which there are no tools. */
  isHeaderFocused?: boolean;
  /** Called after every change of the rows. */
  onDetectChanges?: () => void;
  /** Called with a picture that is about to be stored. Gives how it outlasts the app, and what is called once it is in the rows. */
  awaitPicture: (picture: CapturedImage) => {
    upload: Upload;
    save: () => void;
    putAlone: (stored: Awaited<ReturnType<typeof storePicture>>) => Promise<boolean>;
  };
};

const idOf = (id: string) => id;

function useScrollToEnd(list: RefObject<ScrollView | null>) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(
    (delay: number) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => list.current?.scrollToEnd(), delay);
    },
    [list],
  );
}

/** Edits the content of a note: a list of rows, with tools above the keyboard. */
export function RichEditor({
  version,
  initialData,
  initialStrigData = '',
  initialFileList = EMPTY_ARRAY,
  cardId,
  containerStyle,
  onSpacePress,
  setRef,
  ListHeaderComponent,
  isHeaderFocused = false,
  onDetectChanges,
  awaitPicture,
}: Props) {
  const begin = () => {
    const rows = readNoteRows({ richContent: initialData, content: initialStrigData });
    return { version, note: new EditedNote(rows, initialFileList) };
  };
  const [edited, setEdited] = useState(begin);
  if (edited.version !== version) setEdited(begin());
  const { note } = edited;
  const order = useSyncExternalStore(note.subscribe, note.getOrder);
  const [isWhole, setWhole] = useState(false);
  useEffect(() => afterInteractions(() => setWhole(true)), []);
  const keyboard = useKeyboard();
  const list = useRef<ScrollView>(null);
  const fieldInSight = useFieldInSight(list);

  useLayoutEffect(() => {
    note.onDetectChanges = onDetectChanges;
  });

  useOnChange(keyboard.shown, () => {
    if (isWeb || keyboard.shown) return;
    // Android's Back leaves the focus in the field, which then would not bring the keyboard a second time.
    if (isHeaderFocused) dismissKeyboard();
    else note.getCurrentInput()?.blur();
  });

  const scrollToEnd = useScrollToEnd(list);
  const focusOnLastEntity = useCallback(() => {
    note.focusLast();
    scrollToEnd(KEYBOARD_TIME);
  }, [note, scrollToEnd]);
  const isPictureAwaited = useRef(false);
  const awaitsPicture = () => isPictureAwaited.current;
  const handOver = useLatest(({ exportEditorData }: EditedNote) =>
    setRef?.({ exportEditorData, focusOnLastEntity, awaitsPicture }),
  );
  useLayoutEffect(() => handOver(note), [handOver, note]);

  const [isNew] = useState(!initialData?.length && !initialStrigData);
  useTimeout(focusOnLastEntity, isNew ? NEW_NOTE_FOCUS_DELAY : null);

  const isOpen = useIsMounted();
  /** It keeps them from typing, but not from the screens below once they have left. */
  const storing = useRef<LoadingOverlayHandle>(undefined);
  useEffect(() => () => storing.current?.hide({ success: false }), []);

  const endPicture = () => {
    isPictureAwaited.current = false;
  };
  const takePicture = ([picture]: readonly CapturedImage[] = EMPTY_ARRAY) => {
    const input = note.getCurrentInput();
    if (!input || !picture) {
      endPicture();
      return focusOnLastEntity();
    }
    const rowId = note.getCurrentId();
    const { upload, save, putAlone } = awaitPicture(picture);
    const room = input.makeRoom();
    const send = async () => {
      const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: !isOpen.current });
      storing.current = overlay;
      try {
        const stored = await storePicture(picture, upload.id);
        if (await putAlone(stored)) return endPicture();
        const { id, url, width, height } = stored;
        note.addFile(id);
        // By then they may write in another row, or have removed this one or the room in it.
        const isInRow = note.getCurrentId() === rowId && input.insertImage(url, id, height, width, room);
        if (!isInRow) note.addBelow(rowId, pictureRow(stored));
        endPicture();
        save();
      } finally {
        overlay.hide({ success: false });
      }
    };
    void enterAdd(cardId, uploadWithRetry(upload, send, { onGivenUp: endPicture }));
  };
  const openCamera = () => {
    isPictureAwaited.current = true;
    openFullScreenCamera({ returnImagesOnly: true, screen: 'RICH_EDITOR', close: takePicture });
  };

  const renderRow = useCallback(
    ({ item, isActive }: { item: string; isActive: boolean }) => (
      <EditorRow
        // The input of a row never takes up another text.
        key={version}
        note={note}
        id={item}
        isDragged={isActive}
        onTypedAtEnd={() => scrollToEnd(GROWTH_TIME)}
      />
    ),
    [version, note, scrollToEnd],
  );

  const hasTools = keyboard.shown && !isHeaderFocused;
  // On the phone the screen ends at the keyboard already.
  const marginBottom = isWeb ? keyboard.height : 0;

  return (
    <View
      {...ARROWS_CROSS_FIELDS}
      style={[styles.editor, hasTools && richEditorStyles.container, { marginBottom }]}
    >
      <DragSortList
        {...fieldInSight}
        ref={list}
        data={order.slice(0, isWhole ? undefined : FIRST_ROWS)}
        keyExtractor={idOf}
        getLabel={note.getName}
        renderItem={renderRow}
        onReorder={note.sort}
        onDragEnd={note.focus}
        liftBy="grip"
        autoScroll={false}
        contentContainerStyle={[styles.content, containerStyle]}
        header={ListHeaderComponent}
        footer={
          // For a finger or a mouse: keys and screen readers get to the last row itself.
          <Pressable
            accessible={false}
            tabIndex={-1}
            testID="NotePionScreenEmptyBottomField"
            onPress={() => (keyboard.shown ? onSpacePress?.() : focusOnLastEntity())}
            style={styles.space}
          />
        }
      />
      <EditorTools note={note} isVisible={hasTools} openCamera={openCamera} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The hidden tools lie below it, and nothing may scroll to them.
  editor: { flex: 1, overflow: 'hidden' },
  content: { flexGrow: 1 },
  /** Below the last row, as far as the screen reaches. */
  space: { ...richEditorStyles.twoRowHeight, flexGrow: 1 },
});
