/*
 * Connects the sheet to the platform: it reads and clears the shared items, closes the sheet and
 * opens the app by link. Closing and opening run through attempt, so their errors are reported and
 * not thrown, whereas a failed read reaches the caller.
 */
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { clearSharedItems, closeShareSheet, getSharedItems } from '@/platform/sharing/sharedItems';
import { openOutside } from '@/platform/viewers/browser';
import { bringToFront } from '@/ui/layers/roots';
import { ShareTypeHelper } from './shareTypes';

/** Opens the app itself. */
const VORLA_LINK = 'vorla://';

const getDeepLink = (pionId: string, homeId: string) =>
  `${VORLA_LINK}movePion?movePionId=${pionId}&homeId=${homeId}`;

/** What fails here leaves the sheet as it is. */
async function attempt(name: string, act: () => unknown) {
  // Awaiting inside the try catches a rejected promise as well as a direct throw.
  try {
    await act();
  } catch (error) {
    logError(name, error, { report: true });
  }
}

async function openVorla(link: string) {
  // The app is brought to the front only after the link has opened; a failure skips that step.
  await openOutside(link);
  bringToFront('vorla');
}

/** The way to the app that shares, and to this app itself. */
export const ShareBridge = {
  async getSharingData() {
    const shareData = await getSharedItems();
    return { shareData, shareType: ShareTypeHelper.getPionType(shareData[0]) };
  },
  clearFileAndroid: clearSharedItems,
  closeShareExtension: () => attempt(ERRORS.EXTENSION.CLOSE_EXTENSION, closeShareSheet),
  openVorlaAppLogin: () => attempt(ERRORS.EXTENSION.OPEN_VORLA_APP, () => openVorla(VORLA_LINK)),
  openVorlaMovePionScreen: (pionId: string, homeId: string) =>
    attempt(ERRORS.EXTENSION.OPEN_APP_MOVE_PION_SCREEN, () => openVorla(getDeepLink(pionId, homeId))),
};
