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
  async send({ refId: fileId, ...typed }, enter) {
    const emptied = Object.entries(typed).map(([field, text]) => [field, text || null]);
    const variables = { id: fileId, ...Object.fromEntries(emptied) };
    const { data } = await client.mutate({ mutation: UpdateImageFile, variables });
    const { caption, description } = { ...requireRecord(data?.file), ...typed };
    const place = { cardId: pion.get('card') as string, pionId: pion.get('id') };
    enter(cache.updateFileCaption({ ...place, fileId, caption, description }));
  },
  openAt: (photoId) => RouteActions.push(RouteNames.PHOTO, { ...params, id: pion.get('id'), photoId }),
  errorName: ERRORS.IMAGE.UPDATE_IMAGE_CAPTION,
});
