/*
 * Runs one day per seed against the file's server and fails with the complaints that the day
 * returns. The seeds come from SEEDS, or are 1 to 3 without it.
 */
import { Day } from './parts/days/day';
import { serverForFile } from './parts/phone';

const server = serverForFile();

/** "7", "1-100" or "3,7,20-25". */
const seedsIn = (text: string) =>
  text.split(',').flatMap((part) => {
    // "20-25" gives first 20 and last 25, so six seeds; a lone "7" has no second part, so last
    // falls back to 7 and one seed comes out.
    const [first = 1, last = first] = part.split('-').map(Number);
    return Array.from({ length: last - first + 1 }, (_, nth) => first + nth);
  });

test.each(seedsIn(process.env.SEEDS ?? '1-3'))('day %i ends level', async (seed) => {
  const complaints = await new Day(server(), seed).run();
  if (complaints) throw new Error(complaints);
});
