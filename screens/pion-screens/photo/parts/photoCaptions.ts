/*
 * Sends the texts of one photo to the server and writes the answer into the store. Both functions
 * work from the item and the route that were given at the start; only the folder is looked up
 * again, after the answer. A request that fails leaves the store as it was, since the action comes
 * after the await.
 */
import { ERRORS } from '@/core/errors/names';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { RouteNames } from '@/core/routeNames';
import { dispatchForSender } from '@/core/session/forSender';
import { getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { UpdateImageFile } from '@/data/pions/documents';
import { findPion } from '@/data/pions/findPion';
import type { ImmutablePion } from '@/data/records';
import type { Captions, CaptionTexts } from '../captions';

/** The server keeps no empty texts. */
const asStored = (texts: CaptionTexts) =>
  Object.fromEntries(Object.entries(texts).map(([field, text]) => [field, text || null]));

/** Those of photos, each of which is a file with texts of its own. Only photos of a folder have them. */
export const photoCaptions = (pion: ImmutablePion, { params }: ScreenProps<'Photo'>['route']): Captions => ({
  async send(fileId, { key, values, replaces }) {
    const enter = dispatchForSender();
    // Only the fields in values are sent: { caption: '' } becomes { caption: null }, and the
    // description is not mentioned at all.
    const { data } = await client.mutate({
      mutation: UpdateImageFile,
      variables: { id: fileId, ...asStored(values), replaces: asStored(replaces) },
      context: { headers: { 'Idempotency-Key': key } },
    });
    // The texts of the answer are stored, not those that were sent, as the two may differ.
    const { caption, description } = requireRecord(data?.file);
    // It may have been moved meanwhile.
    const pionId = pion.get('id');
    // An item that the store no longer finds keeps the folder of the given copy.
    const cardId = (findPion(getState(), pionId, pion.get('card')) ?? pion).get('card') as string;
    enter(cache.updateFileCaption({ cardId, pionId, fileId, caption, description }));
  },
  openAt: (photoId) => RouteActions.push(RouteNames.PHOTO, { ...params, id: pion.get('id'), photoId }),
  errorName: ERRORS.IMAGE.UPDATE_IMAGE_CAPTION,
});
