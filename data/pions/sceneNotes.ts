import type { ImageFile } from '../records';
import type { ARSceneNote, PionFields } from './kinds';

export type ShownNote = ARSceneNote & { image: ImageFile };

/** The notes that somebody placed in a room. One whose picture is gone counts as deleted. */
export const sceneNotes = ({ scene }: Partial<PionFields['arNote']>): ShownNote[] =>
  (scene?.notes ?? []).filter((note): note is ShownNote => Boolean(note.image));
