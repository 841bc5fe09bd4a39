/** Some browsers close or reload a page without hiding it first. */
export function watchPresence(listener: (inFront: boolean) => void): void {
  const tell = () => listener(!document.hidden);
  document.addEventListener('visibilitychange', tell);
  addEventListener('pageshow', tell);
  addEventListener('pagehide', () => listener(false));
}
