/*
 * Draws the small icon that stands for an item's type, or a slow looping spinner in its place
 * while the item is locked.
 */
import { Image, StyleSheet, View } from 'react-native';
import { pendingSpinner } from '@/ui/animations/pendingSpinner';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { SQUARE_PLATE_ICONS } from '@/ui/icons/pionIcons';
import { CENTRED, Color } from '@/ui/tokens';

/**
 * Shared by the box and the image, so swapping the image for the smaller spinner of 14 does not
 * shift what stands beside it.
 */
const SIZE = { width: 20, height: 20 };

/** An item has the same icon in its frame as on its tile. */
export const getPionTypeIcon = (type: string) => SQUARE_PLATE_ICONS[type];

/**
 * The image is hidden from screen readers, so the type has to be told by text elsewhere.
 */
export const PionTypeIcon = ({ type, isLocked }: { type: string; isLocked: boolean }) => (
  <View style={[styles.box, isLocked && styles.working]}>
    {isLocked ? (
      <VectorAnimation source={pendingSpinner} loop speed={0.2} style={styles.spinner} />
    ) : (
      <Image aria-hidden source={getPionTypeIcon(type)} style={SIZE} />
    )}
  </View>
);

const styles = StyleSheet.create({
  box: { ...SIZE, borderRadius: 5, marginRight: 7, overflow: 'hidden' },
  working: { ...CENTRED, backgroundColor: Color.SELECTOR },
  spinner: { width: 14, height: 14, opacity: 0.8 },
});
