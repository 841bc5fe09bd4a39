import type { ComponentType } from 'react';
import type { ImmutableCard } from '@/data/records';
import { openFullScreenCamera } from './FullScreenCamera';

type Opening = { card?: ImmutableCard | null; multiple?: boolean; homeId?: string | null };

export type DirectCameraProps = { openDirectCamera: (opening?: Opening) => void };

/** Photos for a new item: in this folder, or without one in the inbox of the home named. */
export const openDirectCamera = ({ card, multiple, homeId }: Opening) =>
  openFullScreenCamera({ screen: 'DIRECT_CAMERA', card, homeId, multicapture: multiple });

export const withDirectCamera =
  <Props extends DirectCameraProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectCameraProps> & { card?: ImmutableCard | null }) => (
    <Screen
      {...(props as Props)}
      openDirectCamera={(opening) => openDirectCamera({ card: props.card, ...opening })}
    />
  );
