import { askBeforeClosing } from '@/platform/lifecycle/closing';

/**
 * A phone and a browser keep five or six connections to one server. Uploads take no more than these, or nothing else
 * would come through until the last photo has arrived.
 */
const MOST_AT_ONCE = 3;

/** How to start each upload that runs or waits, the oldest first. */
const uploads = new Set<() => void>();

function changed() {
  askBeforeClosing(uploads.size > 0);
  // One that runs already starts only once.
  for (const start of [...uploads].slice(0, MOST_AT_ONCE)) start();
}

/** Asks for a turn, which lasts until `end`. One that has not come yet is given up by that. */
export function takeTurn() {
  let start = () => {};
  const turn = new Promise<void>((resolve) => {
    start = resolve;
  });
  uploads.add(start);
  changed();
  const end = () => {
    uploads.delete(start);
    changed();
  };
  return { turn, end };
}
