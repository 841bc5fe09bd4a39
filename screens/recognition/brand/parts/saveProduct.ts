import { enterAdd } from '@/capture/upload/adds';
import type { CapturedImage } from '@/capture/upload/types';
import { upload } from '@/capture/upload/withUpload';
import { setCoverPhoto } from '@/cards/cover/withSetCoverPhoto';
import { showFormNotSavedAlert, showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { makeUID } from '@/core/localIds';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteParams } from '@/core/navigation/types';
import { requireRecord } from '@/core/request/epics';
import { RouteNames } from '@/core/routeNames';
import { PionSaver } from '@/data/pions/PionSaver';
import { askBeforeClosing } from '@/platform/closing';
import { showLoadingOverlay } from '@/ui/components/actionOverlays/actionOverlays';
import { editsOf, type Fields } from '../../fields';
import type { ProductFields } from '../fieldNames';
import { changedTexts, isDirty } from './productFields';
import type { PhotoChoice } from './useProductPhoto';

/** What the person has entered. */
export type Entered = { fields: Fields<ProductFields>; photo?: PhotoChoice };

type Params = NonNullable<RouteParams['Brand']>;

/** The person waits for it. The photo also becomes the folder's cover. */
async function uploadOwnPhoto(photo: CapturedImage, cardId: Params['cardId']) {
  const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: false });
  try {
    const [file] = await upload([photo]);
    const { id } = requireRecord(file);
    if (cardId) setCoverPhoto({ cardId, imageId: id });
    return id;
  } finally {
    overlay.hide({ success: false });
  }
}

async function run(params: Params, entered: Entered, leave: () => void) {
  const { id, cardId, homeId } = params;
  const { fields, photo } = entered;
  let failedUpload: unknown;
  const file = photo?.own
    ? await uploadOwnPhoto(photo.own, cardId).catch((error) => {
        failedUpload = error;
      })
    : photo?.found?.url;

  const item = {
    // A product that exists stays where it lies by now.
    ...(!id && cardId && { cardId }),
    ...(!id && homeId && { home: homeId }),
    type: PionTypes.BRAND,
    payload: { ...changedTexts(fields), ...(file && { file }) },
  };
  const saved =
    failedUpload && !isDirty(fields) ? Promise.reject(failedUpload) : new PionSaver(id).save(item);
  leave();
  try {
    await saved;
    if (failedUpload) showUploadErrorAlert();
  } catch (error) {
    const unsaved = { values: editsOf(fields), photo };
    showFormNotSavedAlert(error, () =>
      NavigationService.dispatch(RouteActions.push(RouteNames.BRAND, { ...params, unsaved })),
    );
  }
}

/**
 * Saves a product, and goes on when the screen has closed. `leave` is called when it may: once an own photo has been
 * sent. What could not be saved opens again if the person wants.
 */
export function saveProduct(params: Params, entered: Entered, leave: () => void) {
  const reason = makeUID();
  askBeforeClosing(true, reason);
  void enterAdd(params.cardId, run(params, entered, leave)).finally(() => askBeforeClosing(false, reason));
}
