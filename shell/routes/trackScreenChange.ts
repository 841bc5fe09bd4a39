import { logScreenView } from '@/platform/analytics';

export const trackScreenChange = (screen_name: string) => logScreenView(screen_name, screen_name);
