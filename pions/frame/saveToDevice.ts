import { showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { saveToCameraRoll } from '@/data/pionHelpers';
import type { MediaType } from '@/platform/pictures/photos';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';

/** Puts a picture or a film among the device's own, and says whether that has worked. */
export async function saveToDevice(url?: string | null, type: MediaType = 'photo'): Promise<void> {
  if (!url) return;
  if (await saveToCameraRoll(url, type)) actionOverlays.photoSaved();
  else showPlainAlert({ title: 'Ooops', message: t('request.notSaved') });
}
