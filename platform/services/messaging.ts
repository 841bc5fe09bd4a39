import { openBrowserAsync } from 'expo-web-browser';
import { post } from './outside';

/**
 * The service through which people write to support and are shown guided messages. Its pages open in the browser;
 * without an address there is none, and support is reached by mail.
 */
const ADDRESS = process.env.EXPO_PUBLIC_MESSAGING_URL?.replace(/\/+$/, '');

type Profile = { email?: string | null; name?: string; deviceToken?: string };

let userId: string | null = null;

const open = (page: string) => {
  if (ADDRESS) void openBrowserAsync(`${ADDRESS}/${page}?user=${encodeURIComponent(userId ?? '')}`);
};

export const hasMessaging = () => Boolean(ADDRESS);

export const registerMessagingUser = (id: string) => {
  userId = id;
};
export const updateMessagingUser = (profile: Profile) => {
  if (ADDRESS && userId) void post(`${ADDRESS}/users`, JSON.stringify({ id: userId, ...profile }));
};
export const forgetMessagingUser = () => {
  userId = null;
};

export const openMessageComposer = () => open('composer');
export const showMessagingCarousel = (id: string) => open(`carousels/${encodeURIComponent(id)}`);
