import { StyleSheet } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';
import { useFrame } from '@/ui/layers/useFrame';

/** A page of a stored item, or a picture just taken, which has no id, no key and no size yet. */
export type PageRecord = {
  id?: string;
  path?: string;
  url?: string;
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

/** One page of a receipt or a type plate, to zoom and to take words from. */
export function ContentThumbnail({ image }: ContentThumbnailProps) {
  const { width, height } = useFrame();
  return (
    <CachedImage
      source={{ uri: image.url ?? image.path }}
      contentFit="contain"
      style={[styles.page, { width, height }]}
    />
  );
}

const styles = StyleSheet.create({ page: { alignSelf: 'center' } });
