import { Day } from './parts/days/day';
import { serverForFile } from './parts/phone';

const server = serverForFile();

/** "7" or "1-100". */
function seedsFrom(text: string) {
  const [first = 1, last = first] = text.split('-').map(Number);
  return Array.from({ length: last - first + 1 }, (_, nth) => first + nth);
}

const { SEEDS } = process.env;
if (!SEEDS) test.todo('days end level: until they all do, they run on demand');
else
  test.each(seedsFrom(SEEDS))('day %i ends level', async (seed) => {
    const complaints = await new Day(server(), seed).run();
    if (complaints) throw new Error(complaints);
  });
