/*
 * Reads the shared items after a short delay, then the homes, and hands both over together. Being
 * offline offers another try, while other failures are reported and end the sheet.
 */
import { useEffect, useState } from 'react';
import { notSaved, showPlainAlertWithActions } from '@/core/alerts/alerts';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { failureOf } from '@/core/request/failure';
import type { SharedItem } from '@/platform/sharing/sharedItems';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ShareBridge } from '../shareBridge';
import { getUserInfo, type ShareHome } from '../shareRequests';
import type { ShareType } from '../shareTypes';

export type SharedContent = {
  type: ShareType;
  items: readonly SharedItem[];
  /** Null when nobody is signed in. */
  homes: readonly ShareHome[] | null;
};

/** The share module knows the things a moment after the sheet is there. */
const READ_DELAY = 100;
const CLOSE_DELAY = 100;

const askAgain = (error: unknown, tryAgain: () => void, cancel: () => void) =>
  showPlainAlertWithActions({
    ...notSaved(error),
    confirmText: t('request.retry'),
    onAccept: tryAgain,
    dismissText: t('header.cancel'),
    onDismiss: cancel,
  });

async function read(bridge: typeof ShareBridge): Promise<SharedContent> {
  const { shareData: items, shareType: type } = await bridge.getSharingData();
  // The type is null for an empty share, an empty text or an unsupported file, and then the homes
  // are not even asked for.
  if (!type) throw new Error('Unsupported pion type');
  const { homes = null } = await getUserInfo();
  if (homes?.length === 0) throw new Error('There is no home to save into');
  return { type, items, homes };
}

/** What is shared, once it and the homes are known. What cannot be taken is reported, and ends the sheet. */
export function useSharedContent(bridge: typeof ShareBridge, onEnd: () => void) {
  const [content, setContent] = useState<SharedContent | null>(null);
  // ShareAndroid passes a new function with each render. As a direct dependency it would rerun the
  // effect, which clears the shared items and reads again.
  const end = useLatest(onEnd);

  useEffect(() => {
    const start = () =>
      void read(bridge).then(setContent, (error) => {
        // A retry calls start at once, without the first delay.
        if (failureOf(error) === 'offline') return askAgain(error, start, end);
        logError(ERRORS.EXTENSION.CREATION, error, { report: true });
        timer = setTimeout(end, CLOSE_DELAY);
      });
    // One variable holds whichever timer is pending, the read or the later close, so the cleanup
    // needs to clear only this.
    let timer = setTimeout(start, READ_DELAY);
    return () => {
      clearTimeout(timer);
      bridge.clearFileAndroid();
    };
  }, [bridge, end]);

  return content;
}
