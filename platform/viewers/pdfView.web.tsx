/*
 * Shows a PDF in a browser as a column of pages that scrolls and zooms. `PdfView` opens the
 * address and keeps the pages; `Pages` then lays them out in page widths and starts a viewport on
 * its two elements. The viewport owns scroll position and zoom and reports them as a `View`, from
 * which the current page and the pages to mount are worked out. The controls go through the
 * viewport too, so their effect comes back by the same path.
 */
import { type CSSProperties, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { currentPage, isNear, layOut } from './parts/pdf/layout';
import { openPdf, type PdfPages } from './parts/pdf/openPdf.web';
import { CONTROLS_HEIGHT, CONTROLS_MARGIN, PdfControls } from './parts/pdf/PdfControls.web';
import { PdfPage } from './parts/pdf/PdfPage.web';
import { createViewport, type View, type Viewport } from './parts/pdf/viewport.web';
import type { PdfFailure } from './pdfFailure';
import type { PdfViewProps } from './pdfView';

type PagesProps = Pick<PdfViewProps, 'labels' | 'onPageChange'> & { pages: PdfPages };

/**
 * Height by width, so 612 by 792 gives about 1.29. A page that could not be read gives undefined,
 * and `layOut` then reserves an A4 shape for it.
 */
function shapeOf(page: PdfPages[number]) {
  const size = page?.getViewport({ scale: 1 });
  return size && size.height / size.width;
}

/** Only the pages near the view exist. */
function Pages({ pages, labels, onPageChange }: PagesProps) {
  const scroller = useRef<HTMLElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const viewport = useRef<Viewport>(undefined);
  // Unset until the viewport first reports, after it has measured the scroller. Until then no page
  // is mounted and the page number is 1.
  const [view, setView] = useState<View>();
  const { spans, height } = useMemo(() => layOut(pages.map(shapeOf)), [pages]);
  const page = view ? currentPage(spans, view) : 1;

  useEffect(() => {
    if (!scroller.current || !content.current) return;
    viewport.current = createViewport(scroller.current, content.current, setView);
    scroller.current.focus({ preventScroll: true });
    return viewport.current.stop;
  }, []);

  const reportPage = useEffectEvent((number: number) => onPageChange?.(number, pages.length));
  useEffect(() => void reportPage(page), [page]);

  // `content` is `height` page widths tall through its aspect ratio, so percentages hold at every
  // zoom. With two A4 pages `height` is about 2.868, and the second, at 1.434, starts at 50%.
  const share = (length: number) => `${(length / height) * 100}%`;
  return (
    <div style={FRAME}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keys scroll and zoom it */}
      <section ref={scroller} aria-label={labels.document} tabIndex={0} style={SCROLLER}>
        <div ref={content} style={{ ...CONTENT, aspectRatio: 1 / height }}>
          {spans.map(
            (span, index) =>
              view &&
              isNear(span, view) && (
                <PdfPage
                  key={span.top}
                  page={pages[index]}
                  width={view.pageWidth}
                  label={`${labels.page} ${index + 1}`}
                  brokenText={labels.brokenPage}
                  style={{ top: share(span.top), height: share(span.height) }}
                />
              ),
          )}
        </div>
      </section>
      <PdfControls
        labels={labels}
        page={page}
        pageCount={pages.length}
        zoom={view?.zoom ?? 1}
        onGoTo={(number) => viewport.current?.scrollTo(spans[number - 1]?.top ?? 0)}
        onZoom={(factor) => viewport.current?.zoomBy(factor)}
      />
    </div>
  );
}

export function PdfView({ url, labels, onProgress, onLoad, onFailure, onPageChange }: PdfViewProps) {
  const [pages, setPages] = useState<PdfPages>();

  const reportProgress = useEffectEvent((fraction: number) => onProgress?.(fraction));
  const finish = useEffectEvent((outcome: PdfPages | PdfFailure) => {
    if (typeof outcome === 'string') return onFailure(outcome);
    setPages(outcome);
    onLoad();
  });

  useEffect(() => {
    // Aborted only on cleanup, not once opening is done, because the abort also destroys the
    // document that the pages are drawn from. An outcome that arrives later is dropped.
    const shown = new AbortController();
    openPdf(url, shown.signal, reportProgress).then((outcome) => shown.signal.aborted || finish(outcome));
    return () => shown.abort();
  }, [url]);

  return pages ? <Pages pages={pages} labels={labels} onPageChange={onPageChange} /> : null;
}

/** A browser's cache is its own. */
export function clearPdfCache(): void {}

const FRAME: CSSProperties = {
  position: 'relative',
  flex: 1,
  display: 'flex',
  flexDirection: 'column',
  font: '16px system-ui, sans-serif',
  background: 'white',
};
/**
 * `touchAction` leaves pinches to the viewport's own handlers, and without `overflowAnchor:
 * 'none'` the browser could shift the scroll position by itself.
 */
const SCROLLER: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflow: 'auto scroll',
  overflowAnchor: 'none',
  touchAction: 'pan-x pan-y',
  userSelect: 'none',
  outline: 'none',
};
/** The end of the last page can be scrolled clear of the controls. */
const CONTENT: CSSProperties = { position: 'relative', marginBottom: CONTROLS_HEIGHT + 2 * CONTROLS_MARGIN };
