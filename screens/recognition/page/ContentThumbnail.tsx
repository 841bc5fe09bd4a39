import { memo, use, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { HORIZONTAL_MARGIN } from '@/capture/constants';
import { UploadContext } from '@/capture/upload/multipartUpload';
import { isWeb } from '@/core/config';
import { isPDFType, pdfType } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { CachedImage } from '@/ui/components/CachedImage';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useProbe } from '@/ui/hooks/useProbe';
import { getImageSize } from '@/ui/icons/remoteImages';
import { useFrame } from '@/ui/layers/useFrame';
import { ZoomView, type ZoomViewHandle } from '@/ui/media/ZoomView';
import { Color, NAVIGATION_BAR_HEIGHT, Padding } from '@/ui/tokens';
import { OcrWordBox } from './parts/OcrWordBox';
import { useDetectedWords } from './parts/useDetectedWords';
import { getBoxSizeAndPosition, wordAt } from './parts/wordBoxes';

/** A page of a stored item, or a picture just taken, which has no id, no key and no size yet. */
export type PageRecord = {
  id?: string;
  path?: string;
  url?: string;
  largeUrl?: string;
  mime?: string | null;
  remoteKey?: string;
  width?: number;
  height?: number;
};

export type ContentThumbnailProps = {
  image: PageRecord;
  /** It fills the window's width, with square corners. */
  isTypePlate?: boolean;
  /** The words that the server has read can be tapped. */
  isRecognizeMode: boolean;
  /** The sheet with the screen's fields is open. */
  pickerOpened: boolean;
  /** False while the page is zoomed: the pages must not be swiped then. */
  toggleScrollEnabled: (isEnabled: boolean) => void;
  /** A word was tapped, at this height of the screen. */
  onOCRBoxPress: (text: string, pageY: number) => void;
};

/** Of the window's height: the least that a page takes, and the room below it to push it up from under the sheet. */
const PAGE_SHARE = 0.7;
const CORNER = 4;
const PROGRESS_SIZE = 8 * Padding.SMALL;

const measure = (address: string) => getImageSize(address).catch(() => null);

/** As the server stored it, else measured. Undefined until then, and null when that fails. */
function usePageSize({ width, height, url, path }: PageRecord, enabled: boolean) {
  const stored = width && height ? { width, height } : undefined;
  const measured = useProbe(enabled && !stored ? (url ?? path) : null, measure);
  return stored ?? measured;
}

function UploadCircle() {
  const { progress } = use(UploadContext);
  return (
    <ProgressCircle
      showsText
      progress={progress}
      color={Color.CLEAR_BLUE}
      width={PROGRESS_SIZE}
      height={PROGRESS_SIZE}
    />
  );
}

/** One page of a receipt or a type plate, to zoom and to take words from. */
export const ContentThumbnail = memo(function ContentThumbnail({
  image,
  isTypePlate = false,
  isRecognizeMode,
  pickerOpened,
  toggleScrollEnabled,
  onOCRBoxPress,
}: ContentThumbnailProps) {
  const frame = useFrame();
  const zoom = useRef<ZoomViewHandle>(null);
  const [isZoomed, setZoomed] = useState(false);
  const words = useDetectedWords(image.remoteKey);
  const address = image.url ?? image.path;
  const isDocument = image.mime === pdfType() || isPDFType(address);
  const size = usePageSize(image, !isDocument);

  const allowSwipes = useLatest(toggleScrollEnabled);
  useEffect(() => () => allowSwipes(true), [allowSwipes]);
  useOnChange(pickerOpened, (wasOpened) => {
    if (!wasOpened) zoom.current?.reset();
  });

  if (isDocument)
    return (
      <View style={[styles.centred, frame]}>
        <UploadCircle />
      </View>
    );
  if (size === null) return <CachedImage source={{ uri: address }} contentFit="contain" style={frame} />;
  if (!size) return null;

  const margin = isTypePlate ? 0 : HORIZONTAL_MARGIN;
  const width = frame.width - 2 * margin;
  const ratio = width / size.width;
  const height = size.height * ratio;
  const page = { photo: size, ratio };
  // A phone has no memory for several originals, and would load them no finer than the screen: zoomed, print is illegible.
  const legible = !isWeb && image.width ? image.largeUrl : null;
  const room = PAGE_SHARE * frame.height;
  const isCentred = isTypePlate && size.width > size.height && !pickerOpened;

  return (
    <ScrollView
      nestedScrollEnabled
      scrollEnabled={!isZoomed}
      keyboardShouldPersistTaps="always"
      showsVerticalScrollIndicator={false}
      overScrollMode="never"
      style={frame}
      contentContainerStyle={isCentred ? styles.centred : { paddingBottom: room }}
    >
      <ZoomView
        ref={zoom}
        label={t(isTypePlate ? 'pion.pionHeaderTitles.typePlate' : 'pion.pionHeaderTitles.receipt')}
        width={frame.width}
        // Not less while zoomed: a long page would jump away from under the fingers.
        height={Math.max(height + NAVIGATION_BAR_HEIGHT, room)}
        contentHeight={height + NAVIGATION_BAR_HEIGHT}
        onMove={(scale) => {
          setZoomed(scale !== 1);
          toggleScrollEnabled(scale === 1);
        }}
        onTap={({ x, y, pageY }) => {
          const at = { x: x - margin, y: y - NAVIGATION_BAR_HEIGHT };
          const word = isRecognizeMode && wordAt(words, at, page);
          if (word) onOCRBoxPress(word.DetectedText, pageY);
        }}
      >
        <View style={[styles.page, { left: margin, width, height }]}>
          <CachedImage
            source={{ uri: legible ?? address }}
            allowDownscaling={!legible}
            contentFit="contain"
            style={[StyleSheet.absoluteFill, !isTypePlate && styles.rounded]}
          />
          {isRecognizeMode &&
            words.map((item, index) => {
              const box = getBoxSizeAndPosition({ item, ...page });
              // A word has no id, and a picture's words never change.
              // biome-ignore lint/suspicious/noArrayIndexKey: see above
              return box && <OcrWordBox key={index} box={box} text={item.DetectedText} />;
            })}
        </View>
      </ZoomView>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { position: 'absolute', top: NAVIGATION_BAR_HEIGHT },
  rounded: { borderRadius: CORNER },
  centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
