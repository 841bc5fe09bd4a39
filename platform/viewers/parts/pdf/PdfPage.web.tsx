import type { PDFPageProxy, RenderTask } from 'pdfjs-dist';
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { LARGEST_CANVAS } from '../../../parts/canvas.web';

/** However narrow a canvas is, not every browser makes a longer one. */
const LONGEST_SIDE = 16_384;
/** Milliseconds that a page must stay, and keep its size, before it is drawn: most only fly by. */
const DRAW_DELAY = 60;

type Props = {
  page: PDFPageProxy | undefined;
  /** In points. */
  width: number;
  label: string;
  brokenText: string;
  style: CSSProperties;
};

function draw(page: PDFPageProxy, width: number, canvas: HTMLCanvasElement) {
  const size = page.getViewport({ scale: 1 });
  const scale = Math.min(
    (width * devicePixelRatio) / size.width,
    Math.sqrt(LARGEST_CANVAS.area / (size.width * size.height)),
    LONGEST_SIDE / Math.max(size.width, size.height),
  );
  const viewport = page.getViewport({ scale });
  Object.assign(canvas, { width: Math.round(viewport.width), height: Math.round(viewport.height) });
  Object.assign(canvas.style, { display: 'block', width: '100%', height: '100%' });
  return page.render({ canvas, viewport });
}

/** A screen reader reads the text inside a canvas. */
async function addText(page: PDFPageProxy, canvas: HTMLCanvasElement) {
  const { items } = await page.getTextContent();
  canvas.textContent = items
    .map((item) => ('str' in item ? item.str + (item.hasEOL ? '\n' : '') : ''))
    .join('');
}

/** At a new width the last drawing is stretched until the sharp one is ready. */
export function PdfPage({ page, width, label, brokenText, style }: Props) {
  const holder = useRef<HTMLDivElement>(null);
  const [failed, setFailed] = useState(false);

  useEffect(() => {
    if (!page) return;
    let drawing: RenderTask | undefined;
    let outdated = false;
    const timer = setTimeout(async () => {
      const canvas = document.createElement('canvas');
      try {
        drawing = draw(page, width, canvas);
        await drawing.promise;
        if (!outdated) holder.current?.replaceChildren(canvas);
        addText(page, canvas).catch(() => {});
      } catch {
        if (!outdated) setFailed(true);
      }
    }, DRAW_DELAY);
    return () => {
      outdated = true;
      clearTimeout(timer);
      drawing?.cancel();
    };
  }, [page, width]);

  // Frees the page's decoded pictures.
  useEffect(() => () => void page?.cleanup(), [page]);

  return (
    <section aria-label={label} style={{ ...PAGE, ...style }}>
      {page && !failed ? <div ref={holder} style={DRAWING} /> : <p>{brokenText}</p>}
    </section>
  );
}

const PAGE: CSSProperties = {
  position: 'absolute',
  width: '100%',
  display: 'grid',
  placeItems: 'center',
  background: 'white',
  boxShadow: '0 0 4px rgb(0 0 0 / 30%)',
  // A touch ends when the element under it is replaced, so the touches belong to the scroller.
  pointerEvents: 'none',
};
const DRAWING: CSSProperties = { position: 'absolute', inset: 0 };
