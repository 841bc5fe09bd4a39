/**
 * The browser's Back stands for the phone's. Browsers pass over history entries that a page made without a press, and
 * entries on which nobody pressed anything. So each press adds one of the page's own: somebody can go back as many
 * times as they pressed something, with no press between. A Back that nobody deals with goes on to the page before.
 */
const MOST_ENTRIES = 20;

const handlers: (() => boolean)[] = [];
/** How many entries of the page's own lie behind the present one. */
let behind = 0;
let listening = false;

function findPlace() {
  behind = Number(history.state?.behind ?? 0);
}

function addEntry() {
  if (behind < MOST_ENTRIES) history.pushState({ behind: ++behind }, '');
}

function handlePopState() {
  const before = behind;
  findPlace();
  // The app has nothing to go forward to.
  if (behind > before) return;
  const isDone = handlers.findLast((handler) => handler());
  if (!isDone) history.go(behind ? -behind : -1);
  // Behind a page that a link opened lie more screens than presses. Some browsers accept this entry too.
  else if (!behind) addEntry();
}

/** Hears Back before those who listened earlier. The handler says whether it has dealt with the press. */
export function listenToBackButton(handler: () => boolean): () => void {
  if (!listening) {
    listening = true;
    findPlace();
    addEventListener('popstate', handlePopState);
    // Somebody may come back to the page as it was left, at any of its entries.
    addEventListener('pageshow', findPlace);
    for (const event of ['click', 'keydown']) addEventListener(event, addEntry, true);
  }
  handlers.push(handler);
  return () => {
    if (handlers.includes(handler)) handlers.splice(handlers.indexOf(handler), 1);
  };
}
