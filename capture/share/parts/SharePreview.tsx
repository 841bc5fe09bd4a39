/*
 * Pictures what is about to be saved: photos in a row, a document plate, the start of a note, or a
 * link sign. Progress is looked up by each file's address and is shown only while saving.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { SharedItem } from '@/platform/sharing/sharedItems';
import { UploadingImage } from '@/ui/components/UploadingImage';
import { Color, FontStyle } from '@/ui/tokens';
import { isFile, type ShareType, ShareTypeHelper } from '../shareTypes';
import { Illustration } from './Illustration';
import { UploadingDocument } from './UploadingDocument';

const { PHOTO, PDF, NOTE } = ShareTypeHelper.TYPES;

const PHOTO_HEIGHT = 200;
/** Leaves room for the choice of the home. */
const LOW_PHOTO_HEIGHT = 128;
const PROGRESS_SIZE = 50;
const MOST_LINES = 10;

type Props = {
  type: ShareType;
  items: readonly SharedItem[];
  /** By the file's address, from 0 to 1. */
  progress: Record<string, number>;
  isSaving: boolean;
  /** The circles stay a little open until the item is stored. */
  showAlmostUploaded: boolean;
  /**
   * Affects a single photo only; other content keeps its size.
   */
  isLow: boolean;
};

export function SharePreview({ type, items, progress, isSaving, showAlmostUploaded, isLow }: Props) {
  // Text items have no address, so they are left out before anything reads uri.
  const files = items.filter(isFile);
  if (type === PHOTO) {
    const isAlone = files.length === 1;
    // A lone photo is a square of 200, or of 128 when the home selector needs room. Three photos
    // keep the height of 200 either way.
    const height = isAlone && isLow ? LOW_PHOTO_HEIGHT : PHOTO_HEIGHT;
    return (
      <View style={[styles.photos, { height }, isAlone && [styles.onePhoto, { width: height }]]}>
        {files.map(({ uri }, index) => (
          <UploadingImage
            key={uri}
            uri={uri}
            hasLeftMargin={index > 0}
            progress={progress[uri]}
            size={isAlone ? PROGRESS_SIZE : undefined}
            showUploading={isSaving}
            showAlmostUploaded={showAlmostUploaded}
          />
        ))}
      </View>
    );
  }
  if (type === PDF) {
    // Only the first file is shown. Until its first report there is no progress, which
    // UploadingDocument takes as 0.
    const uri = files[0]?.uri ?? '';
    return <UploadingDocument progress={progress[uri]} size={PROGRESS_SIZE} showUploading={isSaving} />;
  }
  if (type === NOTE) {
    return (
      <Text numberOfLines={MOST_LINES} style={styles.text}>
        {items[0]?.text}
      </Text>
    );
  }
  // The link is the one type left at this point.
  return <Illustration sign="link" />;
}

const styles = StyleSheet.create({
  photos: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  onePhoto: { alignSelf: 'center', borderRadius: 24, overflow: 'hidden' },
  text: { ...FontStyle.TEXT_NORMAL, alignSelf: 'stretch', color: Color.BLACK(100) },
});
