import { useEffect } from 'react';
import { Keyboard, StatusBar } from 'react-native';

/** The toolkit remembers the style that it last gave the bar, but has no public way to ask for it. */
const heldBarStyle = () =>
  (StatusBar as { _currentValues?: { barStyle?: { value?: string } } })._currentValues?.barStyle?.value;

function statusBarStyleCheck() {
  if (heldBarStyle() === 'dark-content') StatusBar.setBarStyle('dark-content');
}

/** On iOS the keyboard turns a dark status bar light as it comes and goes. This turns it back. */
export function StatusBarIOSFixer() {
  useEffect(() => {
    const navSubs = (['keyboardWillShow', 'keyboardDidHide'] as const).map((event) =>
      Keyboard.addListener(event, statusBarStyleCheck),
    );
    return () => {
      for (const subscription of navSubs) subscription.remove();
    };
  }, []);
  return null;
}
