/*
 * Translates what happens in the steps into analytics events. `stepLog` is given once whether this
 * is a first home, and returns one function per happening, which chooses event names and
 * parameters. Some happenings send a general event and, in the app's first run, an extra one;
 * others send one or the other.
 */
import { Analytics, type EventParams } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import { isFirstAppInit } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';

const log = (event: string, params?: EventParams) => void Analytics.logEvent(event, params);
/**
 * The fixed fields come after the spread, so a `source` or `state` in `params` would be
 * overwritten.
 */
const inFirstRunForm = (params?: EventParams) => ({
  ...params,
  source: 'OnboardingHomeScreen',
  state: STATE.LOADED,
});

/** What is counted of the steps. A first home has events of its own, and the app's very first run others again. */
export function stepLog(isFirstHome: boolean) {
  // A function and not a stored value, so the store is read at the moment of each event and not
  // when the log was made.
  const isFirstRun = () => isFirstHome && isFirstAppInit(getState());
  // For a later home the specific names fall together into CREATE_HOME, and the parameters tell
  // them apart: opening sends state LOADED, confirming sends COMPLETED.
  const logHome = (firstHomeEvent: string, params: EventParams) =>
    log(isFirstHome ? firstHomeEvent : EVENTS.CREATE_HOME, params);

  return {
    opened: () => logHome(EVENTS.CREATE_FIRST_HOME, { state: STATE.LOADED }),
    positionChosen() {
      const params = { action: ACTIONS.AUTO };
      logHome(EVENTS.CREATE_FIRST_HOME_AUTO, params);
      if (isFirstRun()) log(EVENTS.FS_ADD_HOME, inFirstRunForm(params));
    },
    typingChosen() {
      const params = { action: ACTIONS.MANUAL };
      if (isFirstRun()) log(EVENTS.FS_ADD_HOME, inFirstRunForm(params));
      logHome(EVENTS.CREATE_FIRST_HOME_MANUAL, params);
    },
    // Counted in the first run only; otherwise skipping sends nothing.
    addressSkipped() {
      if (isFirstRun()) log(EVENTS.FS_BTN_ADD_HOME_ADDRESS_SKIP, inFirstRunForm());
    },
    addressConfirmed() {
      if (isFirstRun()) log(EVENTS.FS_CREATED_HOME_CONTINUE);
      logHome(EVENTS.CREATE_FIRST_HOME, { state: STATE.COMPLETED });
      if (isFirstRun()) log(EVENTS.FS_FIRST_HOME);
    },
    // Here the first-run event takes the place of the general one, while `addressConfirmed` sends
    // its events side by side.
    questionsAnswered(selection: readonly string[]) {
      const params = { choices: JSON.stringify(selection) };
      if (isFirstRun()) log(EVENTS.FS_CHOICES, inFirstRunForm(params));
      else log(EVENTS.TICKER_DONE, params);
    },
    whyAsked: () => log(isFirstRun() ? EVENTS.FS_BTN_ONBOARDING_CHOICES_WHY : EVENTS.TICKER_WHY_ASK),
    propertyAnswered(isWanted: boolean) {
      const params = { action: isWanted ? ACTIONS.YES : ACTIONS.NO };
      if (isFirstRun()) log(EVENTS.FS_PROPERTY_DOCS, inFirstRunForm(params));
      else log(EVENTS.PROPERTY_DOCUMENTATION, params);
    },
    apartmentAnswered: (isGiven: boolean) =>
      log(EVENTS.ADD_APARTMENT_NUMBER, { action: isGiven ? ACTIONS.SET : ACTIONS.SKIP }),
    pictureAnswered: (isOwn: boolean) =>
      log(isFirstRun() ? EVENTS.FS_SET_HOME_IMAGE : EVENTS.SET_HOME_IMAGE, {
        action: isOwn ? ACTIONS.SET : ACTIONS.SKIP,
      }),
  };
}
export type StepLog = ReturnType<typeof stepLog>;
