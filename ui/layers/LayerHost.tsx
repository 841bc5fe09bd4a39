import { type ReactNode, useSyncExternalStore } from 'react';
import { Covered } from './Covered';
import { currentLayers, subscribeToLayers } from './layers';

/** Draws the screens, its children, and the layers over them. It stands once, inside the providers of the app. */
export function LayerHost({ children }: { children: ReactNode }) {
  const layers = useSyncExternalStore(subscribeToLayers, currentLayers, currentLayers);
  const highestModal = layers.findLastIndex(({ modal }) => modal);

  return (
    <>
      <Covered when={highestModal >= 0}>{children}</Covered>
      {layers.map(({ key, content }, index) => (
        <Covered key={key} when={index < highestModal}>
          {content}
        </Covered>
      ))}
    </>
  );
}
