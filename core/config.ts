import { Dimensions, PixelRatio, Platform } from 'react-native';

/** What is fixed when the app is built. Addresses and keys come from the build's environment. */
const setting = (value: string | undefined, fallback: string) => value || fallback;

export const isVorlaApp = process.env.EXPO_PUBLIC_EDITION !== 'kavlo';
export const isKavloApp = !isVorlaApp;
export const APP_TARGET_NAME = isKavloApp ? 'kavlo' : 'vorla';
/** Home members whose source ends so are automated and left out of the list of members. */
export const kavloBotSourcePrefix = ':bot';

const ENVIRONMENT = setting(process.env.EXPO_PUBLIC_ENVIRONMENT, 'production');
export const isDev = () => ENVIRONMENT === 'development';
export const isTest = () => ENVIRONMENT === 'test';
export const isStage = () => ENVIRONMENT === 'staging';
export const isProd = () => ENVIRONMENT === 'production';
export const isHeartbeat = () => ENVIRONMENT === 'heartbeat';
export const __TEST__ = false;

/** The browser follows the rules of Android; `isWeb` tells it apart where the device itself differs. */
export const isWeb = Platform.OS === 'web';
/** The app is built for Android and the browser only, so nothing needs to ask for these two. */
export const isIOS = false;
export const isAndroid = true;

/** In the browser the home server is where the page came from; a phone is told its address when built. */
const homeServer = () => {
  const origin = isWeb ? globalThis.location?.origin : undefined;
  return setting(process.env.EXPO_PUBLIC_SERVER_URL, origin ?? 'http://localhost:4000').replace(/\/+$/, '');
};

export const API_HOST = homeServer();
export const API_URL = `${API_HOST}/graphql`;
export const FILES_API_URL = `${setting(process.env.EXPO_PUBLIC_FILES_URL, API_HOST)}/graphql`;
export const BUCKET_URL = setting(process.env.EXPO_PUBLIC_BUCKET_URL, `${API_HOST}/bucket`);
/** Where the links lead that stand as codes on the things of the partner edition. */
export const ASSET_LINKS_URL = setting(process.env.EXPO_PUBLIC_ASSET_LINKS_URL, API_HOST);
/**
 * The home server passes these calls on and adds the keys, so that none is in the app:
 * maps at `/maps/api/...`, the device's country at `/location/json`, answers to questions at `/completion/...`.
 * Maps want a pass as their `key`: `POST /maps/pass` with the session's token answers `{ key, expiresIn }` (seconds).
 */
export const OUTSIDE_URL = `${API_HOST}/outside`;
export const COMPLETION_API_URL = `${OUTSIDE_URL}/completion`;

/** Where error reports go. Without it none is sent. */
export const REPORTING_DSN = process.env.EXPO_PUBLIC_REPORTING_DSN;

/** Names of the entries in the device's credential store, not secrets. */
export const getKeychainServiceKey = () => `auth.${APP_TARGET_NAME}.k7Qw2nTz9LbXc4R-48213`;
export const getKeychainKey = () => 'app.vorla.home';

export const CODEPUSH_ENABLED = true;
export const isCodePushEnabled = true;
export const getCodePushDeploymentKey = () => setting(process.env.EXPO_PUBLIC_UPDATE_KEY, '');

export const isAndroid11AndNewer = !isWeb && Number(Platform.Version) > 29;

const ratio = PixelRatio.get();
export const elongatedScreen = ratio >= 2.6;
export const elongatedScreenUI = ratio > 2.6;
export const shortScreen = ratio < 2.6;

/** The widest the app gets; in a browser window it stands centred in a frame of this width. */
export const MAX_FRAME_WIDTH = 480;

/** Whether the device can place notes in the room. No build can so far, so it stays unset. */
export const canPlaceNotes: boolean | undefined = undefined;

/** The size of the frame that the app is drawn in. Whatever needs the window's size asks here. */
export const getFrame = () => {
  const { width, height } = Dimensions.get('window');
  return { width: isWeb ? Math.min(width, MAX_FRAME_WIDTH) : width, height };
};

type Size = { width: number; height: number };
/** From this width on Android takes a device for a tablet, where people may turn every app. */
const TABLET_WIDTH = 600;

/**
 * For what is measured only once, as the app loads: the size when the phone stands upright. The app may load in a window that
 * lies on its side, over another app that shares with it.
 */
export function upright({ width, height }: Size): Size {
  const screen = Dimensions.get('screen');
  const isOnItsSide = !isWeb && screen.height < Math.min(screen.width, TABLET_WIDTH);
  return isOnItsSide ? { width: screen.height, height: width } : { width, height };
}
