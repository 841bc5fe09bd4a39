import { useEffect, useState } from 'react';
import { createCardMutation } from '@/capture/upload/createCardMutation';
import { leaveNewFolder } from '@/cards/card/leaveFolder';
import { showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { dispatch, getState } from '@/core/store/storeRef';
import { showInLists } from '@/data/cards/newCard';
import type { Card, Tag } from '@/data/records';
import { useIsMounted } from '@/ui/hooks/useIsMounted';

type NewFolder = { home: string; tags: Pick<Tag, 'title'>[] };

/**
 * Makes a folder and fills it. One that stays empty after a failure serves the next attempt, or goes when the screen is
 * left, so that no empty folder stays in the lists.
 */
export function useNewFolders() {
  const isOpen = useIsMounted();
  const [empty] = useState(() => new Map<string, Card>());

  const giveUp = () => {
    for (const created of empty.values()) void leaveNewFolder({ created, isTitled: false });
    empty.clear();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the screen is left
  useEffect(() => giveUp, []);

  /** Gives the folder with what it was filled with, or null. `fill` tells by itself when it fails. */
  return async <Result>(wanted: NewFolder, fill: (folder: Card) => Promise<Result | null>) => {
    const key = JSON.stringify(wanted);
    const folder = empty.get(key) ?? (await createCardMutation(wanted))?.data.card;
    if (!folder) {
      showPlainAlert({ message: t('request.saveDataError') });
      return null;
    }
    empty.set(key, folder);
    const content = await fill(folder);
    if (content) {
      empty.delete(key);
      showInLists(folder, getState()).forEach(dispatch);
      return { folder, content };
    }
    if (!isOpen.current) giveUp();
    return null;
  };
}
