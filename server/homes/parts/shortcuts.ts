import { cardByTitle, ensureCard } from '../../cards/cards.ts';
import { namesOf } from '../../content/catalogue.ts';
import type { Context, Services } from '../../context.ts';
import type { UserRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import type { Operations } from '../../operations.ts';
import { merged } from '../../order.ts';

// The folders on top of a home. Each member has their own.

interface Shortcut {
  home?: string | null;
  tag?: string | null;
}

/** Replaces the list. Doubles count once, and folders that have moved to another home are left out. */
function setShortcuts({ db }: Services, homeId: string, userId: string, cardIds: string[]) {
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
export function giveFirstShortcuts(services: Services, homeId: string, user: UserRow) {
  const first = ['Room', 'Item'].map((kind) => {
    const [english, swedish] = namesOf(kind);
    const [own, other] = user.language === 'sv' ? [swedish, english] : [english, swedish];
    const existing = cardByTitle(services, homeId, own) ?? cardByTitle(services, homeId, other);
    return (existing ?? ensureCard(services, { homeId, title: own, userId: user.id })).id;
  });
  setShortcuts(services, homeId, user.id, first);
}

/** Only the caller's other devices need to hear of it. */
function changeShortcuts(context: Context, id: Shortcut['home'], change: (before: string[]) => string[]) {
  const { db, notify, userId } = context;
  const home = db.row('homes', id);
  const own = 'SELECT card_id FROM shortcuts WHERE user_id = ? AND home_id = ? ORDER BY position';
  setShortcuts(context, home.id, userId, change(db.list(own, userId, home.id)));
  notify.user(userId, 'prefetchHome', { homeId: home.id });
  return home;
}

/** `tags` is the whole list: [{ id, order }]. */
export function saveShortcuts(
  context: Context,
  homeId: string,
  tags: unknown,
  known: string[] | null | undefined,
) {
  const list = (tags ?? []) as { id?: string; order?: number }[];
  const isTag = (tag: (typeof list)[number]) =>
    typeof tag?.id === 'string' && typeof (tag.order ?? 0) !== 'object';
  if (!Array.isArray(list) || !list.every(isTag)) throw refuse(400, 'badRequest');
  const sorted = list.toSorted((a, b) => Number(a.order) - Number(b.order) || 0);
  const wanted = sorted.map(({ id }) => id as string);
  changeShortcuts(context, homeId, (before) => merged(before, wanted, known));
}

export const shortcuts: Operations = {
  'Mutation.createUserHomeTag': {
    access: { home: 'home', card: 'tag' },
    resolve({ home, tag }: Shortcut, context) {
      if (!tag || !context.db.get('SELECT 1 FROM cards WHERE id = ? AND home_id = ?', tag, home))
        throw refuse(404, 'gone');
      return changeShortcuts(context, home, (before) => [...before, tag]);
    },
  },

  'Mutation.deleteUserHomeTag': {
    access: { home: 'home', card: 'tag?' },
    resolve: ({ home, tag }: Shortcut, context) =>
      changeShortcuts(context, home, (before) => before.filter((id) => id !== tag)),
  },
};
