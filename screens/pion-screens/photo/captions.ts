import { logError } from '@/core/errors/report';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import type { RouteAction } from '@/core/navigation/RouteActions';
import { type Change, editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';

export type CaptionTexts = { caption?: string | null; description?: string | null };

/** How an item stores the texts of its pictures. */
export type Captions = {
  /** Sends what was changed, and has the screens show the answer. */
  send: (pictureId: string, change: Change<CaptionTexts>) => Promise<void>;
  /** Opens the screen again, at this picture. */
  openAt: (pictureId: string) => RouteAction;
  /** What a failure is reported as. */
  errorName: string;
};

/** Saves what was typed for these pictures, also after their screen has closed. `screenKey` is that of its route. */
export function saveCaptions(
  pictureIds: readonly string[],
  { send, openAt, errorName }: Captions,
  screenKey: string,
) {
  for (const id of pictureIds) {
    const edits = editsOf<CaptionTexts>(id);
    const sendReported = async (change: Change<CaptionTexts>) => {
      try {
        await send(id, change);
      } catch (error) {
        logError(errorName, error, { report: true });
        throw error;
      }
    };
    const openAgain = () => NavigationService.dispatch(openAt(id));
    const isOpen = () => getCurrentRoute()?.key === screenKey;
    if (edits.isUnsaved) void saveForm(edits, sendReported, openAgain, isOpen);
  }
}
