import { inAppMessages } from '@/core/guidance/messages';
import { quickActions } from '@/core/guidance/quickActions';
import { howVorlaWorks } from '@/core/guidance/tutorials';
import type { InAppMessageRecord, QuickActionRecord, TutorialRecord } from '@/core/guidance/types';

export type InAppMessage = Omit<InAppMessageRecord, 'screenKey'> & { read: number; collapsed: boolean };
export type QuickAction = QuickActionRecord & { default: boolean };

/** The messages of each screen, by the screen's name. */
const groupMessages = (records: readonly InAppMessageRecord[]) => {
  const byScreen: Record<string, InAppMessage[]> = {};
  for (const { screenKey, ...message } of records) {
    const collapsed = message.initialState === 'bigIcon' || message.initialState === 'smallIcon';
    byScreen[screenKey] = [...(byScreen[screenKey] ?? []), { ...message, read: 0, collapsed }];
  }
  return byScreen;
};

export const IN_APP_MESSAGES = groupMessages(inAppMessages);

const FIRST_SHOWN = 3;
export const QUICK_ACTIONS: readonly QuickAction[] = quickActions.map((record, index) => ({
  ...record,
  default: index < FIRST_SHOWN,
}));
/** How many are shown first once people have chosen an order of their own. */
export const DEFAULT_QUICK_ACTIONS_SIZE = 5;

/** A tutorial without a name is not finished yet. */
export const HVW_TUTORIALS: readonly TutorialRecord[] = howVorlaWorks.filter((tutorial) => tutorial?.name);
