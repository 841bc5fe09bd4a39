import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { ShouldStartLoadRequest } from 'react-native-webview/lib/WebViewTypes';
import { getBundleId } from '../system/device';
import { openOutside } from './browser';

/** Both players fill their place, have controls of their own and start at once. `ui/media/Player` chooses one. */
export type VideoPlayerProps = {
  url: string;
  /** Its name for a screen reader. */
  label: string;
  /** May come more than once. */
  onReady: () => void;
  /** May also come after `onReady`. */
  onFailure: () => void;
};

/** Plays the video file at `url`. */
export function VideoPlayer({ url, label, onReady, onFailure }: VideoPlayerProps) {
  const player = useVideoPlayer(url);
  const report = useEffectEvent(({ status }: Pick<typeof player, 'status'>) => {
    if (status === 'readyToPlay') onReady();
    if (status === 'error') onFailure();
  });

  useEffect(() => {
    const subscription = player.addListener('statusChange', (change) => report(change));
    report(player);
    player.play();
    return () => subscription.remove();
  }, [player]);

  // Only a texture can be cut to round corners.
  return <VideoView player={player} aria-label={label} surfaceType="textureView" style={styles.player} />;
}

/** Shows a video site's own player, which is the page at `url`. That page tells of videos that it cannot play. */
export function EmbeddedPlayer({ url, label, onReady, onFailure }: VideoPlayerProps) {
  const keepToPlayer = ({ url: wanted }: ShouldStartLoadRequest) => {
    if (wanted === url) return true;
    if (wanted.startsWith('https://')) openOutside(wanted).catch(() => {});
    return false;
  };

  return (
    <WebView
      aria-label={label}
      // The site plays only for an app that names itself.
      source={{ uri: url, headers: { Referer: `https://${getBundleId()}` } }}
      // What is not on this list would be handed to other apps unchecked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={keepToPlayer}
      setSupportMultipleWindows={false}
      mediaPlaybackRequiresUserAction={false}
      allowsFullscreenVideo
      onLoad={onReady}
      onError={onFailure}
      onHttpError={onFailure}
      onRenderProcessGone={onFailure}
      style={styles.player}
    />
  );
}

const styles = StyleSheet.create({ player: { flex: 1, backgroundColor: 'transparent' } });
