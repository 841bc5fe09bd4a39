/*
 * Shows a PDF through `PdfView` and turns its failures into notices. `Content` holds one status,
 * which starts at loading and is moved by the view's callbacks, by the retry button and by
 * `useRecovery`. `PdfViewer` gives it a frame and a fresh start for each address.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { PdfFailure } from '@/platform/viewers/pdfFailure';
import { PdfView, type PdfViewProps } from '@/platform/viewers/pdfView';
import { useRecovery } from '@/ui/hooks/useRecovery';
import { Color } from '@/ui/tokens';
import { Notice } from './parts/Notice';
import { Spinner } from './parts/Spinner';

type Props = Pick<PdfViewProps, 'url' | 'pages' | 'onProgress' | 'onPageChange'> & {
  /** The wait is over: the document shows, or the reason why it does not. */
  onLoadEnd?: (isShown: boolean) => void;
  testID?: string;
};

/**
 * A function, so that the texts are looked up at each render and not once at import.
 */
const labels = (): PdfViewProps['labels'] => ({
  document: t('media.pdf.label'),
  page: t('media.pdf.page'),
  brokenPage: t('media.pdf.brokenPage'),
  zoomIn: t('controls.zoomIn'),
  zoomOut: t('controls.zoomOut'),
});

function Content({ onLoadEnd, ...view }: Props) {
  const [status, setStatus] = useState<'loading' | 'retrying' | 'shown' | PdfFailure>('loading');

  // May run more than once, as a retry ends with an outcome of its own.
  const end = (outcome: 'shown' | PdfFailure) => {
    setStatus(outcome);
    onLoadEnd?.(outcome === 'shown');
  };
  const retry = { title: t('media.retry'), onPress: () => setStatus('retrying') };
  useRecovery(status === 'unreachable', retry.onPress);

  // The notice takes the place of `PdfView`, which unmounts. Setting `retrying` therefore mounts a
  // new one, and that starts the load again.
  if (status !== 'loading' && status !== 'retrying' && status !== 'shown') {
    return (
      <Notice message={t(`media.pdf.${status}`)} action={status === 'unreachable' ? retry : undefined} />
    );
  }
  // No spinner during the first load, because the caller covers that wait until `onLoadEnd`.
  return (
    <>
      <PdfView {...view} labels={labels()} onLoad={() => end('shown')} onFailure={end} />
      {status === 'retrying' && <Spinner color={Color.BLACK(40)} ground={Color.WHITE} />}
    </>
  );
}

/** A PDF that fills its place, or the reason why it cannot be shown. Until `onLoadEnd`, the caller shows the wait. */
export function PdfViewer({ testID = 'PdfViewer', ...props }: Props) {
  // The key discards the status with the old address, so one document's failure is not shown for
  // the next.
  return (
    <View testID={testID} style={styles.viewer}>
      <Content key={props.url} {...props} />
    </View>
  );
}

const styles = StyleSheet.create({ viewer: { flex: 1, backgroundColor: Color.WHITE } });
