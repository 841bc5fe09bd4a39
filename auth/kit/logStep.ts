import { Analytics, type EventParams } from '@/core/analytics/analytics';
import { isFirstAppInit } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';

const logger =
  (flag: string) =>
  (event: string, params: EventParams = {}, firstRunParams: EventParams = params) => {
    const isFirstRun = isFirstAppInit(getState());
    void Analytics.logEvent(event, { [flag]: isFirstRun, ...params });
    if (isFirstRun) void Analytics.logEvent(`fs_${event}`, { ...firstRunParams });
  };

/** Logs a step on the way into the app, and in the app's first run also its twin, whose name begins with "fs_". */
export const logStep = logger('is_first_session');

/** The same for the sign-in screens, whose steps have always been counted under this spelling. */
export const logSignInStep = logger('is_fisrt_session');

/** Logs a step that has no twin. */
export const logSingleStep = (event: string, params: EventParams = {}) =>
  void Analytics.logEvent(event, { is_first_session: isFirstAppInit(getState()), ...params });

/** Logs a step that is counted in the first run only. */
export function logFirstRunStep(event: string, params: EventParams) {
  if (isFirstAppInit(getState())) void Analytics.logEvent(event, params);
}
