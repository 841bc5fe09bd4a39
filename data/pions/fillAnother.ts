import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { toImmutable, toPlain } from '@/core/immutable';
import type { ImmutablePion } from '../records';
import { makeAnew } from './makeAnew';

/**
 * For files that did not arrive: if somebody has deleted their item they fill another, else `tell` offers to fill it again.
 * `onEnd` is called if they are given up.
 */
export const fillAnother = (
  pion: ImmutablePion,
  failure: unknown,
  fill: (pion: ImmutablePion) => unknown,
  onEnd?: () => void,
  tell: (error: unknown, tryAgain: () => void, discard?: () => void) => void = showUploadErrorAlert,
) =>
  makeAnew(toPlain(pion), failure).then(
    (anew) => (anew ? fill(toImmutable(anew)) : onEnd?.()),
    (error) => tell(error, () => fill(pion), onEnd),
  );
