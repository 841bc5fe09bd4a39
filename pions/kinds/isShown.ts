import { PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { sceneNotes } from '@/data/pions/sceneNotes';
import type { ImmutablePion } from '@/data/records';
import { isFilmMissing } from './video/parts/source';

const CONTENT: Partial<Record<string, (pion: ImmutablePion) => unknown>> = {
  [PionTypes.PDF]: (pion) => pion.get('file'),
  [PionTypes.RECEIPT]: (pion) => pion.get('files')?.size,
  [PionTypes.TYPE_PLATE]: (pion) => pion.get('photo'),
  [PionTypes.AR_NOTE]: (pion) => sceneNotes(toPlain(pion)).length,
  [PionTypes.YOUTUBE]: (pion) => pion.get('title') || !isFilmMissing(toPlain(pion)),
};

/**
 * Whether the item's kind draws it. Some are nothing without their file, which another member may still be sending, or
 * which never arrived.
 */
export function isShown(pion: ImmutablePion): boolean {
  const contentOf = CONTENT[pion.get('type')];
  return !contentOf || Boolean(contentOf(pion));
}
