import { reasonOr } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { isGone } from '@/core/request/failure';
import { HttpError } from '@/platform/connection/http';

/** Why items were neither moved nor copied into a folder of this title, in words for the person. */
export function whyNotFiled(error: unknown, title?: string | null): string {
  // Items that are gone are left out without a failure, so it is the folder.
  if (error instanceof HttpError && error.status === 404)
    return t('card.gone', { title: title || t('card.thisFolder') });
  return reasonOr(error, isGone(error) ? 'pion.gone' : 'request.saveDataError');
}
