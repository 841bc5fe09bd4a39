import { suggestedActions } from '../content/catalogue.ts';
import type { Context } from '../context.ts';
import { refuse } from '../errors.ts';
import type { Operations } from '../operations.ts';

const MAIL_TO_HOME = 'home-mail';

/** Nobody is told to mail things to a home where no mail arrives. */
const offeredActions = (context: Context, homeId: string) =>
  suggestedActions(context, homeId).filter(({ id }) => id !== MAIL_TO_HOME || context.settings.mailInPort);

/** The actions are content and have no rows; the id of one is "<home>:<action>". */
function actionsOf(context: Context, homeId: string) {
  const { db, language, userId } = context;
  const home = db.row('homes', homeId);
  const owner = db.find('users', userId);
  const taps = db.all<{ action_id: string; read_count: number; updated_at: string }>(
    'SELECT * FROM action_taps WHERE user_id = ? AND home_id = ?',
    userId,
    homeId,
  );
  return offeredActions(context, homeId).map((action) => {
    const tapped = taps.find(({ action_id }) => action_id === action.id);
    return {
      ...action,
      id: `${homeId}:${action.id}`,
      taskId: action.id,
      read: tapped !== undefined,
      readCount: tapped?.read_count ?? 0,
      language,
      home,
      owner,
      createdAt: home.created_at,
      updatedAt: tapped?.updated_at ?? home.created_at,
    };
  });
}

/** A home that has a photo or is shared is not asked for that again. The other actions make sense at any time. */
const isDone = ({ taskId, home }: ReturnType<typeof actionsOf>[number], { notify }: Context) =>
  (taskId === 'home-photo' && home.image_id !== null) ||
  (taskId === 'invite' && notify.members(home.id).length > 1);

export const suggestedActionOperations: Operations = {
  'Query.suggestedActions': {
    access: { home: 'home' },
    resolve: ({ home }: { home?: string | null }, context) =>
      home ? actionsOf(context, home).filter((action) => !isDone(action, context)) : [],
  },

  'Mutation.suggestedActionTap': {
    access: { checked: 'suggestedAction.id' }, // the home in it; nothing else of the record is believed
    resolve({ suggestedAction }: { suggestedAction?: { id?: unknown } | null }, context) {
      const { db, access, notify, now, userId } = context;
      const [homeId = '', actionId] =
        typeof suggestedAction?.id === 'string' ? suggestedAction.id.split(':') : [];
      access.require('home', homeId);
      if (!offeredActions(context, homeId).some(({ id }) => id === actionId)) throw refuse(404, 'gone');
      db.run(
        `INSERT INTO action_taps (user_id, home_id, action_id, read_count, updated_at) VALUES (?, ?, ?, 1, ?)
         ON CONFLICT DO UPDATE SET read_count = read_count + 1, updated_at = excluded.updated_at`,
        userId,
        homeId,
        actionId,
        now().toISOString(),
      );
      notify.user(userId, 'prefetchSuggestedAction', {});
      return actionsOf(context, homeId).find(({ taskId }) => taskId === actionId);
    },
  },
};
