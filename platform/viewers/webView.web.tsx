import { useImperativeHandle, useRef, useState } from 'react';
import type { LocalPageProps, OutsidePageProps } from './webView';

/** A frame on the app's own origin, handled from outside. Nothing listens to the window, so no other page is heard. */

function runIn(page: Document | null | undefined, script: string) {
  page?.head.appendChild(Object.assign(page.createElement('script'), { text: script })).remove();
}

function Frame({ ref, ...props }: LocalPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loaded, setLoaded] = useState(false);
  const latest = useRef(props);
  latest.current = props;
  useImperativeHandle(ref, () => ({ run: (script) => runIn(frame.current?.contentDocument, script) }), []);

  const filterLinks = (click: MouseEvent) => {
    const link = (click.target as Element).closest('a');
    if (link && latest.current.allows?.(link.href) === false) click.preventDefault();
  };

  const connect = () => {
    // A frame tells of no failure: it loads the browser's error page, which is closed to us, or the server's refusal.
    const page = frame.current?.contentDocument;
    if (!page?.defaultView || page.contentType !== 'text/html') return props.onFailure();
    const postMessage = (text: string) => latest.current.onMessage(text);
    Object.assign(page.defaultView, { ReactNativeWebView: { postMessage } });
    page.addEventListener('click', filterLinks);
    runIn(page, props.script);
    setLoaded(true);
  };

  return (
    <iframe
      ref={frame}
      title={props.label}
      src={props.uri}
      onLoad={connect}
      style={{ flex: 1, minHeight: 0, border: 0, visibility: loaded ? undefined : 'hidden' }}
    />
  );
}

/** Each page gets a new frame: one that changed its address would add a step to the browser's Back. */
export const LocalPage = (props: LocalPageProps) => <Frame key={props.uri} {...props} />;

/** The page may do what a page does, but not lead the app itself away. */
const ALLOWED = 'allow-scripts allow-same-origin allow-forms allow-popups';

export const OutsidePage = ({ uri, label, onLoad }: OutsidePageProps) => (
  <iframe
    title={label}
    src={uri}
    sandbox={ALLOWED}
    onLoad={onLoad}
    style={{ flex: 1, minHeight: 0, border: 0 }}
  />
);
