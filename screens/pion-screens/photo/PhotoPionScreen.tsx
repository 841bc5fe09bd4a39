/*
 * Shows the photos of one stored item as full-screen pages. `StoredPionScreen` provides the item,
 * `Photos` selects its photos from the store, and `PionPictures` draws them as plain objects,
 * beginning with the one named in the route.
 */
import { useSelector } from 'react-redux';
import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import type { ScreenProps } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getPionPhotos } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { StoredPionScreen } from '../StoredPionScreen';
import { PionPictures } from './PionPictures';
import { photoCaptions } from './parts/photoCaptions';

function Photos({ pion, ...screen }: ScreenProps<'Photo'> & { pion: ImmutablePion }) {
  const photos = useSelector((state: RootState) => getPionPhotos(state, pion));
  // Only an item in a folder gets captions and the last page for adding. Without `captions`,
  // `PionPictures` shows no text fields and saves nothing.
  const isInFolder = Boolean(pion.get('card'));
  return (
    <PionPictures
      {...screen}
      pion={pion}
      pictures={toPlain(photos)}
      firstId={screen.route.params?.photoId}
      captions={isInFolder ? photoCaptions(pion, screen.route) : undefined}
      canAdd={isInFolder}
    />
  );
}

/** The photos of one item over the whole screen, with their captions. */
export const PhotoPionScreen = (screen: ScreenProps<'Photo'>) => (
  <StoredPionScreen {...screen} isDark action={ACTIONS.PRESSED_ON_PION} type={PionTypes.PHOTO}>
    {(pion) => <Photos {...screen} pion={pion} />}
  </StoredPionScreen>
);
