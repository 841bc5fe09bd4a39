import { isDev, isTest } from '@/core/config';
import { createEvent } from '@/core/session/actions';
import { appFullVersion, codePushLabel, currentHomeId, hasCodePushMeta } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import * as service from '@/platform/services/analytics';
import { logAppEvent } from '@/platform/services/appEvents';
import { API_ENTITIES, API_EVENTS, AUTH, EVENTS, FB_EVENTS } from './events';

export type EventParams = Record<string, string | number | boolean | null | undefined>;
type User = EventParams & { id?: string | null };
type Options = { force?: boolean };

/** Development and test builds stay out of the statistics. */
const suppressed = isDev() || isTest();
service.setCollectionEnabled(!suppressed);

const identify = (event: string, method: string, status: boolean, user: User) => {
  service.setUserId(user.id ?? null);
  service.setUserProperties({ ...user, appFullVersion: appFullVersion(getState()) });
  void service.logEvent(event, { method, status, ...user });
};

/** What the user does, told to the analytics service. Nobody waits for any of it. */
export const Analytics = {
  /** Writes the time into `params`, so hand over a record of its own. */
  async logEvent(name: string = EVENTS.NOOP, params: EventParams = {}, { force = false }: Options = {}) {
    if (suppressed && !force) return;
    const state = getState();
    const record = hasCodePushMeta(state) ? { ...params, appCodePushLabel: codePushLabel(state) } : params;
    record.datefired ||= new Date().toISOString();
    await service.logEvent(name, record);
  },

  logLogin(
    method: string = AUTH.METHODS.GENERAL,
    status: boolean = AUTH.STATUSES.SUCCESS,
    user: User = {},
    { force = false }: Options = {},
  ) {
    if (!suppressed || force) identify(EVENTS.SIGNIN_REQUEST, method, status, user);
  },

  logSignUp(method: string = AUTH.METHODS.GENERAL, status: boolean = AUTH.STATUSES.SUCCESS, user: User = {}) {
    if (!suppressed) identify(EVENTS.SIGNUP_REQUEST, method, status, user);
  },

  /** `method` is a value of `AUTH.FB_EVENTS`. Every build sends these. */
  logFBCompletedRegistration(method: string) {
    for (const event of [FB_EVENTS.COMPLETED_REGISTRATION, FB_EVENTS.NEW_ACCOUNT]) {
      logAppEvent(event, { fb_registration_method: method });
    }
  },
};

const SERVER_EVENT_DELAY = 2000;

/** Records that the app was opened: at once with the analytics service, a little later with the home server. */
export const logAppOpenEvent = () => {
  const object: EventParams = { appFullVersion: appFullVersion(getState()) };
  setTimeout(() => {
    // The home is read now and not before: it may have changed meanwhile.
    const home = currentHomeId(getState());
    dispatch(createEvent.fetch({ type: API_EVENTS.app.OPEN, objecttype: API_ENTITIES.APP, home, object }));
  }, SERVER_EVENT_DELAY);
  void Analytics.logEvent(EVENTS.APP_OPEN, object);
};
