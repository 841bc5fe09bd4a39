/*
 * Fills the bar below an album with four ways to add photos: the camera, the image library, files
 * and a link. The parent owns whether the bar is open, and the bar asks for closing through close.
 * The library and files share one upload function, the camera opens its own screen, and the link
 * asks for an address. Images chosen in the bar itself are uploaded directly.
 */
import { useSelector } from 'react-redux';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { SelectorBar } from '@/capture/camera/SelectorBar';
import { Options } from '@/capture/upload/captureService';
import { captureUploadAssociatePion, uploadAssociate } from '@/capture/upload/captureUploadAssociatePion';
import { t } from '@/core/i18n/translate';
import type { RootState } from '@/core/store/types';
import { isEditingTitle } from '@/data/pions/selectors';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { Padding } from '@/ui/tokens';
import { addFromLink } from './addFromLink';

const PICTURES = {
  camera: require('@/src/images/selectorBar/active/camera_button.png'),
  images: require('@/src/images/selectorBar/active/images_button.png'),
  files: require('@/src/images/selectorBar/active/files_button.png'),
  link: require('@/src/images/selectorBar/active/link_button.png'),
};
const SIZE = 6 * Padding.SMALL;
/** In seconds. */
const PATIENCE = 10;

type Props = {
  pion: ImmutablePion;
  card?: ImmutableCard | null;
  isOpen: boolean;
  close: () => void;
  /** How far from the left the plus stands, below which the bar begins. */
  plusOffset?: number;
};

/** The ways to add photos to an album, in the bar below it. */
export function AddPhotos({ pion, card, isOpen, close, plusOffset }: Props) {
  // While the title of this album is being edited the countdown pauses, so the bar does not close
  // itself during typing.
  const isTyping = useSelector((state: RootState) => isEditingTitle(state, pion.get('id')));

  const album = { pionId: pion.get('id'), cardId: pion.get('card') };
  const openCamera = () => openFullScreenCamera({ card, pion, multicapture: true, screen: 'CARD_SCREEN' });
  // Both ways allow several files at once and differ only in the option. Nothing waits for the
  // promise, as a press handler has no use for it.
  const pick = (captureOption: string) =>
    void captureUploadAssociatePion({ ...album, captureOption, multiple: true });
  // The name picks the picture and also ends the translation key, so a new way needs an entry in
  // both places under the same name.
  const selector = (name: keyof typeof PICTURES, onPress: () => void) => ({
    title: t(`pion.selector.${name}`),
    imageSource: PICTURES[name],
    width: SIZE,
    height: SIZE,
    onPress,
  });

  return (
    <SelectorBar
      testID={`Pions.PhotoPion.PhotoPionSelectorBar#${album.pionId}`}
      selectors={[
        selector('camera', openCamera),
        selector('images', () => pick(Options.CAMERA_ROLL)),
        selector('files', () => pick(Options.FILES)),
        selector('link', () => void addFromLink(pion)),
      ]}
      isVisible={isOpen}
      plusOffset={plusOffset}
      inactivityTimer={PATIENCE}
      pauseTimer={isTyping}
      hideOnItemPress
      onAutoClose={close}
      onCameraRollSelect={(images) => void uploadAssociate({ ...album, images })}
    />
  );
}
