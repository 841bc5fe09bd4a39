import type { ComponentType, ReactNode } from 'react';
import type { PionTypes } from '@/core/constants/pions';
import type { ImmutableCard } from '@/data/records';

export type ScanRequest = {
  type: typeof PionTypes.RECEIPT | typeof PionTypes.TYPE_PLATE | typeof PionTypes.PDF;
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
export function useDirectDocumentScanner(_card?: ImmutableCard | null) {
  const open: Open = () => {};
  const scanner: ReactNode = null;
  return {
    openDirectDocumentScanner: open,
    handleInputSourceForPion: open,
    onSelectSource: open,
    scanner,
  };
}

export const withDirectDocumentScanner =
  <Props extends DirectDocumentScannerProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectDocumentScannerProps> & { card?: ImmutableCard | null }) => {
    const { scanner, ...operations } = useDirectDocumentScanner(props.card);
    return (
      <>
        <Screen {...({ ...props, ...operations } as unknown as Props)} />
        {scanner}
      </>
    );
  };
