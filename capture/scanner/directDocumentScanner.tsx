import type { ComponentType } from 'react';
import type { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard } from '@/data/records';
import { openWindow } from '@/ui/layers/layers';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import type { CapturedImage } from '../upload/types';
import { asUpload, processImages } from './parts/processImages';
import { Scan } from './Scan';

export type ScanRequest = {
  type: typeof PionTypes.RECEIPT | typeof PionTypes.TYPE_PLATE | typeof PionTypes.PDF;
  /** The folder that takes the result. */
  cardId?: string | null;
  /** The home of what belongs to no folder, and of a folder that is found or made by `cardTitle`. */
  homeId?: string | null;
  title?: string | null;
  /** Without `cardId`, the title of the folder that takes the result. */
  cardTitle?: string | null;
  fromFilesScreen?: boolean;
  /** Takes the person back to the start tab in the end. */
  fromStartScreen?: boolean;
};

type Open = (request: ScanRequest) => void;

export type DirectDocumentScannerProps = {
  openDirectDocumentScanner: Open;
  handleInputSourceForPion: Open;
  onSelectSource: Open;
};

/** Scans for the folder of the request, or without one for its home. */
export const openDirectDocumentScanner: Open = (request) =>
  openWindow((close) => {
    const complete = async (files: CapturedImage[], id: string) => {
      await processImages(files, request, id);
      close();
    };
    return (
      <ModalLayer label={t('camera.setting.camera')} onRequestClose={close}>
        <Scan
          pionType={request.type}
          asUpload={(pages) => asUpload(pages, request)}
          onComplete={complete}
          onExit={close}
        />
      </ModalLayer>
    );
  });

export const withDirectDocumentScanner =
  <Props extends DirectDocumentScannerProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectDocumentScannerProps> & { card?: ImmutableCard | null }) => {
    const open: Open = (request) =>
      openDirectDocumentScanner({ ...request, cardId: props.card?.get('id') ?? request.cardId });
    // The scanner itself offers photos and files, so there is no source to choose first.
    const operations = {
      openDirectDocumentScanner: open,
      handleInputSourceForPion: open,
      onSelectSource: open,
    };
    return <Screen {...({ ...props, ...operations } as unknown as Props)} />;
  };
