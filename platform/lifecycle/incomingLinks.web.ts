let launchLink: string | null | undefined;

/** The query leaves the address bar, or every reload would do again what it asks for. */
function takeFromAddress() {
  const { origin, pathname, search, hash } = location;
  if (!search) return null;
  history.replaceState(history.state, '', origin + pathname + hash);
  return origin + pathname + search;
}

/** The page's own address, when it has a query. */
export async function getLaunchLink(): Promise<string | null> {
  if (launchLink === undefined) launchLink = takeFromAddress();
  return launchLink;
}

/** A page is not installed: the first visit with a query stands for that. */
export const getFirstLink = getLaunchLink;

/** A link loads the page anew, so none reaches a running one. */
export const listenToLinks = (_listener: (url: string) => void) => () => {};
