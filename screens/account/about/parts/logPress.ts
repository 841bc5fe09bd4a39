/*
 * Logs a press with the About page as its source, without awaiting the result.
 */
import { Analytics } from '@/core/analytics/analytics';
import { SETTINGS_SCREEN_SOURCES } from '@/core/analytics/events';

export const logPress = (event: string) =>
  void Analytics.logEvent(event, { source: SETTINGS_SCREEN_SOURCES.ABOUT_PAGE });
