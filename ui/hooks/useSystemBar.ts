import { use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { isAndroid } from '@/core/config';

/** The height of Android's navigation bar. The app is drawn behind it, so it would cover a sheet's lowest button. */
export const useSystemBar = () => (isAndroid && use(SafeAreaInsetsContext)?.bottom) || 0;
