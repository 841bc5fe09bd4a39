import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';

export type BrowserLook = { barColor: string; controlColor: string };

/** Opens a page over the app, with the browser's own bar. Fails where there is no such browser. */
export const openPageInApp = async (url: string, { barColor, controlColor }: BrowserLook): Promise<void> => {
  await openBrowserAsync(url, {
    toolbarColor: barColor,
    secondaryToolbarColor: controlColor,
    enableBarCollapsing: true,
    enableDefaultShareMenuItem: true,
    showTitle: true,
  });
};

export const canOpen = (url: string): Promise<boolean> => Linking.canOpenURL(url);
export const openOutside = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};
