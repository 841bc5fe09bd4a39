import { useEffect, useEffectEvent, useState } from 'react';
import { createPDFPionAndAssociate } from '@/capture/documents/createPDFPion';
import { updatePDFLoadingStatus } from '@/capture/upload/filePlaceholders';
import { uploadInBackground } from '@/capture/upload/uploadInBackground';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { fillAnother } from '@/data/pions/fillAnother';
import type { ImmutablePion, Pion } from '@/data/records';
import type { Size } from './fitPage';
import { PagePreview } from './PagePreview';

type Props = {
  pion: ImmutablePion;
  /** Of the first page. */
  size?: Size | null;
  isFilePending?: boolean;
  onPress?: () => void;
};

/**
 * Sends the document that the item stands for, unless that is under way. It also ends the placeholder: an upload that
 * was cut off by a restart begins again here.
 */
function useUpload(pion: ImmutablePion) {
  const [progress, setProgress] = useState(0);
  const { id, card, file } = toPlain(pion);

  const end = (updatedPion?: Pion | null, error?: unknown) => {
    updatePDFLoadingStatus({ cardId: card, pionId: id, updatedPion });
    const pdf = { path: file?.url ?? '' };
    if (!updatedPion)
      void fillAnother(pion, error, (document) => createPDFPionAndAssociate({ pion: document, pdf }));
  };
  const upload = useEffectEvent(() => {
    if (!file?.uploading || !file.fileIsPDF || !file.url) return;
    void uploadInBackground({
      file: file.url,
      pionId: id,
      order: 0,
      onProgress: (event) => setProgress(event.progress / 100),
      onUploadEnd: (answer) => end(answer?.data?.pion),
      onError: (error) => end(null, error),
    });
  });
  useEffect(() => upload(), []);

  return progress;
}

/** The first page of a document, or how far its upload has come. */
export function ThumbnailPDFButton({ pion, size, isFilePending = false, onPress }: Props) {
  const progress = useUpload(pion);
  const file = pion.get('file');
  return (
    <PagePreview
      label={t('media.pdf.label')}
      testID="ThumbnailPDFButton"
      uri={file?.get('smallUrl') || file?.get('mediumUrl')}
      size={size}
      isPending={isFilePending}
      progress={progress}
      onPress={onPress}
    />
  );
}
