/*
 * Draws a film as a square tile, a still with a play sign above it, and plays it in a full-screen
 * popup. While the file is uploading, the body shows progress and a press offers to cancel, so
 * both have to test the same field.
 */
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import type { Pion } from '@/data/records';
import { askToCancelUpload } from '@/pions/kinds/video/askToCancelUpload';
import type { AppImage } from '@/ui/icons/entry';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { getPopup } from '@/ui/popups/context';
import { Color } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { VideoThumbnail } from '../video/VideoThumbnail';
import { FullPicture, getMiddleSize, Layer, Uploading } from './parts/pictures';

type Video = Pion<'youtube'>;

/** The white sign could not be seen on a white tile. */
const NO_STILL: AppImage = require('@/src/images/various/videoPlaceholder.png');

function Body({ item: { url, thumbnailUrl, file }, size }: TileBodyProps<Video>) {
  // This comes before the test for an address, so that progress is shown whether or not the film
  // has one yet.
  if (file?.upload) return <Uploading size={size} />;
  if (!url) return null;
  return (
    <>
      <FullPicture uri={thumbnailUrl || file?.mediumUrl} fallback={NO_STILL} size={size} />
      <Layer size={size}>
        <GlyphIcon name="play-round" size={getMiddleSize(size)} color={Color.WHITE} />
      </Layer>
    </>
  );
}

export const YouTubeSquarePlate = tileOf<Video>({
  type: PionTypes.YOUTUBE,
  name: 'YoutubeSquarePlate',
  caption: ({ title, urlTitle, createdAt }) => title || urlTitle || getLocalizedDateString(createdAt),
  Body,
  open: (item, { navigation, pion }) => {
    // Returning here keeps the player from opening over a film that is still on its way.
    if (item.file?.upload) return askToCancelUpload(item);
    getPopup().showModalScreen({
      renderModalScreen: () => <VideoThumbnail pion={pion} cardId={item.card} navigation={navigation} />,
      presentationStyle: 'fullScreen',
    });
  },
});
