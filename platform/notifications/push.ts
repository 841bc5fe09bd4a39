import * as Notifications from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { AppState } from 'react-native';

/** A message as the home server sent it, whichever way it came. On Android `payload` is a JSON text. */
export type PushMessage = { data?: { payload?: unknown } };

/** Until the result is called. */
type Listen<Heard extends unknown[]> = (listener: (...heard: Heard) => void) => () => void;

/** `app.config.js` names the same one as the channel of all messages. */
const CHANNEL = 'default';
const BACKGROUND_TASK = 'push-message';

/** Only a build that has a project at the push provider gets messages. Ask before using anything below. */
export const hasPush = () => Boolean(process.env.EXPO_PUBLIC_PUSH_PROJECT_FILE);

const messageOf = ({ request }: Notifications.Notification): PushMessage => ({ data: request.content.data });

const ending = (subscription: { remove(): void }) => () => subscription.remove();

/** Asks the person unless they have allowed it. `channelName` is what the system's settings call the messages. */
export async function askToNotify(channelName: string): Promise<void> {
  // Android puts the question only to an app that has a channel.
  await Notifications.setNotificationChannelAsync(CHANNEL, {
    name: channelName,
    importance: Notifications.AndroidImportance.DEFAULT,
  });
  const { granted } = await Notifications.getPermissionsAsync();
  if (!granted) await Notifications.requestPermissionsAsync();
}

export const getPushToken = async (): Promise<string> => (await Notifications.getDevicePushTokenAsync()).data;

/** Also hears the token that `getPushToken` has just answered. */
export const listenToPushTokens: Listen<[token: string]> = (listener) =>
  ending(Notifications.addPushTokenListener(({ data }) => listener(data)));

/** The system shows none of these. */
export const listenToForegroundMessages: Listen<[PushMessage]> = (listener) =>
  ending(Notifications.addNotificationReceivedListener((heard) => listener(messageOf(heard))));

/** First the message that was tapped before anybody listened, as `initial`; then each later one. None comes twice. */
export const listenToOpenedMessages: Listen<[PushMessage, initial: boolean]> = (listener) => {
  const takeLast = (initial: boolean) => {
    const response = Notifications.getLastNotificationResponse();
    if (!response) return;
    Notifications.clearLastNotificationResponse();
    listener(messageOf(response.notification), initial);
  };
  const subscription = Notifications.addNotificationResponseReceivedListener(() => takeLast(false));
  takeLast(true);
  return ending(subscription);
};

/**
 * For messages without words while the app is away or closed; those with words the system shows by itself.
 * Must be called as the code loads: the system may start the app for this alone, without any screen.
 */
export function setBackgroundMessageHandler(handler: (message: PushMessage) => Promise<void>): void {
  defineTask<Notifications.NotificationTaskPayload>(BACKGROUND_TASK, async ({ data: message }) => {
    // The task also runs for what the foreground listener gets.
    if (AppState.currentState !== 'active' && message && 'data' in message)
      await handler({ data: { payload: message.data.payload } });
  });
  // Without the task, what changed is fetched when a screen next shows it.
  Notifications.registerTaskAsync(BACKGROUND_TASK).catch(() => {});
}
