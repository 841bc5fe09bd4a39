import { type ReactNode, useContext } from 'react';
import { Covered } from './Covered';
import { useLayers } from './layers';
import { RootContext } from './roots';

/** Draws the screens, its children, and the layers over them. It stands once in each root, inside its providers. */
export function LayerHost({ children }: { children: ReactNode }) {
  const root = useContext(RootContext);
  const layers = useLayers().filter((layer) => layer.root === root);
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
