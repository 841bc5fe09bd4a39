/*
 * Draws the bar over an open note and starts moving a note that lies in no folder. A note with a
 * folder shows it as a tag that opens it; otherwise a button stands there that saves first and
 * moves once the note is stored. The right side follows the keyboard, so the menu and the button
 * that ends typing are never shown together.
 */
import { useRef, useState } from 'react';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { Tag } from '@/ui/buttons/Tag';
import { Back } from '@/ui/headers/Back';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { MovePionButton, type MovePionHandle } from '@/ui/headers/MovePionButton';
import { openFolder } from '@/ui/headers/openFolder';
import { PionHeader } from '@/ui/headers/PionHeader';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { NotePionBurger } from './NotePionBurger';
import type { OpenedNote } from './useNote';

type Props = ScreenProps<'Note'> & { note: OpenedNote; editTitle: () => void; onDone: () => void };

/** The note must be stored before it can be moved. */
function MoveButton({ note, navigation }: Pick<Props, 'note' | 'navigation'>) {
  const { pion, isSaved, save, handleCardUpdate } = note;
  const button = useRef<MovePionHandle>(null);
  const [movePionLoading, setMovePionLoading] = useState(false);

  const handleMovePionPress = async () => {
    // The promise is held and not awaited yet, so that `isSaved` can be asked at once and an
    // unchanged note moves without showing a loading state.
    const saving = save();
    // Nothing is sent when all is as it was, such as after a tick that was taken back.
    if (pion && isSaved()) return button.current?.movePion();
    setMovePionLoading(true);
    // Without a result no stored note will follow, so the loading state ends here. With one it
    // stays on until `pion` changes, and the callback below ends it.
    if (!(await saving)) setMovePionLoading(false);
  };
  useOnChange(pion, () => {
    // The note can change for other reasons too, and then the move must not start by itself. Only
    // a press that still waits goes on.
    if (!movePionLoading) return;
    setMovePionLoading(false);
    // The move starts here and not after the `await` above, where `pion` would still be that of
    // the render in which the button was pressed: undefined for a new note.
    button.current?.movePion();
  });

  return (
    <MovePionButton
      handleRef={button}
      navigation={navigation}
      pion={pion}
      isLoading={movePionLoading}
      onPress={handleMovePionPress}
      onMovePionComplete={handleCardUpdate}
    />
  );
}

/** The bar over a note: its folder in the middle, and "Done" in place of the menu while one types. */
export function NoteHeader({ note, navigation, route, editTitle, onDone }: Props) {
  const { shown: isKeyboardVisible } = useKeyboard();

  const deleteNote = () => {
    note.remove();
    navigation.goBack();
  };

  return (
    <PionHeader
      left={<Back onPress={navigation.goBack} testID="NotePionScreen.BackButton" />}
      title={
        note.folder ? (
          <Tag
            isHeaderTag
            tag={note.folder}
            onPress={(folder) => openFolder(navigation, folder, route.params?.fromSourceScreen)}
          />
        ) : (
          <MoveButton note={note} navigation={navigation} />
        )
      }
      right={
        isKeyboardVisible ? (
          <HeaderButton
            title={t(note.isFormDirty ? 'header.done' : 'header.cancel')}
            onPress={onDone}
            testID="NotePionScreenSubmitBtn"
          />
        ) : (
          <NotePionBurger pion={note.pion} read={note.read} editTitle={editTitle} deleteNote={deleteNote} />
        )
      }
    />
  );
}
