import { requestAction } from '@/core/actions/toolkit';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionTypes, VideoPionSources } from '@/core/constants/pions';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { cache, type PickedVideo, uploadVideo } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import { enterAdd } from '../upload/adds';
import { createPionMutation } from '../upload/createPionMutation';
import { dispatchForSender } from '../upload/forSender';
import { showWhileMade } from '../upload/showWhileMade';
import { waitInInbox } from '../upload/waitInInbox';

/** The folder that takes the film; else it goes to the inbox of the home. */
export type VideoPlace = { cardId?: string | null; homeId?: string | null };

async function create(video: PickedVideo, { cardId, homeId }: VideoPlace, creationId: string) {
  const store = dispatchForSender();
  const payload = { videoSource: VideoPionSources.file };
  keepUpload({ kind: 'film', id: creationId, work: { video, place: { cardId, homeId }, creationId } });
  try {
    const { data } = await showWhileMade(
      createPionMutation({ cardId, homeId, title: null, type: PionTypes.YOUTUBE, payload, creationId }),
    );
    const pion = requireRecord(data?.pion);
    const pionId = pion.id;
    store(requestAction(TOGGLE_JUST_CREATED)({ id: pionId }));
    if (pion.card) store(cache.addCardPion({ createdPion: pion }));
    else waitInInbox(pion, store);
    store(
      uploadVideo.prepare({ cardId: pion.card, video, pionId, homeId: pion.home, requestId: creationId }),
    );
  } catch (error) {
    showUploadErrorAlert(
      error,
      () => createPionAndUpload(video, { cardId, homeId }, creationId),
      () => endUpload(creationId),
    );
  }
}

/** Makes an item for a film and hands the film to the uploads, which delete the item when they refuse or lose it. */
export async function createPionAndUpload(video: PickedVideo, place: VideoPlace, creationId = makeUID()) {
  if (video.path || video.uri) await enterAdd(place.cardId, create(video, place, creationId));
}
