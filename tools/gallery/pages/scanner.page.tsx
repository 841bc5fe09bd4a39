/*
 * Opens the scanner in a modal layer for a chosen type and hands the resulting files to the button
 * that asked. `scan` returns a promise and keeps its resolver in state, together with the type,
 * for as long as the modal is open. Completing and leaving both end through that resolver.
 */
import { useState } from 'react';
import { Scan } from '@/capture/scanner/Scan';
import type { CapturedImage } from '@/capture/upload/types';
import { PionTypes } from '@/core/constants/pions';
import type { LocalFile } from '@/platform/pictures/localFile';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Page, Section } from '../Page';
import { useFileResult } from '../useFileResult';

export const title = 'Scanner';

const TYPES = { Document: PionTypes.PDF, Receipt: PionTypes.RECEIPT, 'Type plate': PionTypes.TYPE_PLATE };

type Opening = { pionType: string; finish: (files: LocalFile[]) => void };

/**
 * Renames `path` to `uri` and fills a missing name or mime with an empty string; the other fields
 * pass through unchanged.
 */
const asLocal = ({ path, name = '', mime = '', ...rest }: CapturedImage) => ({
  ...rest,
  uri: path,
  name,
  mime,
});

export default function ScannerPage() {
  const [opening, setOpening] = useState<Opening>();
  const { button, result } = useFileResult();

  const scan = (pionType: string) =>
    new Promise<LocalFile[]>((resolve) => {
      // The only way the promise settles. Clearing `opening` takes the modal away, and the files
      // then go to the waiting caller.
      const finish = (files: LocalFile[]) => {
        setOpening(undefined);
        resolve(files);
      };
      setOpening({ pionType, finish });
    });
  // Leaving resolves with no files rather than rejecting, so the caller is not left waiting.
  const leave = () => opening?.finish([]);

  return (
    <Page>
      <Section title="Scan" row>
        {Object.entries(TYPES).map(([name, type]) => button(name, () => scan(type)))}
      </Section>
      {result}
      {opening && (
        <ModalLayer onRequestClose={leave}>
          <Scan
            pionType={opening.pionType}
            asUpload={(pages) => ({ kind: 'pages', work: { pdfFiles: pages } })}
            onComplete={async (files) => opening.finish(files.map(asLocal))}
            onExit={leave}
          />
        </ModalLayer>
      )}
    </Page>
  );
}
