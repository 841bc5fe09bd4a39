import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { deletePion } from '@/data/pions/actions';
import { getPionDeleted } from '@/data/pions/selectors';

/** For a list whose items can be deleted: the next deletion is told apart from the last. */
export function useDeletionReset() {
  const dispatch = useDispatch();
  const isDeleted = useSelector(getPionDeleted);
  useEffect(() => {
    if (isDeleted) dispatch(deletePion.reset());
  }, [isDeleted, dispatch]);
}
