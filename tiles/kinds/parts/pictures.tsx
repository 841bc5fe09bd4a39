import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageFile } from '@/data/records';
import { isBigSquarePlateSize } from '@/data/tiles';
import { fitPage, type Size } from '@/pions/kinds/document/fitPage';
import { CachedImage } from '@/ui/components/CachedImage';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import type { AppImage } from '@/ui/icons/entry';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, Padding, ShadowStyles } from '@/ui/tokens';

/** The size of what stands small in the middle of a tile. */
export const getMiddleSize = (size: number) => Math.floor(size / 3);

type PictureProps = { uri?: string | null; fallback?: AppImage; size: number };

/** A picture over the whole tile, or nothing without one. */
export function FullPicture({ uri, fallback, size }: PictureProps) {
  const source = uri ? { uri } : fallback;
  return source ? (
    <CachedImage source={source} contentFit="cover" priority="low" style={getGenericPlateStyle(size)} />
  ) : null;
}

/** A file is on its way. */
export const Uploading = ({ size }: { size: number }) => (
  <ProgressCircle width={getMiddleSize(size)} height={getMiddleSize(size)} color={Color.LIGHT_GREY} />
);

type PageProps = {
  size: number;
  /** The pictures of the page. */
  file?: Pick<ImageFile, 'mediumUrl' | 'largeUrl'> | null;
  page?: Size | null;
};

/** The first page of a paper, whole, as it would lie on the tile. */
export function Paper({ size, file, page }: PageProps) {
  const uri = isBigSquarePlateSize(size) ? file?.largeUrl : file?.mediumUrl;
  return (
    <View style={[styles.paper, fitPage(size - Padding.SMALL, page)]}>
      {uri ? <CachedImage source={{ uri }} contentFit="cover" priority="low" style={styles.page} /> : null}
    </View>
  );
}

/** Centres what it holds over the whole square. */
export const Layer = ({ size, children }: { size: number; children?: ReactNode }) => (
  <View style={[styles.layer, getGenericPlateStyle(size)]}>{children}</View>
);

const PAPER_RADIUS = 4;

const styles = StyleSheet.create({
  paper: { ...ShadowStyles.SHADOW_4, borderRadius: PAPER_RADIUS, backgroundColor: Color.WHITE },
  page: { width: '100%', height: '100%', borderRadius: PAPER_RADIUS },
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
});
