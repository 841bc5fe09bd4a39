import type { ComponentType } from 'react';
import type { ImmutablePion } from '@/data/records';

/** For a kind with state of its own: a list may reuse its row for another item, which must not take that over. */
export const ownState =
  <Props extends { pion: ImmutablePion }>(Kind: ComponentType<Props>) =>
  (props: Props) => <Kind key={props.pion.get('id')} {...props} />;
