/*
 * Logs a screen view, with one name for both arguments.
 */
import { logScreenView } from '@/platform/services/analytics';

export const trackScreenChange = (screen_name: string) => logScreenView(screen_name, screen_name);
