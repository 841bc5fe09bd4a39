import { type ComponentType, useCallback, useState } from 'react';
import type { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard } from '@/data/records';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import type { CapturedImage } from '../upload/types';
import { processImages } from './parts/processImages';
import { Scan } from './Scan';

export type ScanRequest = {
  type: typeof PionTypes.RECEIPT | typeof PionTypes.TYPE_PLATE | typeof PionTypes.PDF;
  /** For a screen that has no folder of its own. */
  cardId?: string | null;
  /** The home of what belongs to no folder, and of a folder that is found or made by `cardTitle`. */
  homeId?: string | null;
  title?: string | null;
  /** The title of the folder that takes the result. */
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

/** Scans for this folder, or without one for the home named. The caller draws `scanner`. */
export function useDirectDocumentScanner(card?: ImmutableCard | null) {
  const [opening, setOpening] = useState<ScanRequest | null>(null);
  const open: Open = useCallback((request) => setOpening({ ...request }), []);

  // Whoever leaves while the result is being sent may have opened the scanner again.
  const close = () => setOpening((current) => (current === opening ? null : current));

  async function complete(request: ScanRequest, files: CapturedImage[]) {
    await processImages(files, request, card?.get('id') ?? request.cardId);
    close();
  }

  const scanner = opening && (
    <ModalLayer label={t('camera.setting.camera')} onRequestClose={close}>
      <Scan pionType={opening.type} onComplete={(files) => complete(opening, files)} onExit={close} />
    </ModalLayer>
  );
  return { openDirectDocumentScanner: open, scanner };
}

export const withDirectDocumentScanner =
  <Props extends DirectDocumentScannerProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectDocumentScannerProps> & { card?: ImmutableCard | null }) => {
    const { openDirectDocumentScanner, scanner } = useDirectDocumentScanner(props.card);
    // The scanner itself offers photos and files, so there is no source to choose first.
    const operations = {
      openDirectDocumentScanner,
      handleInputSourceForPion: openDirectDocumentScanner,
      onSelectSource: openDirectDocumentScanner,
    };
    return (
      <>
        <Screen {...({ ...props, ...operations } as unknown as Props)} />
        {scanner}
      </>
    );
  };
