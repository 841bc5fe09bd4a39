import { ThumbnailButton } from '@/capture/camera/ThumbnailButton';
import { isUploading } from '@/core/immutable';
import type { ImmutableImage, ImmutablePion } from '@/data/records';
import { THUMBNAIL_SIZE } from '@/ui/tokens';

type Props = {
  pion: ImmutablePion;
  photo: ImmutableImage;
  /** Its place in the grid, from 0. */
  index: number;
  smallMode?: boolean;
  /** Must stay the same function, or every photo is drawn anew. */
  onPress: (photoId: string) => void;
};

/** One photo in the grid of its album. */
export const AlbumPhoto = ({ pion, photo, ...others }: Props) => (
  <ThumbnailButton
    {...others}
    testID={`PhotoPionThumbnail#${photo.get('id')}`}
    photoId={photo.get('id')}
    pionId={pion.get('id')}
    cardId={pion.get('card') ?? ''}
    width={THUMBNAIL_SIZE}
    height={THUMBNAIL_SIZE}
    uri={photo.get('smallUrl')}
    backgroundColor={photo.get('averageColor')}
    caption={photo.get('caption')}
    loading={isUploading(photo)}
    requestId={photo.get('requestId')}
  />
);
