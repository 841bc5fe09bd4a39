import { useSelector } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { PionConvertStatuses, PionTypes } from '@/core/constants/pions';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { convertPion } from '@/data/pions/actions';
import { isConvertingPion } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { useOnChange } from '@/ui/hooks/useOnChange';

const LOCKABLE: readonly string[] = [PionTypes.PDF, PionTypes.RECEIPT];

/** Whether the item is on its way to become a receipt. A conversion that fails in sight is told of and called off. */
export function useConversion(pion: ImmutablePion) {
  const status = pion.getIn(['payload', 'status']);
  const isConverting = useSelector((state: RootState) => isConvertingPion(state, pion));
  /** Only a document is ever seen converting: a photo becomes a receipt at once. */
  const cancelDocumentConvertation = () => {
    const payload = { status: PionConvertStatuses.CANCEL };
    dispatch(convertPion.fetch({ id: pion.get('id'), type: PionTypes.PDF, payload }));
  };
  const hasFailed = status === PionConvertStatuses.CONVERT_ERROR;
  useOnChange(hasFailed, () => {
    if (!hasFailed) return;
    showPlainAlert({ title: 'Ooops', message: 'Something went wrong' });
    cancelDocumentConvertation();
  });
  return {
    isConverting,
    isLocked: isConverting && LOCKABLE.includes(pion.get('type')),
    cancelDocumentConvertation,
  };
}
