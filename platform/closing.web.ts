const ask = (event: Event) => event.preventDefault();

/** The browser asks in its own words, and only a person who has used the page. */
export const askBeforeClosing = (isNeeded: boolean) =>
  isNeeded ? addEventListener('beforeunload', ask) : removeEventListener('beforeunload', ask);
