/*
 * Builds the list of pages that the header and the full-screen gallery share: the cover first,
 * then the pictures, then the adding page.
 */
import { Asset } from 'expo-asset';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { getHomeImageJS, getHomeImagesJS } from '@/data/homes/selectors';
import type { ImageFile } from '@/data/records';
import { CAPTURE_ITEM_ID } from '@/data/tiles';
import { DEFAULT_HOME_PICTURE } from '@/ui/popups/homePicker/RowHomePicker';

/**
 * One object for all renders, so this page keeps its identity.
 */
const ADD_PHOTOS: ImageFile = { id: CAPTURE_ITEM_ID };
/**
 * Stands in for a missing cover. While the homes load it has no picture, so the default one does
 * not show up for a home that may have its own.
 */
const withoutCover = (showPlaceholder: boolean): ImageFile => ({
  id: 'homeImageId',
  mediumUrl: showPlaceholder ? undefined : Asset.fromModule(DEFAULT_HOME_PICTURE as number).uri,
});

/** The cover of a home, its gallery, and the page that adds more. */
export function useGalleryPages(home: string | undefined, showPlaceholder: boolean): ImageFile[] {
  const cover = useSelector((state: RootState) => getHomeImageJS(state, home));
  const pictures = useSelector((state: RootState) => getHomeImagesJS(state, home));

  // With no pictures this gives two entries, which the header takes as an empty gallery. The array
  // is a new one on each render.
  return [cover ?? withoutCover(showPlaceholder), ...pictures, ADD_PHOTOS];
}
