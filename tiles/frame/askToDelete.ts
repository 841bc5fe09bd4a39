import type { PionType } from '@/core/constants/pions';
import { sentenceCase } from '@/core/text';
import type { DeletedPion } from '@/data/pions/actions';
import { deleteItem } from '@/pions/frame/deleteItem';
import { showDeleteQuestion } from '@/pions/frame/deleteQuestion';
import { getPionTypeName } from '@/pions/frame/pionTexts';

/** Asks whether the item is to go for good, and deletes it. */
export const askToDelete = (item: DeletedPion & { type: PionType }, onDelete?: () => void) =>
  showDeleteQuestion(sentenceCase(getPionTypeName(item.type)), () => {
    deleteItem(item);
    onDelete?.();
  });
