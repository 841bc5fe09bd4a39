// Whoever signs up could spend the owner's keys, and the good name of the owner's mail server. The counts are kept in
// the database, so a restart gives nothing back, and a change that fails uses nothing.
import type { Services } from './context.ts';
import { hash } from './db/ids.ts';
import { refuse } from './errors.ts';

/** For one person, unless it says otherwise. */
export const MOST_A_DAY = {
  /** A question takes two calls. */
  completionCalls: 200,
  /** Addresses are searched at every letter typed. */
  mapCalls: 1000,
  /** Invitations and codes, which go to any address that is typed. */
  mailsToOthers: 20,
  /** For one address, whoever invites it. */
  invitationsReceived: 5,
  /** To members of one's homes, whose addresses nobody may have confirmed. */
  mailsToMembers: 100,
};
type Kind = keyof typeof MOST_A_DAY;

/** Counts one use, and answers whether there was one left. */
export function tryDailyUse({ db, now }: Services, kind: Kind, subject: string): boolean {
  const day = now().toISOString().slice(0, 10);
  db.run('DELETE FROM daily_uses WHERE day < ?', day);
  const counted = db.run(
    `INSERT INTO daily_uses (day, kind, subject_hash, uses) VALUES (?, ?, ?, 1)
     ON CONFLICT DO UPDATE SET uses = uses + 1 WHERE uses < ?`,
    day,
    kind,
    hash(subject),
    MOST_A_DAY[kind],
  );
  return counted > 0;
}

/** Counts one use, or refuses. */
export function countDailyUse(services: Services, kind: Kind, subject: string) {
  if (!tryDailyUse(services, kind, subject)) throw refuse(400, 'dailyLimit');
}
