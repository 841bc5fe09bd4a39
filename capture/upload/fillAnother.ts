import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { toImmutable, toPlain } from '@/core/immutable';
import { makeAnew } from '@/data/pions/makeAnew';
import type { ImmutablePion } from '@/data/records';

/** For files that did not arrive: if somebody has deleted their item they fill another, else the person is told. */
export const fillAnother = (pion: ImmutablePion, failure: unknown, fill: (pion: ImmutablePion) => unknown) =>
  makeAnew(toPlain(pion), failure).then(
    (anew) => anew && fill(toImmutable(anew)),
    (error) => showUploadErrorAlert(error, () => fill(pion)),
  );
