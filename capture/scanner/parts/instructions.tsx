/*
 * Builds the two introductions shown before scanning, one for receipts and one for type plates.
 * Both go through `Instructions`, which finds its texts under a common prefix and offers two ways
 * out. Each way calls `onHide`, and one of them also records that the introduction is done with.
 * Whether an overlay appears at all is up to the caller.
 */
import type { ComponentProps } from 'react';
import { Image, StyleSheet } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { TOGGLE_DATA_PLATE_OVERLAY, TOGGLE_RECEIPT_OVERLAY } from '@/data/general/actions';
import { hasLiveCamera } from '@/platform/pictures/camera';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { useFrame } from '@/ui/layers/useFrame';
import { IntroOverlay } from '@/ui/overlays/IntroOverlay';

type OverlayProps = { onHide: () => void };

type Props = OverlayProps &
  Pick<ComponentProps<typeof IntroOverlay>, 'top' | 'picture' | 'textStyle'> & {
    texts: 'receiptOverlay' | 'dataPlateOverlay';
    /**
     * Replaces the usual text under the prefix. The default is built from `texts`, which therefore
     * has to stand before `text` in the parameters.
     */
    text?: TextKey;
    /** Remembers that it is never to be shown again. */
    complete: typeof TOGGLE_RECEIPT_OVERLAY;
  };

/** Tells how to scan, before the first picture. */
function Instructions({ texts, text = `${texts}.text`, complete, onHide, ...look }: Props) {
  // Hides the overlay at once, without waiting for the request. The "ok" button calls `onHide`
  // alone, so nothing is recorded there.
  const neverShowAgain = () => {
    onHide();
    dispatch(requestAction(complete)({ completed: true }));
  };
  return (
    <IntroOverlay {...look} title={t(`${texts}.title`)} text={t(text)}>
      <ActionButton
        title={t(`${texts}.ok`)}
        type={ACTION_BUTTON_TYPES.FILLED}
        size={ACTION_BUTTON_SIZE.LARGE}
        onPress={onHide}
      />
      <ActionButton
        title={t(`${texts}.neverShowAgain`)}
        type={ACTION_BUTTON_TYPES.CANCEL}
        size={ACTION_BUTTON_SIZE.LARGE}
        onPress={neverShowAgain}
      />
    </IntroOverlay>
  );
}

export function ReceiptOverlay({ onHide }: OverlayProps) {
  // A frame of 699 puts the top at 90, one of 700 at 130. The text depends on whether there is a
  // live camera.
  const { height } = useFrame();
  return (
    <Instructions
      texts="receiptOverlay"
      text={hasLiveCamera() ? 'receiptOverlay.text' : 'receiptOverlay.byButton'}
      complete={TOGGLE_RECEIPT_OVERLAY}
      top={height < SMALL_HEIGHT ? 90 : 130}
      textStyle={styles.farText}
      onHide={onHide}
    />
  );
}

export function DataPlateOverlay({ onHide }: OverlayProps) {
  // Distances grow with the frame while the picture keeps its size: at a height of 800 the top is
  // 72, with 64 above the picture and 32 below.
  const { height } = useFrame();
  const picture = (
    <Image
      source={require('@/src/images/overlays/dataPlate.png')}
      style={[styles.picture, { marginTop: 0.08 * height, marginBottom: 0.04 * height }]}
    />
  );
  return (
    <Instructions
      texts="dataPlateOverlay"
      complete={TOGGLE_DATA_PLATE_OVERLAY}
      top={0.09 * height}
      picture={picture}
      onHide={onHide}
    />
  );
}

const SMALL_HEIGHT = 700;

const styles = StyleSheet.create({
  picture: { width: 318, height: 198, marginLeft: 21 },
  farText: { marginTop: 104 },
});
