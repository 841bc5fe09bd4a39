import { Image } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';

const DEFAULT_PICTURE = require('@/src/images/various/defaultHome.png');

/** Fills its parent with the photo of a home or a room. One that has none, or cannot be fetched, gets a drawing. */
export function LocationPicture({ uri }: { uri?: string | null }) {
  const [ended, setEnded] = useState<{ uri: string; failed: boolean }>();
  const hasEnded = ended?.uri === uri;
  if (!uri || (hasEnded && ended?.failed))
    return <Image source={DEFAULT_PICTURE} alt="" style={StyleSheet.absoluteFill} />;

  return (
    <>
      {!hasEnded && <ActivityIndicator />}
      <Image
        source={{ uri }}
        alt=""
        cachePolicy="disk"
        onLoad={() => setEnded({ uri, failed: false })}
        onError={() => setEnded({ uri, failed: true })}
        style={StyleSheet.absoluteFill}
      />
    </>
  );
}
