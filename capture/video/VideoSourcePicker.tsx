/*
 * Offers the ways to add a video in a bottom sheet: filming one, picking one from the library, or
 * linking to one. Each row hands its work to `closeThen`. Filming and picking share one place of
 * folder and home and end in `createPionAndUpload`, whereas the links go to `createVideoPion` with
 * the folder alone. Whether the sheet shows is up to the opener, which passes `visible` and is
 * asked through `toggleVideoSource` to change it.
 */
import { VideoPionSources } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { lineSign } from '@/ui/icons/drawings/Drawing';
import { InfoItem } from '@/ui/pickers/InfoItem';
import { ModalBottomPicker } from '@/ui/pickers/ModalBottomPicker';
import { useSheetMenu } from '@/ui/pickers/useSheetMenu';
import { createVideoPion } from '../links/createUrl';
import { createPionAndUpload } from './createPionAndUpload';
import { openDirectVideoCamera } from './directVideoCamera';
import { chooseVideo } from './parts/chooseVideo';

export type VideoSourcePickerProps = {
  /** The folder that takes the film; else it goes to the inbox of the home. */
  cardId?: string | null;
  homeId?: string | null;
  visible: boolean;
  /** Asks to be closed. */
  toggleVideoSource: () => void;
  /**
   * False leaves out both link rows; when it is omitted they show.
   */
  hasLinkOptions?: boolean;
};

const Icons = {
  record: lineSign('record'),
  gallery: lineSign('photo'),
  link: lineSign('link'),
  site: lineSign('videoSite'),
};

/** The sheet of ways to add a video. */
export function VideoSourcePicker({
  cardId,
  homeId,
  visible,
  toggleVideoSource,
  hasLinkOptions = true,
}: VideoSourcePickerProps) {
  const { sheet, closeThen } = useSheetMenu(visible, 'scrollToEnd');
  const place = { cardId, homeId };

  const addFromGallery = async () => {
    const video = await chooseVideo('library');
    // Without a video from the library no item is made.
    if (video) await createPionAndUpload(video, place);
  };
  // Called while rendering, it gives the press handler for one source; the item is made only once
  // that handler has run.
  const link = (videoSource: keyof typeof VideoPionSources) => () =>
    closeThen(() => void createVideoPion({ cardId, videoSource }));

  return (
    <ModalBottomPicker
      ref={sheet}
      testID="VideoSources"
      visible={visible}
      onClose={toggleVideoSource}
      onRequestClose={toggleVideoSource}
    >
      <InfoItem
        text={t('video.record')}
        icon={Icons.record}
        testID="RecordVideo"
        onPress={() => closeThen(() => openDirectVideoCamera(place))}
      />
      <InfoItem
        text={t('video.addFromGalleryAndroid')}
        icon={Icons.gallery}
        testID="AddFromGallery"
        onPress={() => closeThen(addFromGallery)}
      />
      {hasLinkOptions && (
        <>
          <InfoItem
            text={t('video.linkToVideo')}
            icon={Icons.link}
            testID="LinkToVideoFile"
            onPress={link(VideoPionSources.url)}
          />
          <InfoItem
            text={t('video.linkToYouTube')}
            icon={Icons.site}
            testID="LinkToYouTUbe"
            onPress={link(VideoPionSources.youtube)}
          />
        </>
      )}
    </ModalBottomPicker>
  );
}
