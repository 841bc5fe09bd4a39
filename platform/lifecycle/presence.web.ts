/** Some browsers close or reload a page without hiding it first. */
export function watchPresence(listener: (inFront: boolean) => void): () => void {
  const watching = new AbortController();
  const { signal } = watching;
  const tell = () => listener(!document.hidden);
  document.addEventListener('visibilitychange', tell, { signal });
  // Also fires when the browser brings a page back from its back/forward cache, which undoes the
  // `false` that `pagehide` told.
  addEventListener('pageshow', tell, { signal });
  // Tells `false` outright: the page may still count as visible here.
  addEventListener('pagehide', () => listener(false), { signal });
  return () => watching.abort();
}

export function watchAttention(listener: (isHere: boolean) => void): () => void {
  const watching = new AbortController();
  // The controller itself serves as the options, since the listener reads only its `signal`
  // property.
  addEventListener('blur', () => listener(false), watching);
  addEventListener('focus', () => listener(true), watching);
  return () => watching.abort();
}
