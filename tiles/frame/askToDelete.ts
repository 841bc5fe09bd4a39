import { showNotSavedAlert } from '@/core/alerts/alerts';
import type { PionType } from '@/core/constants/pions';
import { outcomeOf } from '@/core/request/outcome';
import { sentenceCase } from '@/core/text';
import { type DeletedPion, deletePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { showDeleteQuestion } from '@/pions/frame/deleteQuestion';
import { getPionTypeName } from '@/pions/frame/pionTexts';

/** Asks whether the item is to go for good, and deletes it. */
export const askToDelete = (item: DeletedPion & { type: PionType }, onDelete?: () => void) =>
  showDeleteQuestion(sentenceCase(getPionTypeName(item.type)), () => {
    void outcomeOf(deletePion.fetch(item), PionsActionTypes.DELETE_PION, 'id').catch(showNotSavedAlert);
    onDelete?.();
  });
