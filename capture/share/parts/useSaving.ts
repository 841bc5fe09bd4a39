import { useEffect, useRef, useState } from 'react';
import { showPlainAlert, showUploadErrorAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { deleteEmpty } from '@/data/pions/deleteEmpty';
import type { SharedItem } from '@/platform/sharing/sharedItems';
import { PRESSED_BUTTON_TYPE, type PressedButtonType } from '@/ui/overlays/overlayShell/Buttons';
import { createSharingPion, newAttempt } from '../shareRequests';
import type { ShareType } from '../shareTypes';

type Options = {
  type: ShareType;
  items: readonly SharedItem[];
  openMoving: (pionId: string, homeId: string) => void;
};

/**
 * Saves what was shared, once: a second press while it is on its way says nothing. "Saved" is said only when the server
 * has all of it. After a failure the buttons are back, and only what is missing is sent again. Whoever closes the sheet instead
 * leaves no item without its one file.
 */
export function useSaving({ type, items, openMoving }: Options) {
  const [pressed, setPressed] = useState<PressedButtonType | null>(null);
  const [isSaved, setSaved] = useState(false);
  const [isDone, setDone] = useState(false);
  const [progress, setProgress] = useState<Record<string, number>>({});
  const attempt = useRef(newAttempt());
  const isRunning = useRef(false);
  /** The items whose only file could not be sent. Of several, others may still be on their way after a failure. */
  const empty = useRef(new Set<string>());
  useEffect(
    () => () => {
      if (!isRunning.current) empty.current.forEach(deleteEmpty);
    },
    [],
  );

  /** What is saved already stays in the home that it went to. */
  async function send(home: string) {
    const { pion, home: savedIn } = attempt.current;
    if (isSaved && pion && savedIn) return { id: pion.id, home: savedIn };
    const created = await createSharingPion({
      shareType: type,
      shareData: items,
      home,
      attempt: attempt.current,
      progressCallback: (report) =>
        setProgress((earlier) => ({ ...earlier, [report.filePath]: report.progress })),
    });
    return created && { id: created.id, home };
  }

  async function save(button: PressedButtonType, homeId: string) {
    if (isRunning.current) return;
    isRunning.current = true;
    setPressed(button);
    try {
      const sent = await send(homeId);
      if (!sent) {
        setPressed(null);
        return showPlainAlert({ title: 'Ooops', message: t('request.saveDataError') });
      }
      empty.current.delete(sent.id);
      setSaved(true);
      if (button === PRESSED_BUTTON_TYPE.INBOX) return setDone(true);
      setPressed(null);
      openMoving(sent.id, sent.home);
    } catch (error) {
      if (attempt.current.pion && items.length === 1) empty.current.add(attempt.current.pion.id);
      setPressed(null);
      showUploadErrorAlert(error);
    } finally {
      isRunning.current = false;
    }
  }

  return { pressed, isSaved, isDone, progress, save };
}
