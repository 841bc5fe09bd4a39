import type * as Phone from './push';

/** A page gets no push messages. While it is open, the socket brings the same news. */
export const hasPush = () => false;

const unheard = () => () => {};

export const askToNotify: typeof Phone.askToNotify = async () => {};
export const getPushToken: typeof Phone.getPushToken = () =>
  Promise.reject(new Error('A browser has no push token'));
export const listenToPushTokens: typeof Phone.listenToPushTokens = unheard;
export const listenToForegroundMessages: typeof Phone.listenToForegroundMessages = unheard;
export const listenToOpenedMessages: typeof Phone.listenToOpenedMessages = unheard;
export const setBackgroundMessageHandler: typeof Phone.setBackgroundMessageHandler = () => {};
