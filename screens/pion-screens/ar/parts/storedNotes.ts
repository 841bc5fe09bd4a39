/**
 * The notes of a stored room. Their list is always sent whole, so each change begins with the one that the server has: an
 * older one would drop what others have added, and that of a map that was replaced shows nowhere.
 */
import { lastValueFrom } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { toPlain } from '@/core/immutable';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { RequestQueue } from '@/core/request/queue';
import { RouteNames } from '@/core/routeNames';
import { dispatchForSender } from '@/core/session/forSender';
import { type dispatch, getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { DELETE_FILE } from '@/data/general/actions';
import { cardlessPionsCache } from '@/data/information/actions';
import { updatePion } from '@/data/pions/actions';
import { UpdateFile } from '@/data/pions/documents';
import { fetchPion } from '@/data/pions/fetchPion';
import { findPion } from '@/data/pions/findPion';
import type { ARScene } from '@/data/pions/kinds';
import { type ShownNote, sceneNotes } from '@/data/pions/sceneNotes';
import type { ImmutablePion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { editsOf } from '@/ui/forms/edits';
import type { Captions } from '../../photo/captions';

const changes = new RequestQueue();

/** One after another, so that each begins with what the one before has stored. */
export const inTurn = <Result>(pion: ImmutablePion, send: () => Promise<Result>): Promise<Result> =>
  lastValueFrom(changes.take([pion.get('id')], send));

/** What was typed in one of the notes, so that the server joins it with what others have written there. */
type Joined = { key: string; before: { file: string } };

/** Stores the notes of a room's map, and gives them back as they then are. */
export async function sendNotes(mapId: string, notes: { file?: string }[], joined?: Joined) {
  const { data } = await client.mutate({
    mutation: UpdateFile,
    variables: { id: mapId, notes, ...(joined && { replaces: { notes: [joined.before] } }) },
    context: joined && { headers: { 'Idempotency-Key': joined.key } },
  });
  return requireRecord(data?.file).notes;
}

/** Each text has two names: the view in the room reads the first, everybody else the second. */
export const withTexts = <Note extends { title?: string | null; content?: string | null }>(note: Note) => ({
  ...note,
  caption: note.title,
  description: note.content,
});

/** The server keeps what a note leaves out. */
const unchanged = ({ image }: ShownNote) => ({ file: image.id });

const storedNow = (pion: ImmutablePion) =>
  toPlain(findPion(getState(), pion.get('id'), pion.get('card')) ?? pion);

async function fetchScene(pion: ImmutablePion) {
  const scene = requireRecord((await fetchPion(pion.get('id'))).scene);
  return { scene, notes: sceneNotes({ scene }) };
}

/** `enter` shows the answer to whoever shows the item. */
async function store(
  pion: ImmutablePion,
  scene: ARScene,
  notes: { file: string }[],
  enter: typeof dispatch,
  joined?: Joined,
): Promise<void> {
  const stored = await sendNotes(scene.id, notes, joined);
  const updatedPion = { ...storedNow(pion), scene: { ...scene, notes: stored } };
  enter(updatePion.success({ updatedPion }));
  enter(
    updatedPion.card
      ? cache.updateCardPion({ updatedPion })
      : cardlessPionsCache.updatePion({ pion: updatedPion, homeId: updatedPion.home ?? null }),
  );
}

/** The texts of the notes, by the ids of their pictures. A note keeps its texts when both are cleared. */
export const noteCaptions = (
  pion: ImmutablePion,
  { params }: ScreenProps<'ARCarousel'>['route'],
): Captions => ({
  async send(pictureId, { key, values, replaces }) {
    const enter = dispatchForSender();
    await inTurn(pion, async () => {
      const { scene, notes } = await fetchScene(pion);
      const edited = requireRecord(notes.find(({ image }) => image.id === pictureId));
      const { caption, description } = { ...edited, ...values };
      if (!caption && !description) return;
      const texts = withTexts({ title: caption, content: description });
      const sent = notes.map((note) => ({ ...unchanged(note), ...(note === edited && texts) }));
      const shown = { ...edited, ...replaces };
      const before = { caption: shown.caption || null, description: shown.description || null };
      await store(pion, scene, sent, enter, { key, before: { file: pictureId, ...before } });
    });
  },
  openAt(pictureId) {
    const note = sceneNotes(storedNow(pion)).find(({ image }) => image.id === pictureId);
    const at = { id: pion.get('id'), noteId: note?.noteAnchorId };
    return RouteActions.push(RouteNames.AR_CAROUSEL, { ...params, ...at });
  },
  errorName: ERRORS.AR.UPDATE_AR_CAPTION,
});

/**
 * The list goes first: without its picture the note would come back with the next change of another one. The last note
 * takes the item along.
 */
export async function deleteNote(pion: ImmutablePion, pictureId: string): Promise<void> {
  const enter = dispatchForSender();
  const remove = async () => {
    const { scene, notes } = await fetchScene(pion);
    const rest = notes.filter(({ image }) => image.id !== pictureId);
    if (!rest.length)
      return deleteItem({ id: pion.get('id'), cardId: pion.get('card'), type: pion.get('type') });
    await store(pion, scene, rest.map(unchanged), enter);
    enter(requestAction(DELETE_FILE)({ id: pictureId }));
  };
  try {
    await inTurn(pion, remove);
    editsOf(pictureId).drop();
  } catch (error) {
    logError(ERRORS.AR.UPDATE_AR_CAPTION, error, { report: true });
    showNotSavedAlert(error);
  }
}
