import { middle, report } from './measure';

const RUNS = 9;

/** Runs in the page: from the press until the text is painted in the list with this test id. */
export const timeOpening = (
  pressed: HTMLElement | SVGElement,
  { list, text }: { list: string; text: string },
) =>
  new Promise<number>((resolve) => {
    const started = performance.now();
    new MutationObserver((_, observer) => {
      if (!document.querySelector(`[data-testid=${list}]`)?.textContent?.includes(text)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - started)));
    }).observe(document, { childList: true, subtree: true });
    (pressed as HTMLElement).click();
  });

type Opening = { count: number; open: () => Promise<number> };

/** Holds that a long list opens in at most twice the time of a short one. */
export async function compareOpenings(what: string, few: Opening, many: Opening) {
  const times = new Map<Opening, number[]>([
    [few, []],
    [many, []],
  ]);
  // In turns, so that whatever else the machine does slows both alike. The first run has nothing stored yet.
  for (let run = 0; run <= RUNS; run++)
    for (const [opening, measured] of times) measured.push(await opening.open());
  const [short = 0, long = 0] = [...times.values()].map((measured) => middle(measured.slice(1)));
  console.log(`${what}: ${few.count} rows ${short.toFixed(0)} ms, ${many.count} rows ${long.toFixed(0)} ms`);
  report(`${what}: the long one against the short one`, long / short, 2, 'times');
}
