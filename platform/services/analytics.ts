/*
 * Posts usage events as JSON to the address from the build's settings. The switch, the user and
 * the user's properties are module state read at the moment an event is logged; events logged
 * while collection is off are dropped, not queued.
 */
import { post, withoutPersonalData } from './outside';

type Values = Record<string, unknown>;

const ADDRESS = process.env.EXPO_PUBLIC_ANALYTICS_URL;

let enabled = false;
let userId: string | null = null;
let userProperties: Values = {};

export const setCollectionEnabled = (value: boolean) => {
  enabled = value;
};
export const setUserId = (id: string | null) => {
  userId = id;
};
export const setUserProperties = (properties: Values) => {
  userProperties = properties;
};

export const logEvent = async (name: string, params: Values = {}) => {
  if (!enabled || !ADDRESS) return;
  await post(ADDRESS, JSON.stringify(withoutPersonalData({ name, params, userId, userProperties })));
};

export const logScreenView = (screenName: string, screenClass: string = screenName) =>
  logEvent('screen_view', { screen_name: screenName, screen_class: screenClass });
