import { useUploadProgress } from '@/capture/upload/progress';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import type { Size } from './fitPage';
import { PagePreview } from './PagePreview';

type Props = {
  pion: ImmutablePion;
  /** Of the first page. */
  size?: Size | null;
  isFilePending?: boolean;
  onPress?: () => void;
};

/** The first page of a document, or how far its upload has come. */
export function ThumbnailPDFButton({ pion, size, isFilePending = false, onPress }: Props) {
  const progress = useUploadProgress(pion.get('id'));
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
