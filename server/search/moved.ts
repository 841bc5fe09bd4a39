// What has changed its home is entered into the search anew, after the answer and a turn at a time.
import type { Services } from '../context.ts';
import { Turn } from '../turn.ts';

/** Call it in the transaction that moves pions or files to another home. */
export function indexMovedLater({ db, jobs }: Services) {
  if (db.get('SELECT 1 FROM moved_texts LIMIT 1')) jobs.add('indexMoved', {}, { subject: 'all' });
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
