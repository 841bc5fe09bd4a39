import { watchComingActions } from '@/core/store/actionLog';
import { endsSession } from './actions';

/** Calls `save` as a session ends, while everything is still there. The result ends that. */
export const beforeSessionEnds = (save: () => unknown) =>
  watchComingActions((action) => {
    if (endsSession(action)) save();
  });
