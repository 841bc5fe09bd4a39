const reasons = new Set<string>();
const ask = (event: Event) => event.preventDefault();

/** The browser asks in its own words, and only a person who has used the page. */
export function askBeforeClosing(isNeeded: boolean, reason = 'uploads') {
  if (isNeeded) reasons.add(reason);
  else reasons.delete(reason);
  if (reasons.size) addEventListener('beforeunload', ask);
  else closeWithoutAsking();
}

/** For a page that must start again, whatever is lost with it. */
export const closeWithoutAsking = () => removeEventListener('beforeunload', ask);
