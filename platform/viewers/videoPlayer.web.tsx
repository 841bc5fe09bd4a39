import { useReached } from './parts/useReached.web';
import type { VideoPlayerProps } from './videoPlayer';

const FILLING = { width: '100%', height: '100%', border: 0 };

/** A browser may refuse to start it with sound. It then waits for a press on its play button. */
export const VideoPlayer = ({ url, label, onReady, onFailure }: VideoPlayerProps) => (
  // biome-ignore lint/a11y/useMediaCaption: people's own films come without captions
  <video
    src={url}
    aria-label={label}
    controls
    autoPlay
    playsInline
    onLoadedMetadata={onReady}
    onError={onFailure}
    // A press on the controls is no press on what the player lies in.
    onClick={(event) => event.stopPropagation()}
    style={FILLING}
  />
);

export function EmbeddedPlayer({ url, label, onReady, onFailure }: VideoPlayerProps) {
  if (!useReached(url, onFailure)) return null;
  return (
    <iframe
      src={url}
      title={label}
      allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
      sandbox="allow-scripts allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-presentation"
      referrerPolicy="strict-origin"
      onLoad={onReady}
      style={FILLING}
    />
  );
}
