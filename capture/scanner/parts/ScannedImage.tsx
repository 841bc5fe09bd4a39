/*
 * Fits one page into the room it is given and shows it turned and coloured by style alone, leaving
 * the picture file as it is. The outer view carries the shadow and the inner one clips, since a
 * view that hides its overflow could cut off its own shadow.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorFilter } from '@/platform/paper/colors';
import type { Size } from '@/platform/pictures/images';
import { CENTRED, shadow } from '@/ui/tokens';
import type { ColorPreset } from './presets';
import { type ScanPage, shownSize } from './scanPage';

/** For the shadow. */
export const ROOM_BELOW = 20;
const CORNER_RADIUS = 4;

type Props = { image: ScanPage; preset: ColorPreset; available: Size };

/** A page as it will be kept: turned and coloured, and shrunk into the room there is. */
export function ScannedImage({ image, preset, available }: Props) {
  const size = shownSize(image);
  // The 1 keeps small pages from being blown up. If a 3000 by 4000 picture is shown as 4000 by
  // 3000 in a room of 400 by 600, the scale is 0.1.
  const scale = Math.min(1, available.width / size.width, available.height / size.height);
  // The picture keeps its unturned sides, here 300 by 400, and is turned about its centre to fill
  // the box of 400 by 300.
  const picture = { width: scale * image.width, height: scale * image.height };
  const box = { width: scale * size.width, height: scale * size.height };

  return (
    <View style={styles.area}>
      <View style={[styles.sheet, box]}>
        <View style={[styles.clip, box, { filter: colorFilter(preset) }]}>
          <Image
            source={{ uri: image.uri }}
            style={[picture, { transform: [{ rotate: `${image.rotation}deg` }] }]}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { ...CENTRED, flex: 1, paddingBottom: ROOM_BELOW },
  sheet: { ...shadow(12, 0.5, 18, 6), borderRadius: CORNER_RADIUS },
  clip: { ...CENTRED, borderRadius: CORNER_RADIUS, overflow: 'hidden' },
});
