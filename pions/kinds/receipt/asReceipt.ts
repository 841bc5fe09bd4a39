import { PionTypes } from '@/core/constants/pions';
import type { PionEdit } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { editInPlace } from '@/pions/frame/savePion';

/** The edit that turns a document or an album into a receipt of these files. */
export const asReceipt = (pion: ImmutablePion, files: readonly string[]): PionEdit => ({
  ...editInPlace(pion, { payload: { files, title: pion.get('title') } }),
  type: PionTypes.RECEIPT,
});
