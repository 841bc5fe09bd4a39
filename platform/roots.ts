import 'expo';
import { AppRegistry, type ComponentProvider } from 'react-native';

export type Roots = Record<'vorla' | 'vorlaShare', ComponentProvider>;

/** An activity asks for its root by name. `platform/mainActivity.plugin.js` tells the main one which. */
export function registerRoots(roots: Roots) {
  for (const [name, provider] of Object.entries(roots)) AppRegistry.registerComponent(name, provider);
}
