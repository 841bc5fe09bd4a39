import '@/platform/input/fieldSizing';
import '@/platform/input/gestures';
import '@/core/dates/dayjs';
import './store';
// Knows what this person has deleted, so that no upload makes it anew.
import '@/data/pions/makeAnew';
// Says whether statistics are collected.
import '@/core/analytics/analytics';
// In the window that a sign-in service has opened, hands the answer back.
import '@/platform/signIn/oauth';
import { LogBox } from 'react-native';
import { REPORTING_DSN } from '@/core/config';
import { setDeepLinkHandler } from '@/core/deepLinks/deepLinks';
import { initErrorReporting } from '@/core/errors/report';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import { listenToRootInFront, registerRoots } from '@/platform/lifecycle/roots';
import { hasPush, setBackgroundMessageHandler } from '@/platform/notifications/push';
import { lockToPortrait } from '@/platform/system/orientation';
import { AboutVorlaScreen } from '@/screens/account/about/AboutVorlaScreen';
import { AccountSettingsScreen } from '@/screens/account/settings/AccountSettingsScreen';
import { HomeSettingsScreen } from '@/screens/home-settings/HomeSettingsScreen';
import { initPermissions } from '@/ui/device/permissions';
import { bringToFront } from '@/ui/layers/roots';
import { connectActionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { registerPionViews } from '@/ui/popups/pionNotification/pionViews';
import { registerSettingsPages } from '@/ui/settings/pages';
import { App } from './App';
import { followLink } from './links/followLink';
import { handleBackgroundMessage } from './push/handleBackgroundMessage';
import { ShareRoot } from './ShareRoot';

/** Runs once a process, whichever root the system then asks for. The store is there before anything else. */

/** Warnings of the toolkit about things that are done on purpose here, or inside its packages. */
const KNOWN_WARNINGS = [
  'Non-serializable values were found in the navigation state',
  'VirtualizedLists should never be nested',
  'Sending `onAnimatedValueUpdate` with no listeners registered',
  '`new NativeEventEmitter()` was called with a non-null argument',
  'InteractionManager has been deprecated',
];

initErrorReporting({ reportingDsn: REPORTING_DSN });
lockToPortrait();
LogBox.ignoreLogs(KNOWN_WARNINGS);
void initPermissions();
connectActionOverlays();
setDeepLinkHandler(followLink);
registerSettingsPages({
  account: () => AccountSettingsScreen,
  properties: () => HomeSettingsScreen,
  about: () => AboutVorlaScreen,
});
registerPionViews(() => ConnectedPionComponentsByType);
if (hasPush()) setBackgroundMessageHandler(handleBackgroundMessage);
listenToRootInFront(bringToFront);
registerRoots({ vorla: () => App, vorlaShare: () => ShareRoot });
