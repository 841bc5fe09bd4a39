import { post, withoutPersonalData } from './outside';

const ADDRESS = process.env.EXPO_PUBLIC_APP_EVENTS_URL;

/** Tells the service that counts where new users come from. */
export const logAppEvent = (name: string, params: Record<string, string> = {}) => {
  if (ADDRESS) void post(ADDRESS, JSON.stringify(withoutPersonalData({ name, params })));
};
