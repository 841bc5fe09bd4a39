/*
 * Lays the scanning controls over the camera view that `useScanModule` supplies. The hook reports
 * a status, which decides what is drawn and whether the shutter works, and passes each captured
 * picture to `onPicture`. Before the first page the person may pick photos or files instead, and
 * the camera is switched off until that is done. From the first page on, a page counter takes the
 * place of those buttons. The light and the pages are held by the caller.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { Paper } from '@/platform/paper/usePaper';
import type { LocalImage } from '@/platform/pictures/localFile';
import { IconButton } from '@/ui/buttons/IconButton';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { withHaptic } from '@/ui/device/haptics';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useFrame } from '@/ui/layers/useFrame';
import { CENTRED, Color, Padding, relativeSize, STATUS_BAR_HEIGHT, Typography } from '@/ui/tokens';
import { CameraHint } from '../../camera/CameraHint';
import { CameraNotice } from '../../camera/CameraNotice';
import { CloseButton } from '../../camera/CloseButton';
import { ShutterGlass } from '../../camera/Shutter';
import {
  BOTTOM_CONTAINER_HEIGHT,
  BUTTON_SIZE,
  MARGIN_BOTTOM,
  SCAN_BUTTON_BOTTOM_PADDING,
  SCAN_BUTTON_SIZE,
} from '../../constants';
import type { CapturedImage } from '../../upload/types';
import { ScanFrame } from '../ScanFrame';
import { PickButtons } from './PickButtons';
import { ScanButton } from './ScanButton';
import { useScanModule } from './useScanModule';
import { STILL } from './useStillPage';

/**
 * Used for the drawn frame, the shade above it, the notice and the plate's crop alike, so that
 * what the person sees and what the hook is told agree.
 */
const FRAME_TOP = STATUS_BAR_HEIGHT + relativeSize(50);
const EDGE = relativeSize(3 * Padding.SMALL);

/** The white buttons must show over a sheet of paper, too. */
const SHADE_BELOW = [Color.TRANSPARENT_BLACK, Color.BLACK_50] as const;
/**
 * The colours run from top to bottom, so this pair is the reverse of the one below: dark at the
 * edge of the screen, clear towards the page.
 */
const SHADE_ABOVE = [Color.BLACK_50, Color.TRANSPARENT_BLACK] as const;

/**
 * Any other type, and a missing one, falls back to the hint for documents.
 */
const HINTS: Record<string, TextKey> = {
  [PionTypes.RECEIPT]: 'guidePortal.scanReceipt',
  [PionTypes.TYPE_PLATE]: 'guidePortal.scanPlate',
};

type Props = {
  pionType?: string;
  paper: Paper;
  /** How many pages there are, and the place of the one that is taken anew, or -1. */
  count: number;
  retaken: number;
  hasLight: boolean;
  onToggleLight: () => void;
  onPicture: (picture: LocalImage) => void;
  /** Photos or files were picked in place of scanning. */
  onPick: (files: CapturedImage[]) => Promise<void>;
  onClose: () => void;
};

/** The camera's picture with the controls over it. */
export function ScannerView({
  pionType,
  paper,
  count,
  retaken,
  hasLight,
  onToggleLight,
  onPicture,
  onPick,
  onClose,
}: Props) {
  const isPlate = pionType === PionTypes.TYPE_PLATE;
  const { height } = useFrame();
  const systemBar = useSystemBar();
  const [isPicking, setPicking] = useState(false);

  // The controls stand MARGIN_BOTTOM + systemBar above the lower edge and are
  // BOTTOM_CONTAINER_HEIGHT high, so the frame ends just where they begin.
  const frameBottom = MARGIN_BOTTOM + BOTTOM_CONTAINER_HEIGHT + systemBar;
  // The frame is passed as shares of the height, each measured from its own edge: with a height of
  // 800, a top of 80 and a bottom of 200 become 0.1 and 0.25. Other types pass no frame.
  const { view, status, looks, isCapturing, capture } = useScanModule({
    paper,
    plateFrame: isPlate ? { top: FRAME_TOP / height, bottom: frameBottom / height } : undefined,
    isOn: !isPicking,
    hasLight,
    onPicture,
  });

  // An empty list means nothing was picked, and the camera simply comes back on. Otherwise it
  // stays off until the caller has dealt with the files, so no page is captured meanwhile.
  async function finishPicking(files: CapturedImage[]) {
    if (files.length) await onPick(files);
    setPicking(false);
  }

  // The shutter also works in the "dialog" status, though the frame, the hint and the light button
  // need "live".
  const isReady = status === 'live' || status === 'dialog';
  // Shared by both kinds of shutter. Disabling it during a capture keeps a second press from
  // starting another one.
  const shutter = { disabled: !isReady || isCapturing, onPress: withHaptic('impactHeavy', capture) };
  // A new page counts itself: with 2 pages and retaken at -1 it reads 3 of 3. Taking the first of
  // 2 anew reads 1 of 2, because the total does not grow.
  const [page, pages] = retaken < 0 ? [count + 1, count + 1] : [retaken + 1, count];

  // Later siblings lie on top, so the controls come after the busy layer, and the close button can
  // still be pressed during a capture. The ring around the shutter is full when `looks` reaches
  // STILL - 1: if STILL were 5, two looks would fill half of it and four the whole. A plate has no
  // such ring.
  return (
    <>
      {view}
      {status === 'live' && (
        <>
          <LinearGradient colors={SHADE_BELOW} style={[styles.shade, { bottom: 0, height: frameBottom }]} />
          <LinearGradient colors={SHADE_ABOVE} style={[styles.shade, { top: 0, height: FRAME_TOP }]} />
          <ScanFrame style={[styles.frame, { bottom: frameBottom }]} />
          <CameraHint
            text={t(HINTS[pionType ?? ''] ?? 'guidePortal.scanDocument')}
            bottom={frameBottom + 5 * Padding.SMALL}
          />
        </>
      )}
      <CameraNotice
        status={status}
        // Nothing can be picked in place of a further page.
        unavailable={count ? 'scan.noCamera' : undefined}
        style={{ top: FRAME_TOP, bottom: frameBottom }}
      />
      {isCapturing && (
        <View style={styles.busy}>
          <ProgressCircle />
        </View>
      )}

      <View style={[styles.controls, { bottom: MARGIN_BOTTOM + systemBar }]}>
        {count ? (
          <Text style={styles.counter}>{t('scan.pages.of', { page, count: pages })}</Text>
        ) : (
          <View style={styles.sources}>
            <PickButtons
              isPlate={isPlate}
              disabled={isCapturing}
              onOpen={() => setPicking(true)}
              onPick={finishPicking}
            />
          </View>
        )}
        <View style={[styles.shutter, !isReady && styles.dimmed]}>
          {isPlate ? (
            <ImageButton
              label={t('capture.takePhoto')}
              source={require('@/src/images/camera/snap.png')}
              width={SCAN_BUTTON_SIZE}
              {...shutter}
            >
              <ShutterGlass />
            </ImageButton>
          ) : (
            <ScanButton progress={looks / (STILL - 1)} {...shutter} />
          )}
        </View>
        <CloseButton onPress={onClose} style={styles.close} />
      </View>
      {status === 'live' && (
        <View style={styles.light}>
          <IconButton
            accessibilityLabel={t('scan.flash')}
            iconName="flash"
            iconSize={20}
            color={hasLight ? Color.WHITE : Color.LIGHT_DARK_GREY}
            width={5 * Padding.SMALL}
            height={5 * Padding.SMALL}
            borderRadius={6}
            onPress={onToggleLight}
          />
        </View>
      )}
    </>
  );
}

/**
 * The shades let touches through, as they cover parts of the camera view and lie there for
 * contrast alone.
 */
const styles = StyleSheet.create({
  shade: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  frame: { top: FRAME_TOP, left: 2 * Padding.SMALL, right: 2 * Padding.SMALL },
  busy: { ...StyleSheet.absoluteFill, ...CENTRED },
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: BOTTOM_CONTAINER_HEIGHT,
    alignItems: 'center',
  },
  sources: { position: 'absolute', left: EDGE, bottom: 0 },
  shutter: {
    ...CENTRED,
    width: SCAN_BUTTON_SIZE,
    height: SCAN_BUTTON_SIZE,
    marginBottom: SCAN_BUTTON_BOTTOM_PADDING,
  },
  dimmed: { opacity: 0.3 },
  counter: {
    ...Typography.GUIDE_TYPE_PLATE_TEXT_BUTTON,
    lineHeight: 15,
    position: 'absolute',
    bottom: 0,
  },
  close: { position: 'absolute', right: EDGE, bottom: 0, width: BUTTON_SIZE, height: BUTTON_SIZE },
  light: { position: 'absolute', top: 0, right: Padding.SMALL },
});
