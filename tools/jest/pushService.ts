/** The phone's push service. What it hands to the app has the shapes that the library makes on Android. */

type Data = Record<string, string>;
type Listener = (event: unknown) => unknown;

/**
 * One kind of event with its own listeners. `add` returns a subscription with `remove`, and `emit`
 * calls a copy of the set, so a listener that removes itself does not disturb the round. It
 * returns what the listeners returned, promises included, so a test can wait for them.
 */
function channel() {
  const listeners = new Set<Listener>();
  const add = (listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  };
  return { add, emit: (event: unknown) => [...listeners].map((listener) => listener(event)) };
}

const [tokens, received, responses] = [channel(), channel(), channel()];
let lastResponse: object | null = null;
let task: Listener | undefined;

const notificationOf = (data: Data) => ({ request: { content: { data } } });

/** What a test does to the phone. `data` is the data of the server's message. */
export const phone = {
  renewToken: (data: string) => tokens.emit({ type: 'android', data }),
  // Listeners hear of a message only with the app in front, while the defined task runs in both
  // cases.
  receive(data: Data, { inFront }: { inFront: boolean }) {
    if (inFront) received.emit(notificationOf(data));
    task?.({ data: { notification: null, data: { dataString: null, ...data } } });
  },
  tap(data: Data) {
    // Kept before it is emitted, so code that starts listening after the tap can still read it,
    // until it is cleared.
    lastResponse = { notification: notificationOf({ 'google.message_id': '1', ...data }) };
    responses.emit(lastResponse);
  },
};

export const AndroidImportance = { DEFAULT: 5 };
export const addPushTokenListener = tokens.add;
export const addNotificationReceivedListener = received.add;
export const addNotificationResponseReceivedListener = responses.add;
export const getLastNotificationResponse = () => lastResponse;
export const clearLastNotificationResponse = () => {
  lastResponse = null;
};
/**
 * The name is ignored and the latest task replaces the one before.
 */
export const defineTask = (_name: string, run: Listener) => {
  task = run;
};
export const registerTaskAsync = async () => null;
export const setNotificationChannelAsync = async () => null;
/**
 * Not granted until asked: the request below grants it, but this answer stays the same unless a
 * test changes it.
 */
export const getPermissionsAsync = jest.fn(async () => ({ granted: false }));
export const requestPermissionsAsync = jest.fn(async () => ({ granted: true }));
export const getDevicePushTokenAsync = jest.fn(async () => ({ type: 'android', data: 'token-1' }));
