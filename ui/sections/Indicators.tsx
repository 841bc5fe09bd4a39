/*
 * Draws a row of dots with the one for the current page lit, and an optional small camera glyph
 * after them. The number of dots stops at a fixed limit, so the page is first turned into a dot
 * index, and each dot then compares its own index with that result. Nothing is stored here; the
 * caller passes the page in on every render.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, circle } from '@/ui/tokens';

const MOST_DOTS = 25;
const CAMERA_SIZE = 8;

/** With more pages than dots, the last dot is kept for the last page and the one before it stands for the rest. */
export function activeDot(page: number, pages: number) {
  // Up to 25 pages, each has its own dot. With 40, pages 0 to 23 light their own dot, 24 to 38
  // share dot 23, and page 39 lights dot 24.
  if (pages <= MOST_DOTS || page + 1 < MOST_DOTS) return page;
  return page + 1 === pages ? MOST_DOTS - 1 : MOST_DOTS - 2;
}

type DotProps = { active: boolean; size?: number; inverted?: boolean };

function Indicator({ active, size = 6, inverted = false }: DotProps) {
  const [strong, faint] = inverted ? [Color.BLACK(), Color.BLACK_50] : [Color.WHITE, Color.WHITE_50];
  const look = { ...circle(size), backgroundColor: active ? strong : faint };
  return <View style={[styles.apart, look]} />;
}

type Props = {
  /** From 0. */
  currentPage: number;
  pages: number;
  /** Dark dots, for a light ground. */
  inverted?: boolean;
  showCameraIndicator?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The dots under a carousel. */
export function Indicators({ currentPage, pages, inverted, showCameraIndicator = false, style }: Props) {
  const active = activeDot(currentPage, pages);
  // No pages give an empty row. Dots never change their order, so the index is good enough as a
  // key.
  const dots = Array.from({ length: Math.min(pages, MOST_DOTS) }, (_, dot) => dot);
  return (
    <View style={[styles.row, style]}>
      {dots.map((dot) => (
        <Indicator key={dot} active={dot === active} inverted={inverted} />
      ))}
      {showCameraIndicator && (
        <GlyphIcon
          name="camera"
          size={CAMERA_SIZE}
          color={Color.WHITE}
          style={[styles.apart, styles.camera]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  apart: { marginHorizontal: 4 },
  camera: { width: CAMERA_SIZE, height: CAMERA_SIZE, lineHeight: CAMERA_SIZE, opacity: 0.5 },
});
