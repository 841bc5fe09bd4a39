import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';

const DEFAULT_PICTURE = require('@/src/images/various/defaultHome.png');

/** Fills its parent with the photo of a home or a room. One that has none, or cannot be fetched, gets a drawing. */
export function LocationPicture({ uri }: { uri?: string | null }) {
  const [ended, setEnded] = useState<{ uri: string; failed: boolean }>();
  const hasEnded = ended?.uri === uri;
  if (!uri || (hasEnded && ended?.failed))
    return <CachedImage source={DEFAULT_PICTURE} style={StyleSheet.absoluteFill} />;

  return (
    <>
      {!hasEnded && <ActivityIndicator />}
      <CachedImage
        source={{ uri }}
        cachePolicy="disk"
        onLoad={() => setEnded({ uri, failed: false })}
        onError={() => setEnded({ uri, failed: true })}
        style={StyleSheet.absoluteFill}
      />
    </>
  );
}
