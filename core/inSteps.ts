const now = () => globalThis.performance?.now() ?? Date.now();
const pause = () => new Promise<void>((resolve) => setTimeout(resolve, 0));

/** Work on many things that leaves the screen moving: it has its turn whenever `step` milliseconds are used up. */
export async function inSteps<Item>(items: readonly Item[], step: number, work: (item: Item) => void) {
  const started = now();
  let until = started + step;
  for (const item of items) {
    work(item);
    if (now() < until) continue;
    await pause();
    until = now() + step;
  }
  // What is then made of it all is a step of its own.
  if (now() - started > step) await pause();
}
