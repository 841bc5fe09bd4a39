import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { isUndrawable } from '@/core/files';
import { isUploading, toImmutable } from '@/core/immutable';
import { dropEntries, hasId } from '../../entries';
import type { ImageFile, ImmutableHome, ImmutableImage } from '../../records';
import type { FavouriteImage, PickedFile } from '../actions';
import { ADD_HOME_IMAGE, DELETE_HOME_IMAGE, HOME_IMAGES } from '../actionTypes';
import { editHome, type HomesData, requireFields } from './state';

type Images = List<ImmutableImage>;

const imagesOf = (home: ImmutableHome): Images => home.get('images') ?? List();
const editImages = (state: HomesData, id: string, edit: (images: Images) => Images) =>
  editHome(state, id, (home) => home.set('images', edit(home.get('images') ?? List())));

/** The same, but a home whose images were not fetched stays as it is. */
const editKnownImages = (state: HomesData, id: string, edit: (images: Images) => Images) =>
  editHome(state, id, (home) => home.update('images', (images) => images && edit(images)));

const placeholder = (file: PickedFile, fromSquarePlate: boolean) => {
  const { path } = file;
  return toImmutable<ImageFile>({
    ...file,
    upload: true,
    id: path,
    url: path,
    tinyUrl: path,
    fromSquarePlate,
  });
};

/** After a restart each upload begins anew, and shows itself. */
export const withoutUploads = (home: ImmutableHome) =>
  home.update('images', (images) => dropEntries(images, isUploading));

/** What is still on its way to the server is missing from its answer, and stays. */
export function keepUploads(fetched: ImmutableHome, stored?: ImmutableHome): ImmutableHome {
  const waiting = stored?.get('images')?.filter(isUploading);
  return waiting?.size ? fetched.update('images', (images) => (images ?? List()).concat(waiting)) : fetched;
}

/** An image that was just uploaded already stands there, under its address on the device. */
const isShown =
  ({ id, uploadId }: FavouriteImage) =>
  (shown: ImmutableImage | null) =>
    hasId(id)(shown) || Boolean(uploadId && shown?.get('url') === uploadId);

/** The first becomes the cover. Pictures may have arrived, come or gone while they were being arranged. */
function arranged(home: ImmutableHome, items: readonly ImageFile[]): ImmutableHome {
  const shown = List([home.get('image') ?? []].flat()).concat(imagesOf(home));
  const named = items.flatMap(({ id }) => shown.find(isShown({ id, uploadId: id })) ?? []);
  const [cover, ...others] = named;
  if (!cover) return home;
  const placed = others.map((image, place) => image.set('orderInHome', place));
  const added = shown.filterNot((image) => named.includes(image));
  return home.merge({ image: cover, images: List(placed).concat(added) });
}

/** The placeholder becomes the stored file. It keeps its address, so that the picture does not flicker where it is small. */
const uploaded = requireFields(['home', 'fileId', 'newFile'], (state, { home: id, fileId, newFile }) => {
  const become = (images: Images) => {
    const image = images.find(hasId(fileId));
    if (!image) return images;
    const { id, url, tinyUrl, largeUrl, width, height } = newFile;
    const small = isUndrawable(image.get('url'), image.get('mime')) && { url, tinyUrl };
    const stored = image.merge({ ...small, id, largeUrl, width, height, upload: false });
    // A refresh may have brought the same picture in the meantime.
    return images.filterNot(hasId(id)).map((other) => (other === image ? stored : other));
  };
  return editKnownImages(state, id, become);
});

/** The favourite images of a home change at once; the server is told afterwards. */
export const imageHandlers: Handlers<HomesData> = {
  [ADD_HOME_IMAGE.FETCH]: requireFields(['home', 'image'], (state, { home: id, image }) =>
    editKnownImages(state, id, (images) =>
      images.some(isShown(image)) ? images : images.push(toImmutable<ImageFile>(image)),
    ),
  ),
  [DELETE_HOME_IMAGE.FETCH]: requireFields(['home', 'image'], (state, { home, image }) =>
    editImages(state, home, (images) => dropEntries(images, hasId(image.id))),
  ),
  [ADD_HOME_IMAGE.UPLOAD]: requireFields(['home', 'files'], (state, { home, files, fromSquarePlate }) =>
    editImages(state, home, (images) =>
      images.concat(files.map((file: PickedFile) => placeholder(file, fromSquarePlate))),
    ),
  ),
  [ADD_HOME_IMAGE.UPDATE_FILE_ID]: uploaded,
  [ADD_HOME_IMAGE.REMOVE_FILE]: requireFields(['home', 'fileId'], (state, { home, fileId }) =>
    editImages(state, home, (images) => dropEntries(images, hasId(fileId))),
  ),
  [HOME_IMAGES.REORDER]: requireFields(['homeId', 'items'], (state, { homeId, items }) =>
    editHome(state, homeId, (home) => arranged(home, items)),
  ),
};
