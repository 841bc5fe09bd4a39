import { cardByTitle, ensureCard } from '../../cards/cards.ts';
import { namesOf } from '../../content/catalogue.ts';
import type { Services } from '../../context.ts';
import type { UserRow } from '../../db/rows.ts';

// The folders on top of a home. Each member has their own.

interface Member {
  homeId: string;
  userId: string;
}

export const shortcutsOf = ({ db }: Services, { homeId, userId }: Member) =>
  db.list(
    'SELECT card_id FROM shortcuts WHERE user_id = ? AND home_id = ? ORDER BY position',
    userId,
    homeId,
  );

/** Replaces the list. Doubles count once, and folders that have moved to another home are left out. */
export function setShortcuts({ db }: Services, { homeId, userId }: Member, cardIds: string[]) {
  db.run('DELETE FROM shortcuts WHERE user_id = ? AND home_id = ?', userId, homeId);
  db.run(
    `INSERT INTO shortcuts (user_id, home_id, card_id, position)
     SELECT ?, home_id, cards.id, row_number() OVER (ORDER BY wanted.key)
     FROM json_each(?) wanted CROSS JOIN cards ON cards.id = wanted.value WHERE home_id = ?`,
    userId,
    [...new Set(cardIds)],
    homeId,
  );
}

/** Rooms and items, without which the app shows no folders. A home that has them in the other language keeps those. */
export function firstShortcuts(services: Services, homeId: string, user: UserRow): string[] {
  return ['Room', 'Item'].map((kind) => {
    const [english, swedish] = namesOf(kind);
    const [own, other] = user.language === 'sv' ? [swedish, english] : [english, swedish];
    const existing = cardByTitle(services, homeId, own) ?? cardByTitle(services, homeId, other);
    return (existing ?? ensureCard(services, { homeId, title: own, userId: user.id })).id;
  });
}
