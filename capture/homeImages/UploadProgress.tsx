import { useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ImageFile } from '@/data/records';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { uploadGalleryImage } from './galleryUploads';

const SIZE = 60;

type Props = { image: ImageFile; home?: string | null; style?: StyleProp<ViewStyle> };

/** How far a new picture of a home has come. One that nobody has sent yet is sent. */
export function UploadProgress({ image, home, style }: Props) {
  const [progress, setProgress] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a placeholder stays the same until it has arrived
  useEffect(() => {
    if (home) uploadGalleryImage(image, home, setProgress);
  }, [image.id, home]);
  return <ProgressCircle width={SIZE} height={SIZE} showsText progress={progress} style={style} />;
}
