/*
 * Lets a screen open the full-screen camera over itself. One state, `opening`, decides everything:
 * null draws no camera, an object draws one with its options, and closing sets null again, which
 * unmounts it. `withDirectCamera` wraps a screen so that it gets the opener as a prop and the
 * camera is drawn beside it.
 */
import { type ComponentType, useCallback, useState } from 'react';
import type { ImmutableCard } from '@/data/records';
import { FullScreenCamera } from './FullScreenCamera';

type Opening = { multiple?: boolean; homeId?: string | null };

export type DirectCameraProps = { openDirectCamera: (opening?: Opening) => void };

/** Photos for a new item: in this folder, or without one in the inbox of the home named. The caller draws `camera`. */
export function useDirectCamera(card?: ImmutableCard | null) {
  const [opening, setOpening] = useState<Opening | null>(null);
  // Without options an empty object is stored, which still counts as open.
  const openDirectCamera = useCallback((given: Opening = {}) => setOpening(given), []);
  const camera = opening && (
    <FullScreenCamera
      visible
      screen="DIRECT_CAMERA"
      card={card}
      homeId={opening.homeId}
      multicapture={opening.multiple}
      close={() => setOpening(null)}
    />
  );
  return { openDirectCamera, camera };
}

export const withDirectCamera =
  <Props extends DirectCameraProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectCameraProps> & { card?: ImmutableCard | null }) => {
    const { openDirectCamera, camera } = useDirectCamera(props.card);
    return (
      <>
        <Screen {...(props as Props)} openDirectCamera={openDirectCamera} />
        {camera}
      </>
    );
  };
