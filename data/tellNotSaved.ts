import { showNotSavedAlert } from '@/core/alerts/alerts';
import type { Failure } from '@/core/request/epics';
import type { AppAction } from '@/core/store/types';

/** For `failed` of a `requestEpic`: says that a change was not saved, where no screen does. */
export const tellNotSaved =
  (failed: (failure: Failure) => AppAction) =>
  ({ error }: Failure) => {
    showNotSavedAlert(error);
    return failed({ error });
  };
