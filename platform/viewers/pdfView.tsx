import type { File } from 'expo-file-system';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import PdfRendererView from 'react-native-pdf-renderer';
import { cacheFolder, fetchPdf, isEncrypted } from './parts/pdf/files';
import type { PdfFailure } from './pdfFailure';

/** How wide a page can be zoomed, in points. */
const MAX_PAGE_WIDTH = 2000;
/** The longer side of a drawn page, in pixels. Every page near the screen takes this much memory. */
const PAGE_RESOLUTION = 3072;

export type PdfViewProps = {
  /** Give the view a new `key` with a new address. */
  url: string;
  /** As the server counted them, which it can only if no password is needed. Without it, encrypted means locked. */
  pages: number | null | undefined;
  /** For a screen reader, and for the controls that the view has in a browser. */
  labels: Record<'document' | 'page' | 'brokenPage' | 'zoomIn' | 'zoomOut', string>;
  /** How much of the file has arrived, from 0 to 1. */
  onProgress?: (fraction: number) => void;
  onLoad: () => void;
  /** On the phone, `broken` comes after `onLoad`. */
  onFailure: (failure: PdfFailure) => void;
  /** The first page is 1. */
  onPageChange?: (page: number, pageCount: number) => void;
};

/** A document from the network, its pages one below the other and fitted to the width. It scrolls and zooms. */
export function PdfView({ url, pages, labels, onProgress, onLoad, onFailure, onPageChange }: PdfViewProps) {
  const [file, setFile] = useState<File>();
  const [width, setWidth] = useState(0);

  const reportProgress = useEffectEvent((fraction: number) => onProgress?.(fraction));
  const open = useEffectEvent(async (signal: AbortSignal) => {
    const fetched = await fetchPdf(url, signal, reportProgress);
    // The renderer takes the whole app down when it is given a document that needs a password.
    return typeof fetched !== 'string' && !pages && (await isEncrypted(fetched)) ? 'locked' : fetched;
  });
  const finish = useEffectEvent((outcome: File | PdfFailure) => {
    if (typeof outcome === 'string') return onFailure(outcome);
    setFile(outcome);
    onLoad();
  });

  useEffect(() => {
    const opening = new AbortController();
    open(opening.signal)
      .catch(() => 'broken' as const)
      .then((outcome) => opening.signal.aborted || finish(outcome));
    return () => opening.abort();
  }, []);

  const discard = () => {
    // What came may have been a network's sign-in page.
    if (file?.exists) file.delete();
    onFailure('broken');
  };

  return (
    <View
      accessible
      aria-label={labels.document}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.view}
    >
      {file && width > 0 && (
        <PdfRendererView
          source={file.uri}
          // A new limit also makes the renderer fit its pages anew, which a turn of the phone alone does not.
          maxZoom={Math.max(2, MAX_PAGE_WIDTH / width)}
          maxPageResolution={PAGE_RESOLUTION}
          onPageChange={(index, pageCount) => index >= 0 && onPageChange?.(index + 1, pageCount)}
          onError={discard}
          style={styles.view}
        />
      )}
    </View>
  );
}

/** Forgets the documents that were opened on this device. */
export function clearPdfCache(): void {
  if (cacheFolder().exists) cacheFolder().delete();
}

const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: 'white' } });
