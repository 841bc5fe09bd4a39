import { use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** The height of Android's navigation bar. The app is drawn behind it, so it would cover a sheet's lowest button. */
export const useSystemBar = () => use(SafeAreaInsetsContext)?.bottom ?? 0;
