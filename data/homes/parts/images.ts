import { fromJS, List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import type { Stored } from '../../records';
import type { FavouriteImage, PickedFile } from '../actions';
import { ADD_HOME_IMAGE, DELETE_HOME_IMAGE, HOME_IMAGES, HOMES_CACHE } from '../actionTypes';
import { editListed, type HomesData, hasId, inList, needing, type Records, without } from './state';

/** Images are read from the list of homes, so the copy of the current home is left alone. */
const editImages = (state: HomesData, id: string, edit: (images: Records) => Records) =>
  editListed(state, id, (home) => home.set('images', edit(home.get('images') ?? List())));

const placeholder = (file: PickedFile, fromSquarePlate: boolean) => {
  const { path } = file;
  return fromJS({ ...file, upload: true, id: path, url: path, tinyUrl: path, fromSquarePlate }) as Stored;
};

/** An image that was just uploaded already stands there, under its address on the device. */
const isShown =
  ({ id, uploadId }: FavouriteImage) =>
  (shown: Stored | null) =>
    hasId(id)(shown) || Boolean(uploadId && shown?.get('url') === uploadId);

/** The placeholder becomes the stored file. It keeps its address, so the picture does not flicker. */
const uploaded = needing(['home', 'fileId', 'newFile'], (state, { home: id, fileId, newFile }) => {
  const become = (images: Records) => {
    const [place, image] = images.findEntry(hasId(fileId)) ?? [];
    return image ? images.set(place as number, image.merge({ id: newFile.id, upload: false })) : images;
  };
  return editListed(state, id, inList('images', become));
});

/** The favourite images of a home change at once; the server is told afterwards. */
export const imageHandlers: Handlers<HomesData> = {
  [ADD_HOME_IMAGE.FETCH]: needing(['home', 'image'], (state, { home: id, image }) =>
    editListed(
      state,
      id,
      inList('images', (images) =>
        images.some(isShown(image)) ? images : images.push(fromJS(image) as Stored),
      ),
    ),
  ),
  [DELETE_HOME_IMAGE.FETCH]: needing(['home', 'image'], (state, { home, image }) =>
    editImages(state, home, (images) => without(images, image.id)),
  ),
  [ADD_HOME_IMAGE.UPLOAD]: needing(['home', 'files'], (state, { home, files, fromSquarePlate }) =>
    editImages(state, home, (images) =>
      images.concat(files.map((file: PickedFile) => placeholder(file, fromSquarePlate))),
    ),
  ),
  [ADD_HOME_IMAGE.UPDATE_FILE_ID]: uploaded,
  [ADD_HOME_IMAGE.REMOVE_FILE]: needing(['home', 'fileId'], (state, { home, fileId }) =>
    editImages(state, home, (images) => without(images, fileId)),
  ),
  [HOME_IMAGES.REORDER]: needing(['homeId', 'items'], (state, { homeId, items: [cover, ...others] }) =>
    cover
      ? editListed(state, homeId, (home) => home.merge({ image: fromJS(cover), images: fromJS(others) }))
      : state,
  ),
  [HOMES_CACHE.RESTORE_IMAGES]: (state, { before }: { before: Stored }) =>
    editListed(state, before.get('id'), (home) =>
      home.merge({ image: before.get('image'), images: before.get('images') }),
    ),
};
