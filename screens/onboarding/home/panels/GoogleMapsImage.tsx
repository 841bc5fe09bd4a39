import { CachedImage } from '@/ui/components/CachedImage';
import { useFrame } from '@/ui/layers/useFrame';

const PLACEHOLDER = require('@/src/images/various/defaultHomeBig.png');

type Props = {
  googleImageUrl: string | null;
  /** Draws a picture of any home where the address has none. */
  showPlaceholder?: boolean;
};

/** The street of the address behind the steps, or a map of the place. */
export function GoogleMapsImage({ googleImageUrl, showPlaceholder = false }: Props) {
  const { width, height } = useFrame();
  const source = googleImageUrl ?? (showPlaceholder ? PLACEHOLDER : null);
  return source && <CachedImage source={source} contentFit="cover" style={{ width, height }} />;
}
