/*
 * Stacks the photos of a series in a column that rests at the bottom of the camera and can be
 * scrolled up, with their count beside it. A large top padding pushes the content down, so that at
 * offset 0 just RESTING_HEIGHT of it shows. The photos belong to the caller, and a removal is
 * passed on through onRemove.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, Padding, Typography } from '@/ui/tokens';
import type { CapturedImage } from '../../upload/types';
import { CAPTURED_SIZE, CaptureThumbnail } from './CaptureThumbnail';

const CHEVRON_SIZE = 24;
/** What shows of the column at rest: the chevron, the newest photo, and the edge of the one before it. */
const RESTING_HEIGHT = CHEVRON_SIZE + CAPTURED_SIZE + Padding.SMALL + Padding.MEDIUM;

/**
 * The height is both the column's own and the base of its padding, so it must match the room the
 * column really has. Paths serve as keys and must differ within a series.
 */
type Props = { photos: CapturedImage[]; onRemove: (photo: CapturedImage) => void; height: number };

/** The series, newest on top. The older photos lie below the edge of the screen until the column is pulled up. */
export function CapturedList({ photos, onRemove, height }: Props) {
  const [isPulledUp, setPulledUp] = useState(false);
  // A single point of scrolling counts as pulled up and turns the chevron to point down.
  const scrolling = useScrollRest({ onMove: (offset) => setPulledUp(offset >= 1) });
  // Numbered before the order is turned: three photos keep 1, 2, 3 as taken but show as 3, 2, 1.
  // Reversing in place is harmless, since map has made a new array and the caller's photos stay as
  // they are.
  const thumbnails = photos.map((photo, index) => (
    <CaptureThumbnail key={photo.path} uri={photo.uri} number={index + 1} onRemove={() => onRemove(photo)} />
  ));

  return (
    <>
      <ScrollView
        {...scrolling}
        testID="CapturedListTestId"
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        style={[styles.column, { height }]}
        contentContainerStyle={{ paddingTop: height - RESTING_HEIGHT }}
      >
        <View style={styles.chevron}>
          {photos.length > 1 && (
            <GlyphIcon
              name={isPulledUp ? 'chevron-down-flat' : 'chevron-up-flat'}
              size={CHEVRON_SIZE}
              color={isPulledUp ? Color.WHITE_ALPHA(80) : Color.WHITE}
            />
          )}
        </View>
        {thumbnails.reverse()}
      </ScrollView>
      <Text aria-live="polite" allowFontScaling={false} style={styles.count}>
        {photos.length}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  column: { position: 'absolute', left: 20, bottom: 0, width: CAPTURED_SIZE + Padding.TINY },
  chevron: { width: CAPTURED_SIZE, height: CHEVRON_SIZE, alignItems: 'center' },
  count: { ...Typography.MEDIUM_TITLE, position: 'absolute', left: 92, bottom: 34 },
});
