/*
 * Logs that the intro was shown, stores the times of the first showing, and clears a leftover
 * token. Nothing here is waited for, so the screen is not held up.
 */
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { getToken, resetToken } from '@/core/request/token';
import { appFirstInitTime, isAuthenticated, isFirstAppInit } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { setIntroScrLoadedTime } from '@/data/analytics/actions';
import { getInitialDLParams, getIntroScrLoadedTime } from '@/data/analytics/selectors';
import { SET_APP_FIRST_INIT_TIME } from '@/data/general/actions';

/** A sign-in that broke off half-way leaves a token without a session. */
async function dropStaleToken() {
  // The session is looked up after the token has been read, so a sign-in completed in the meantime
  // keeps its token.
  if ((await getToken()) && !isAuthenticated(getState())) await resetToken();
}

/** What is counted, remembered and tidied each time the intro opens. */
export function onIntroShown() {
  // Read once: the checks below see the state from before the dispatches made here.
  const state = getState();
  const isFirstRun = isFirstAppInit(state);
  const link = getInitialDLParams(state);

  void Analytics.logEvent(EVENTS.SCR_INTRO, { is_first_session: isFirstRun, ...link });
  // The stored time keeps a second showing in the same first run from being counted again.
  if (isFirstRun && !getIntroScrLoadedTime(state)) {
    dispatch(setIntroScrLoadedTime(Date.now()));
    void Analytics.logEvent(EVENTS.FS_INTRO, { source: 'IntroScreen', ...link });
  }
  void dropStaleToken();
  if (!appFirstInitTime(state))
    dispatch(requestAction(SET_APP_FIRST_INIT_TIME)({ appFirstInitTime: Date.now() }));
}
