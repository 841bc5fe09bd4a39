import { toImmutable } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import type { FoundPion } from '@/data/search/documents';

/** An item as the store has it. Of its folder only the name is needed: with all that lies there, each row would take long. */
export const toStoredPion = ({ cardInfo, ...pion }: FoundPion) =>
  toImmutable({
    ...pion,
    cardInfo: cardInfo && { id: cardInfo.id, title: cardInfo.title },
  }) as unknown as ImmutablePion;
