/*
 * Plays a film from a web address, either directly or in the video site's embedded player.
 * `Player` works out the address and the kind of player, and shows a notice if there is nothing
 * playable. `Playback` owns the status: it begins at loading, the video's callbacks, a time limit
 * and the screen's blur move it on, and the notices' buttons lead back to loading.
 */
import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ensureURLProtocol, youtubeId } from '@/core/links';
import { EmbeddedPlayer, VideoPlayer } from '@/platform/viewers/videoPlayer';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Color } from '@/ui/tokens';
import { Notice } from './parts/Notice';
import { Spinner } from './parts/Spinner';

const ASPECT_RATIO = 16 / 9;
const LOADING_TIMEOUT = 30_000;

type Props = { url: string; width: number; style?: StyleProp<ViewStyle>; testID?: string };

/** What is played, if `url` is a web address: it is outside input. */
const addressOf = (url: string, videoId: string | null): string | undefined =>
  videoId
    ? `https://www.youtube-nocookie.com/embed/${videoId}?autoplay=1&playsinline=1&modestbranding=1&rel=0`
    : ensureURLProtocol(url).match(/^https?:\/\/.+/i)?.[0];

function Playback({ address, embedded }: { address: string; embedded: boolean }) {
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed' | 'stopped'>('loading');
  const screen = useContext(NavigationContext);
  // A null delay means no timer, so the limit holds only while loading. A film that neither loads
  // nor reports an error would otherwise spin for ever.
  useTimeout(() => setStatus('failed'), status === 'loading' ? LOADING_TIMEOUT : null);
  // A screen stays mounted under the next one, from where its sound could not be stopped.
  useEffect(() => screen?.addListener('blur', () => setStatus('stopped')), [screen]);

  // Enough to play again, since the notice had replaced the video and a new one mounts.
  const start = () => setStatus('loading');

  if (status === 'stopped') return <Notice dark action={{ title: t('media.video.play'), onPress: start }} />;
  if (status === 'failed') {
    const message = t(embedded ? 'media.video.siteUnreachable' : 'media.video.failed');
    return <Notice dark message={message} action={{ title: t('media.retry'), onPress: start }} />;
  }
  const Video = embedded ? EmbeddedPlayer : VideoPlayer;
  // `onReady` moves on only from loading, so a late call cannot bring back a playback that has
  // stopped or failed.
  return (
    <>
      <Video
        url={address}
        label={t('media.video.label')}
        onReady={() => setStatus((now) => (now === 'loading' ? 'ready' : now))}
        onFailure={() => setStatus('failed')}
      />
      {status === 'loading' && <Spinner color={Color.WHITE} ground={Color.BLACK(100)} />}
    </>
  );
}

/** Plays a video file, or a video of the video site, at once and with controls. */
export function Player({ url, width, style, testID = 'Player' }: Props) {
  const videoId = youtubeId(url);
  const address = addressOf(url, videoId);
  // A width of 320 gives a height of 180. The key restarts `Playback` when the address changes, so
  // no old status carries over.
  return (
    <View testID={testID} style={[styles.frame, { width, height: width / ASPECT_RATIO }, style]}>
      {address ? (
        <Playback key={address} address={address} embedded={videoId !== null} />
      ) : (
        <Notice dark message={t('media.video.failed')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: 12, overflow: 'hidden', backgroundColor: Color.BLACK(100) },
});
