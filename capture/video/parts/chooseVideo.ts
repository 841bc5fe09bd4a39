/*
 * Asks the device for a video from the library or the files, has a lent one copied before it is
 * given on, and turns a failure of either step into an alert and a report.
 */
import { showWrongKindAlert } from '@/core/alerts/alerts';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { PickedVideo } from '@/data/cards/actions';
import { pickVideo } from '@/platform/pictures/pickers';
import { showWhileMade } from '@/ui/overlays/showWhileMade';
import { copyIfLent } from '../../upload/capturedImage';

const PICKERS = { library: 'ImagePicker', files: 'FilesPicker' } as const;

/** Gives nothing when the person leaves without a choice, or the device cannot ask. */
export async function chooseVideo(source: keyof typeof PICKERS): Promise<PickedVideo | undefined> {
  try {
    const video = await pickVideo(source);
    // The `await` keeps a failing copy inside this `try`; without it the rejection would pass to
    // the caller.
    return video ? await showWhileMade(copyIfLent(video)) : undefined;
  } catch (error) {
    showWrongKindAlert(error);
    const name = ERRORS.VIDEO.GET_FILE;
    logError(name, new Error(`${name}:${PICKERS[source]}:${(error as Error).message}`), { report: true });
  }
}
