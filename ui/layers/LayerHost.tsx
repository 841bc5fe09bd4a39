import { type ReactNode, useSyncExternalStore } from 'react';
import { currentLayers, subscribeToLayers } from './layers';
import { Unreachable } from './Unreachable';

/** Draws the screens, its children, and the layers over them. It stands once, inside the providers of the app. */
export function LayerHost({ children }: { children: ReactNode }) {
  const layers = useSyncExternalStore(subscribeToLayers, currentLayers, currentLayers);
  const highestModal = layers.findLastIndex(({ modal }) => modal);

  return (
    <>
      <Unreachable when={highestModal >= 0}>{children}</Unreachable>
      {layers.map(({ key, content }, index) => (
        <Unreachable key={key} when={index < highestModal}>
          {content}
        </Unreachable>
      ))}
    </>
  );
}
