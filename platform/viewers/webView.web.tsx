import { useImperativeHandle, useRef, useState } from 'react';
import { useReached } from './parts/useReached.web';
import type { LocalPageProps, OutsidePageProps } from './webView';

const PAGE = { flex: 1, minHeight: 0, border: 0 };

/** A frame on the app's own origin, handled from outside. Nothing listens to the window, so no other page is heard. */

function runIn(page: Document | null | undefined, script: string) {
  // One that has only begun to load has no head yet, and gets its script once it is there.
  page?.head?.appendChild(Object.assign(page.createElement('script'), { text: script })).remove();
}

function Frame({ ref, ...props }: LocalPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const reached = useReached(props.uri, props.onFailure);
  const [loaded, setLoaded] = useState(false);
  const latest = useRef(props);
  latest.current = props;
  useImperativeHandle(ref, () => ({ run: (script) => runIn(frame.current?.contentDocument, script) }), []);

  const filterLinks = (click: MouseEvent) => {
    const link = (click.target as Element).closest('a');
    if (link && latest.current.allows?.(link.href) === false) click.preventDefault();
  };

  const connect = () => {
    // It may also have loaded the server's refusal, or the browser's error page, which is closed to us.
    const page = frame.current?.contentDocument;
    if (!page?.defaultView || page.contentType !== 'text/html') return props.onFailure();
    const postMessage = (text: string) => latest.current.onMessage(text);
    Object.assign(page.defaultView, { ReactNativeWebView: { postMessage } });
    page.addEventListener('click', filterLinks);
    runIn(page, props.script);
    setLoaded(true);
  };

  if (!reached) return <div style={PAGE} />;
  return (
    <iframe
      ref={frame}
      title={props.label}
      src={props.uri}
      onLoad={connect}
      style={{ ...PAGE, visibility: loaded ? undefined : 'hidden' }}
    />
  );
}

/** Each page gets a new frame: one that changed its address would add a step to the browser's Back. */
export const LocalPage = (props: LocalPageProps) => <Frame key={props.uri} {...props} />;

/** The page may do what a page does, but not lead the app itself away. */
const ALLOWED = 'allow-scripts allow-same-origin allow-forms allow-popups';

export function OutsidePage({ uri, label, onLoad, onFailure }: OutsidePageProps) {
  if (!useReached(uri, onFailure)) return null;
  return <iframe title={label} src={uri} sandbox={ALLOWED} onLoad={onLoad} style={PAGE} />;
}
