import type { Context } from '../../context.ts';
import { refuse } from '../../errors.ts';
import type { Operations } from '../../operations.ts';
import { merged } from '../../order.ts';
import { setShortcuts, shortcutsOf } from './shortcutList.ts';

interface Shortcut {
  home?: string | null;
  tag?: string | null;
}

/** Only the caller's other devices need to hear of it. */
function changeShortcuts(context: Context, id: Shortcut['home'], change: (before: string[]) => string[]) {
  const home = context.db.row('homes', id);
  const member = { homeId: home.id, userId: context.userId };
  setShortcuts(context, member, change(shortcutsOf(context, member)));
  context.notify.user(member.userId, 'prefetchHome', { homeId: home.id });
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
