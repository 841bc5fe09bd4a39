import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { toImmutable, toPlain } from '@/core/immutable';
import { makeAnew } from '@/data/pions/makeAnew';
import type { ImmutablePion } from '@/data/records';

/**
 * For files that did not arrive: if somebody has deleted their item they fill another, else the person is told. `onEnd` is
 * called if they are given up.
 */
export const fillAnother = (
  pion: ImmutablePion,
  failure: unknown,
  fill: (pion: ImmutablePion) => unknown,
  onEnd?: () => void,
) =>
  makeAnew(toPlain(pion), failure).then(
    (anew) => (anew ? fill(toImmutable(anew)) : onEnd?.()),
    (error) => showUploadErrorAlert(error, () => fill(pion), onEnd),
  );
