/**
 * Saves captions and descriptions, also after their screen has closed. Texts of one photo go one after another, so that
 * an older one never arrives after a newer one. What could not be saved stays here until it is, or until the app ends.
 */
import { defer, lastValueFrom } from 'rxjs';
import { dispatchForSender } from '@/capture/upload/forSender';
import { notSaved, showFormNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import { type Document, gql } from '@/core/request/document';
import { requireRecord } from '@/core/request/epics';
import { RequestQueue } from '@/core/request/queue';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { getPionPhotos } from '@/data/pions/selectors';
import type { ImageFile, ImmutablePion } from '@/data/records';
import type { CaptionTexts, CaptionUpdate } from '../PhotoFields';

const UpdateImageFile: Document<{ file: ImageFile | null }> = gql`
  mutation UpdateImageFile($id: ID, $caption: String, $description: String) {
    file: updateFile(id: $id, caption: $caption, description: $description) {
      ... on ImageFile { id home url tinyUrl smallUrl mediumUrl largeUrl caption description }
    }
  }
`;

type Unsaved = CaptionTexts & { author: ReturnType<typeof userId>; hasFailed?: boolean };

const unsaved = new Map<string, Unsaved>();
const queue = new RequestQueue();

/** What this person has typed for the photo and the server does not have. */
export function unsavedCaption(fileId: string): CaptionTexts | undefined {
  const texts = unsaved.get(fileId);
  return texts && texts.author === userId(getState()) ? texts : undefined;
}

const send = async ({ refId: id, caption, description }: CaptionUpdate) => {
  const variables = { id, caption: caption || null, description: description || null };
  const { data } = await client.mutate({ mutation: UpdateImageFile, variables });
  return requireRecord(data?.file);
};

type Place = { pion: ImmutablePion; route: ScreenProps<'Photo'>['route'] };

function tellOfFailure(error: unknown, fileId: string, { pion, route }: Place) {
  if (getCurrentRoute()?.key === route.key) return showPlainAlert(notSaved(error));
  const openAgain = () =>
    NavigationService.dispatch(
      RouteActions.push(RouteNames.PHOTO, { ...route.params, id: pion.get('id'), photoId: fileId }),
    );
  showFormNotSavedAlert(error, openAgain, () => unsaved.delete(fileId));
}

/** For when their screen closes: the person has been told, but what was typed must not be forgotten silently. */
export function retryCaptions(place: Place) {
  for (const photo of getPionPhotos(getState(), place.pion)) {
    const refId = photo.get('id');
    if (unsaved.get(refId)?.hasFailed) void saveCaption({ ...unsavedCaption(refId), refId }, place);
  }
}

export async function saveCaption(update: CaptionUpdate, place: Place): Promise<void> {
  const { refId: fileId, caption, description } = update;
  const before = unsavedCaption(fileId);
  const isUnderWay = before?.caption === caption && before?.description === description;
  if (isUnderWay && !unsaved.get(fileId)?.hasFailed) return;

  const texts: Unsaved = { caption, description, author: userId(getState()) };
  const store = dispatchForSender();
  unsaved.set(fileId, texts);
  try {
    const answer$ = defer(() => send(update));
    await lastValueFrom(queue.change([fileId], answer$));
    // Only photos of a folder have captions.
    const [cardId, pionId] = [place.pion.get('card') as string, place.pion.get('id')];
    store(cache.updateFileCaption({ cardId, pionId, fileId, caption, description }));
    if (unsaved.get(fileId) === texts) unsaved.delete(fileId);
  } catch (error) {
    logError(ERRORS.IMAGE.UPDATE_IMAGE_CAPTION, error, { report: true });
    texts.hasFailed = true;
    if (unsaved.get(fileId) === texts) tellOfFailure(error, fileId, place);
  }
}
