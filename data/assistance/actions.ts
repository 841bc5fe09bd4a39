/*
 * Defines the steps of a tutorials fetch and a creator for each: the epic answers FETCH with
 * SUCCESS or ERROR, and the reducer acts on those two.
 */
import { creatorOf, withoutPayload } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { tutorialPropTypes } from '../records';

const creator = creatorOf<{ tutorials?: tutorialPropTypes[] | null; error: unknown }>();

export const VORLA_WORK_TUTORIALS = steps(
  'vorla/assistance/VORLA_WORK_TUTORIALS',
  'FETCH',
  'SUCCESS',
  'ERROR',
);
export const vorlaWorkTutorials = {
  fetch: withoutPayload(VORLA_WORK_TUTORIALS.FETCH),
  success: creator(VORLA_WORK_TUTORIALS.SUCCESS, 'tutorials'),
  error: creator(VORLA_WORK_TUTORIALS.ERROR, 'error'),
};
