import { type ComponentType, memo } from 'react';
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { SoundPath } from '@/core/constants/app';
import { PionTypes } from '@/core/constants/pions';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { deleteCardTask, TOGGLE_EXPANDED } from '@/data/pions/actions';
import { isExpandedById } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { playSound } from '../playSound';
import { deleteItem } from './deleteItem';

export type ConnectedPionProps = {
  expanded: boolean;
  toggleExpanded: () => void;
  del: () => void;
  /** Calls off what a pending item waits for. */
  deleteCardTask: () => void;
};

/** `fromActivity`: the item is shown as one of the inbox, which it leaves as well. */
type Shown = { pion: ImmutablePion; fromActivity?: boolean };

function useConnection({ pion, fromActivity }: Shown): ConnectedPionProps {
  const id = pion.get('id');
  const cardId = pion.get('card');
  return {
    expanded: useSelector((state: RootState) => isExpandedById(state, id)),
    toggleExpanded: () => dispatch(requestAction(TOGGLE_EXPANDED)({ id })),
    del: () => {
      playSound(SoundPath.delete);
      deleteItem({ id, cardId, type: pion.get('type'), deletedFromActivity: fromActivity });
    },
    deleteCardTask: () => {
      if (cardId) dispatch(deleteCardTask.fetch({ pendingPionId: id, cardId, type: PionTypes.PENDING }));
    },
  };
}

/** Gives a kind its expanded flag from the store and its ways to delete. One change of a list draws one item. */
export const connectPion = <Props extends Shown>(Kind: ComponentType<Props>) =>
  memo(function ConnectedPion(props: Omit<Props, keyof ConnectedPionProps> & Shown) {
    return <Kind {...({ ...props, ...useConnection(props) } as unknown as Props)} />;
  });
