/*
 * Turns the notes of one stored room into a row of pictures that can be paged and deleted.
 * `StoredPionScreen` finds the item first, and `Notes` then derives everything from it on each
 * render, without state of its own.
 */
import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import type { ScreenProps } from '@/core/navigation/types';
import { sceneNotes } from '@/data/pions/sceneNotes';
import type { ImmutablePion } from '@/data/records';
import { PionPictures } from '../photo/PionPictures';
import { StoredPionScreen } from '../StoredPionScreen';
import { deleteNote, noteCaptions } from './parts/storedNotes';

function Notes({ pion, ...screen }: ScreenProps<'ARCarousel'> & { pion: ImmutablePion }) {
  const { navigation, route } = screen;
  const notes = sceneNotes(toPlain(pion));
  // The route names a note by its anchor, but `PionPictures` starts from an image id, so the note
  // is looked up to get from one to the other.
  const first = notes.find(({ noteAnchorId }) => noteAnchorId === route.params?.noteId);

  const remove = (pictureId: string) => {
    // With the last note goes the last picture, so the screen closes without waiting for the
    // deletion.
    if (notes.length === 1) navigation.goBack();
    void deleteNote(pion, pictureId);
  };

  return (
    <PionPictures
      {...screen}
      pion={pion}
      pictures={notes.map(({ image, caption, description }) => ({ ...image, caption, description }))}
      firstId={first?.image.id}
      captions={noteCaptions(pion, route)}
      onDelete={remove}
    />
  );
}

/** The notes of a room over the whole screen, each with the picture that was taken as it was placed. */
export const ARNoteCarouselScreen = (screen: ScreenProps<'ARCarousel'>) => (
  <StoredPionScreen {...screen} isDark action={ACTIONS.PRESSED_ON_PION} type={PionTypes.AR_NOTE}>
    {(pion) => <Notes {...screen} pion={pion} />}
  </StoredPionScreen>
);
