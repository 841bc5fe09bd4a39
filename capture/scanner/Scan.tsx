import { useRef, useState } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import type { Upload } from '@/core/request/keptUploads';
import { getState } from '@/core/store/storeRef';
import { dataPlateOverlayCompleted, receiptOverlayCompleted } from '@/data/general/selectors';
import { usePaper } from '@/platform/paper/usePaper';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { useFade } from '@/ui/hooks/animatedValues';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { Unreachable } from '@/ui/layers/Unreachable';
import { useFrame } from '@/ui/layers/useFrame';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { CENTRED, Color } from '@/ui/tokens';
import { useDiscardQuestion } from '../camera/useDiscardQuestion';
import { asCaptured } from '../upload/capturedImage';
import type { CapturedImage } from '../upload/types';
import { useKeptWhileHidden } from '../upload/useKeptWhileHidden';
import { DataPlateOverlay, ReceiptOverlay } from './parts/instructions';
import { ScanColorPresets } from './parts/presets';
import { ScannerView } from './parts/ScannerView';
import { ScanReview } from './parts/ScanReview';
import { renderPage } from './parts/scanPage';
import { useScanPages } from './parts/useScanPages';

const SLIDE_TIME = 300;

type Props = {
  /** Any but a receipt or a type plate is a document. */
  pionType?: string;
  /** What is sent if the app or the session ends before `onComplete`. The pages are as they were taken. */
  asUpload: (pages: CapturedImage[]) => Omit<Upload, 'id'>;
  /** Gets the pages in their order, or what was picked. From then on it is up to the opener to keep them, under this id. */
  onComplete: (files: CapturedImage[], id: string) => Promise<void>;
  /** The person left without a result. */
  onExit: () => void;
};

/** The app's own scanner, over the whole frame. The opener removes it. */
export function Scan({ pionType, asUpload, onComplete, onExit }: Props) {
  const isPlate = pionType === PionTypes.TYPE_PLATE;
  const isReceipt = pionType === PionTypes.RECEIPT;
  const paper = usePaper();
  const scan = useScanPages(isPlate ? ScanColorPresets.NATURAL : ScanColorPresets.BW);
  const [isInstructed, setInstructed] = useState(() => {
    const isRead = isPlate ? dataPlateOverlayCompleted : receiptOverlayCompleted;
    return (isPlate || isReceipt) && !isRead(getState());
  });

  // Not with the camera, which starts anew for each page.
  const [hasLight, setLight] = useState(false);

  // Two presses can come before the next drawing, hence the ref.
  const isHandedOver = useRef(false);
  const [isCompleting, setCompleting] = useState(false);
  /** The opener has them, and goes on also without the scanner. */
  const [isSent, setSent] = useState(false);
  const isMounted = useIsMounted();

  const kept = useKeptWhileHidden(() =>
    scan.pages.length && !isSent ? asUpload(scan.pages.map(asCaptured)) : null,
  );

  const { height } = useFrame();
  const translateY = useFade(0, { from: height, duration: SLIDE_TIME });
  const leave = useDiscardQuestion({
    hasPictures: scan.pages.length > 0 && !isCompleting,
    isBusy: isCompleting && !isSent,
    leave: onExit,
  });
  const window = useKeyboardFocus(leave);

  function toggleLight() {
    actionOverlays[hasLight ? 'flashOff' : 'flashOn']();
    setLight(!hasLight);
  }

  async function handOver(getFiles: () => Promise<CapturedImage[]> | CapturedImage[]) {
    if (isHandedOver.current) return;
    isHandedOver.current = true;
    setCompleting(true);
    kept.keep();
    const files = await getFiles();
    if (!isMounted.current) return;
    setSent(true);
    await onComplete(files, kept.handOver());
  }

  async function renderPages() {
    const files: CapturedImage[] = [];
    // One after the other: each takes tens of megabytes while it is drawn.
    for (const page of scan.pages) files.push(asCaptured(await renderPage(page, paper)));
    return files;
  }

  // Nothing may be captured by itself behind the instructions.
  const isReadingFirst = isReceipt && isInstructed;
  const Instructions = isPlate ? DataPlateOverlay : ReceiptOverlay;
  const sides = scan.isScanning ? (
    <ScannerView
      pionType={pionType}
      paper={paper}
      count={scan.pages.length}
      retaken={scan.retaken}
      hasLight={hasLight}
      onToggleLight={toggleLight}
      onPicture={scan.takePicture}
      onPick={(files) => handOver(() => files)}
      onClose={scan.pages.length ? scan.review : onExit}
    />
  ) : (
    <ScanReview
      images={scan.pages}
      initialPage={scan.retaken < 0 ? scan.pages.length - 1 : scan.retaken}
      isPlate={isPlate}
      onAddMore={scan.addMore}
      onRetake={scan.retake}
      onRotate={scan.rotate}
      onDelete={scan.remove}
      onRecolor={scan.recolor}
      onComplete={() => handOver(renderPages)}
    />
  );

  return (
    <Animated.View ref={window} style={[styles.window, { transform: [{ translateY }] }]}>
      <StatusBar hidden />
      {paper.hiddenView}
      <Unreachable when={isInstructed || isCompleting}>{!isReadingFirst && sides}</Unreachable>
      {isInstructed && <Instructions onHide={() => setInstructed(false)} />}
      {isCompleting && (
        <View style={styles.busy}>
          <ProgressCircle />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK_100 },
  busy: { ...StyleSheet.absoluteFill, ...CENTRED, backgroundColor: Color.BLACK_50 },
});
