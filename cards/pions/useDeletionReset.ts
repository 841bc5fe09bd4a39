import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { dispatch } from '@/core/store/storeRef';
import { deletePion } from '@/data/pions/actions';
import { getPionDeleted } from '@/data/pions/selectors';

/** For a list whose items can be deleted: the next deletion is told apart from the last. */
export function useDeletionReset() {
  const isDeleted = useSelector(getPionDeleted);
  useEffect(() => {
    if (isDeleted) dispatch(deletePion.reset());
  }, [isDeleted]);
}
