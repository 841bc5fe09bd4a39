/** Prints a figure; one past its limit fails the run. */
export function report(what: string, value: number, limit: number, unit: string) {
  process.stdout.write(
    `${value <= limit ? '✔' : '✘'} ${what}: ${value.toFixed(2)} ${unit} (at most ${limit})\n`,
  );
  if (!(value <= limit)) process.exitCode = 1;
}

export const median = (times: number[]) =>
  times.sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? Number.NaN;
