// What was moved to another home or copied is entered into the search after the answer, a turn at a time.
import type { Services } from '../context.ts';
import { Turn } from '../turn.ts';

/** Call it in the transaction that moves pions or files to another home. */
export function indexMovedLater({ db, jobs }: Services) {
  if (db.get('SELECT 1 FROM moved_texts LIMIT 1')) jobs.add('indexMoved', {}, { subject: 'all' });
}

/** Call it in the transaction that copies, before each row. */
export function indexNextLater(services: Services, source: 'pions' | 'files') {
  services.db.run(
    `INSERT INTO moved_texts SELECT ?, coalesce(max(row), 0) + 1 FROM ${source} WHERE true ON CONFLICT DO NOTHING`,
    source,
  );
  indexMovedLater(services);
}

export async function indexMoved(_: object, services: Services) {
  const { db } = services;
  const enterOne = () =>
    db.run('DELETE FROM moved_texts WHERE (source, row) = (SELECT source, row FROM moved_texts LIMIT 1)');
  const turn = new Turn();
  db.transaction(() => {
    while (enterOne()) if (turn.isOver) break;
    indexMovedLater(services);
  });
  await turn.next();
}
