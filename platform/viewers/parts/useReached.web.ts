import { useEffect, useEffectEvent, useState } from 'react';

/** Whether a site answers. A frame tells of no failure: it stays blank or loads the browser's error page, so ask first. */
export function useReached(url: string, onFailure: () => void) {
  const [reached, setReached] = useState<string>();
  const fail = useEffectEvent(onFailure);

  useEffect(() => {
    const asking = new AbortController();
    fetch(url, { method: 'HEAD', mode: 'no-cors', credentials: 'omit', signal: asking.signal }).then(
      () => setReached(url),
      () => asking.signal.aborted || fail(),
    );
    return () => asking.abort();
  }, [url]);

  return reached === url;
}
