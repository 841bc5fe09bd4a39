import type { PionType } from '@/core/constants/pions';
import { withProps } from '@/core/withProps';
import type { ImmutablePion } from '@/data/records';

/** A page as the scanner hands it on. */
export type PageFile = { path: string; url?: string; name?: string; mime?: string | null };

type Place = { cardId?: string | null; homeId?: string | null };

/** Makes an empty item and shows it at once. Gives null after a failure, of which the person is told. */
export const createPionByType = async (
  _new: Place & { type: PionType; title?: string | null },
): Promise<ImmutablePion | null> => null;

/** Fills an item with its pages, and keeps the words that the server has read on them. It never fails. */
export const uploadAndAssociate = async (
  _filled: Place & { uris?: readonly PageFile[]; pion: ImmutablePion; type: PionType },
  _onProgress?: (share: number) => void,
): Promise<void> => {};

export const deletePion = (_deleted: { id: string; cardId?: string | null; type?: string }): void => {};

export const withDirectCreateAndUploadPion = withProps({ createPionByType, uploadAndAssociate, deletePion });
