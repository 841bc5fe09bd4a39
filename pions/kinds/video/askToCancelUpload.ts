import { showCancelUploadAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { uploadVideo } from '@/data/cards/actions';
import type { Pion } from '@/data/records';

/** Asks whether to give up a film that is on its way, and the item with it. */
export const askToCancelUpload = ({ id: pionId, card: cardId, file }: Pick<Pion, 'id' | 'card' | 'file'>) =>
  showCancelUploadAlert(
    undefined,
    () => dispatch(uploadVideo.cancel({ requestId: file?.requestId ?? '', pionId, cardId })),
    t('video.cancelUpload'),
  );
