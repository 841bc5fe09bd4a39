import { ERRORS } from '@/core/errors/names';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { RouteNames } from '@/core/routeNames';
import { cache } from '@/data/cards/actions';
import { UpdateImageFile } from '@/data/pions/documents';
import type { ImmutablePion } from '@/data/records';
import type { Captions } from '../captions';

/** Those of photos, each of which is a file with texts of its own. Only photos of a folder have them. */
export const photoCaptions = (pion: ImmutablePion, { params }: ScreenProps<'Photo'>['route']): Captions => ({
  async send({ refId: fileId, caption, description }, enter) {
    const variables = { id: fileId, caption: caption || null, description: description || null };
    const { data } = await client.mutate({ mutation: UpdateImageFile, variables });
    requireRecord(data?.file);
    const place = { cardId: pion.get('card') as string, pionId: pion.get('id') };
    enter(cache.updateFileCaption({ ...place, fileId, caption, description }));
  },
  openAt: (photoId) => RouteActions.push(RouteNames.PHOTO, { ...params, id: pion.get('id'), photoId }),
  errorName: ERRORS.IMAGE.UPDATE_IMAGE_CAPTION,
});
