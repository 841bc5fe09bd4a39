import { type ReactNode, useContext, useSyncExternalStore } from 'react';
import { Covered } from './Covered';
import { currentLayers, subscribeToLayers } from './layers';
import { RootContext } from './roots';

/** Draws the screens, its children, and the layers over them. It stands once in each root, inside its providers. */
export function LayerHost({ children }: { children: ReactNode }) {
  const root = useContext(RootContext);
  const layers = useSyncExternalStore(subscribeToLayers, currentLayers, currentLayers).filter(
    (layer) => layer.root === root,
  );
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
