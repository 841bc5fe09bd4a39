import { APP_TARGET_NAME, isWeb } from '@/core/config';

export const TERMS_PRIVACY_DATA_TYPES = {
  GENERAL: 'general',
  TERMS: 'terms',
  PRIVACY: 'privacy',
  KAVLO_PRIVACY: 'kavlo_privacy',
} as const;

/** Where a page lies that is packaged with the app. A browser gets it from the home server, whatever its own path. */
export function getAuthSource(fileName: string): string {
  const page = `Web.bundle/${fileName}`;
  if (isWeb) return `/${page}`;
  return `file:///android_asset/${APP_TARGET_NAME}/${page}`;
}
