import 'expo';
import { AppRegistry, type ComponentProvider, DeviceEventEmitter } from 'react-native';

export type Roots = Record<'vorla' | 'vorlaShare', ComponentProvider>;

/** An activity asks for its root by name. `platform/lifecycle/mainActivity.plugin.js` tells the main one which. */
export function registerRoots(roots: Roots) {
  for (const [name, provider] of Object.entries(roots)) AppRegistry.registerComponent(name, provider);
}

/** Tells when the sheet over another app comes to the front or leaves it. The app itself may be open behind. */
export function listenToRootInFront(listener: (root: keyof Roots) => void) {
  DeviceEventEmitter.addListener('rootInFront', listener);
}
