import { requestAction } from '@/core/actions/toolkit';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { PionTypes, VideoPionSources } from '@/core/constants/pions';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { dispatchForSender } from '@/core/session/forSender';
import { cache, type PickedVideo, uploadVideo } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import { showWhileMade } from '@/ui/overlays/showWhileMade';
import { enterAdd } from '../upload/adds';
import { createPionMutation } from '../upload/createPionMutation';
import { waitInInbox } from '../upload/waitInInbox';

/** The folder that takes the film; else it goes to the inbox of the home. */
export type VideoPlace = { cardId?: string | null; homeId?: string | null };

async function create(video: PickedVideo, { cardId, homeId }: VideoPlace, creationId: string) {
  const store = dispatchForSender();
  const payload = { videoSource: VideoPionSources.file };
  const { data } = await showWhileMade(
    createPionMutation({ cardId, homeId, title: null, type: PionTypes.YOUTUBE, payload, creationId }),
  );
  const pion = requireRecord(data?.pion);
  const pionId = pion.id;
  store(requestAction(TOGGLE_JUST_CREATED)({ id: pionId }));
  if (pion.card) store(cache.addCardPion({ createdPion: pion }));
  else if (!pion.file) waitInInbox(pion, store);
  // An earlier try may have filled it.
  if (pion.file) return;
  const requestId = `${creationId}.film`;
  store(uploadVideo.prepare({ cardId: pion.card, video, pionId, homeId: pion.home, requestId }));
}

/** Makes an item for a film and hands the film to the uploads, which delete the item when it is not to arrive. */
export async function createPionAndUpload(video: PickedVideo, place: VideoPlace, creationId = makeUID()) {
  if (!video.path && !video.uri) return;
  const film = { kind: 'film', id: creationId, work: { video, place } } as const;
  await enterAdd(
    place.cardId,
    uploadWithRetry(film, () => create(video, place, creationId)),
  );
}
