import { isWeb } from '@/core/config';
import type { SettingsPageType } from '@/core/constants/lists';
import { Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/** From the top of the screen to the avatars. A browser has no status bar to keep them from the edge. */
export const AVATARS_TOP = isWeb ? Padding.MEDIUM : STATUS_BAR_HEIGHT + Padding.TINY;

/** What the settings pages are called. */
export const PAGE_NAMES = {
  account: 'topHeader.account',
  properties: 'topHeader.home',
  about: 'topHeader.about',
} as const satisfies Record<SettingsPageType, string>;
