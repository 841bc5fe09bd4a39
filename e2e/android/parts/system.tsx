import { useSyncExternalStore } from 'react';
import { DeviceEventEmitter, NativeModules, Text, View } from 'react-native';
import type { Network } from './network';
import { SCREEN } from './views';

/** Android itself: the native modules below the toolkit. Loaded anew with the app, and before it. */

const BUTTONS = ['buttonNeutral', 'buttonNegative', 'buttonPositive'] as const;
type Wording = Partial<Record<'title' | 'message' | (typeof BUTTONS)[number], string>>;
type Dialog = Wording & { cancelable?: boolean; answer: (action: string, button?: string) => void };

let isInFront = true;

export function emit(event: string, value?: unknown) {
  if (event === 'appStateDidChange') isInFront = (value as { app_state: string }).app_state === 'active';
  DeviceEventEmitter.emit(event, value);
}

let dialog: Dialog | undefined;

function show(next?: Dialog) {
  dialog = next;
  emit('dialogChanged');
}

function watchDialog(listener: () => void) {
  const subscription = DeviceEventEmitter.addListener('dialogChanged', listener);
  return () => subscription.remove();
}

function answerDialog(action: string, button?: string) {
  const answered = dialog;
  show(undefined);
  answered?.answer(action, button);
}

/** The toolkit lets a new dialog dismiss the one before it, and forgets what comes while the app is out of sight. */
function showAlert(wording: Wording, _onError: unknown, answer: Dialog['answer']) {
  if (!isInFront) return;
  const dismissed = dialog;
  show({ ...wording, answer });
  dismissed?.answer('dismissed');
}

/** What `Alert.alert` shows, drawn so that it is read and pressed like all else. It covers the app beside it. */
export function SystemDialog() {
  const shown = useSyncExternalStore(watchDialog, () => dialog);
  if (!shown) return null;
  return (
    <View aria-modal>
      <Text>{shown.title}</Text>
      <Text>{shown.message}</Text>
      {BUTTONS.filter((button) => shown[button]).map((button) => (
        <Text key={button} role="button" onPress={() => answerDialog('buttonClicked', button)}>
          {shown[button]}
        </Text>
      ))}
    </View>
  );
}

export function pressBack() {
  if (!dialog) emit('hardwareBackPress');
  else if (dialog.cancelable) answerDialog('dismissed');
}

const constants = (values: object) => ({ getConstants: () => values });

export function installSystem(network: Network) {
  const display = { ...SCREEN, scale: 3, fontScale: 1 };
  const modules = {
    AppState: { ...constants({ initialAppState: 'active' }), getCurrentAppState() {} },
    DeviceInfo: constants({ Dimensions: { window: display, screen: display } }),
    DialogManagerAndroid: {
      ...constants(
        Object.fromEntries([...BUTTONS, 'buttonClicked', 'dismissed'].map((name) => [name, name])),
      ),
      showAlert,
    },
    IntentAndroid: {
      getInitialURL: async () => null,
      canOpenURL: async () => true,
      openURL: jest.fn(async () => true),
      openSettings: jest.fn(async () => {}),
    },
    Networking: network.nativeModule(emit),
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      shouldShowRequestPermissionRationale: async () => false,
    },
    PlatformConstants: constants({ Version: 35, reactNativeVersion: { major: 1000, minor: 0, patch: 0 } }),
  };
  for (const [name, value] of Object.entries(modules))
    Object.defineProperty(NativeModules, name, { value, configurable: true });

  // The package's start, which each run of the app repeats, would put its own `fetch` back.
  require('expo');
  const globals = {
    // biome-ignore lint/suspicious/noReactNativeDeepImports: the toolkit gives it only as a global, which the preset leaves out
    XMLHttpRequest: require('react-native/Libraries/Network/XMLHttpRequest').default,
    // biome-ignore lint/suspicious/noReactNativeDeepImports: the same
    FormData: require('react-native/Libraries/Network/FormData').default,
    fetch: network.fetch,
  };
  for (const [name, value] of Object.entries(globals))
    Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}
