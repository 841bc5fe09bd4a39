import type * as Phone from './push';

/** A page gets no push messages. While it is open, the socket brings the same news. */
export const hasPush = () => false;

const listenToNothing = () => () => {};

export const askToNotify: typeof Phone.askToNotify = async () => {};
export const getPushToken: typeof Phone.getPushToken = () =>
  Promise.reject(new Error('A browser has no push token'));
export const listenToPushTokens: typeof Phone.listenToPushTokens = listenToNothing;
export const listenToForegroundMessages: typeof Phone.listenToForegroundMessages = listenToNothing;
export const listenToOpenedMessages: typeof Phone.listenToOpenedMessages = listenToNothing;
export const setBackgroundMessageHandler: typeof Phone.setBackgroundMessageHandler = () => {};
