import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, Padding, YOUTUBE_THUMBNAIL_SIZE } from '@/ui/tokens';

const PLAY_SIGN = 40;

type Props = {
  /** Without it a piece of film is shown. */
  uri?: string | null;
  /** Stands over it in place of the sign that plays it. */
  children?: ReactNode;
};

/** The picture of a film. */
export function Still({ uri, children }: Props) {
  const [hasFailed, setFailed] = useState(false);
  return (
    <View style={styles.box}>
      <Image
        aria-hidden
        source={require('@/src/images/various/videoPlaceholder.png')}
        style={[StyleSheet.absoluteFill, YOUTUBE_THUMBNAIL_SIZE]}
      />
      {uri && !hasFailed ? (
        <CachedImage source={{ uri }} onError={() => setFailed(true)} style={StyleSheet.absoluteFill} />
      ) : null}
      {children ?? <GlyphIcon name="play-round" size={PLAY_SIGN} color={Color.WHITE} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...YOUTUBE_THUMBNAIL_SIZE, ...CENTRED, borderRadius: Padding.SMALL, overflow: 'hidden' },
});
