const now = () => performance.now();

export const middle = (times: number[]) =>
  [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0;

/** The middle one of several runs, in milliseconds. */
export async function median(run: () => unknown, runs = 9): Promise<number> {
  const times: number[] = [];
  for (let i = 0; i < runs; i += 1) {
    const started = now();
    await run();
    times.push(now() - started);
  }
  return middle(times);
}

/** The longest time that nothing else had a turn while the work went on: what a person feels as a stutter. */
export async function longestFreeze(run: () => Promise<unknown>): Promise<number> {
  let longest = 0;
  let last = now();
  const timer = setInterval(() => {
    longest = Math.max(longest, now() - last);
    last = now();
  }, 0);
  await run();
  clearInterval(timer);
  return Math.max(longest, now() - last);
}

export function report(what: string, value: number, limit: number, unit = 'ms') {
  const line = `${value <= limit ? '✔' : '✘'} ${what}: ${value.toFixed(value < 10 ? 2 : 1)} ${unit} (at most ${limit})`;
  process.stdout.write(`${line}\n`);
  if (value > limit) throw new Error(line);
}
