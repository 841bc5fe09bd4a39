/**
 * The browser's Back stands for the phone's. The page keeps one entry of its own in the history, so that Back stays
 * on the page; a press that nobody deals with goes on to the page before.
 */
const handlers: (() => boolean)[] = [];
let listening = false;

function holdEntry() {
  if (!history.state?.held) history.pushState({ held: true }, '');
}

function handlePopState() {
  if (history.state?.held) return;
  if (handlers.findLast((handler) => handler())) holdEntry();
  else history.back();
}

/** Hears Back before those who listened earlier. The handler says whether it has dealt with the press. */
export function listenToBackButton(handler: () => boolean): () => void {
  if (!listening) {
    listening = true;
    addEventListener('popstate', handlePopState);
    // Browsers skip entries that a page made before it was touched, and a first page has no page before it.
    for (const event of ['pointerdown', 'keydown']) addEventListener(event, holdEntry, true);
  }
  handlers.push(handler);
  return () => {
    if (handlers.includes(handler)) handlers.splice(handlers.indexOf(handler), 1);
  };
}
