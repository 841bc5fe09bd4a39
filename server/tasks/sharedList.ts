import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { findShareLink } from '../accounts/shareLinks.ts';
import type { Services } from '../context.ts';
import { dayAt } from '../days.ts';
import type { TaskListRow, TaskRow } from '../db/rows.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import { languageOf } from '../http/graphql.ts';
import { type Form, formRoutes, sendNote, sendPage } from '../http/page.ts';
import { groupBy, ids } from '../related.ts';
import { ENDED, listPage } from './parts/listPage.ts';
import { setDone, storeOrder, tasksOf } from './parts/rows.ts';

// Whoever has the link can read one list, reorder it and tick its tasks. Nothing else is shown, nothing else is taken.

const ADDRESS = '/public/tasks/:token';
type Route = { Params: { token: string }; Body: Form | undefined };

/** A link gives no more than its maker has: it ends when they no longer live in the list's home. */
function sharedBy(services: Services, token: string) {
  const { db } = services;
  const link = findShareLink(services, token);
  const list = db.get<TaskListRow>(
    'SELECT task_lists.* FROM task_lists JOIN home_members USING (home_id) WHERE id = ? AND user_id = ?',
    link?.task_list_id,
    link?.owner_id,
  );
  return list && { list, tasks: tasksOf(db, [list.home_id], list.id) };
}

/** Each says what is to be, so it can be sent again when its answer was lost. */
function act(services: Services, tasks: TaskRow[], { task: id, action, above, below }: Form) {
  const task = tasks.find((one) => one.id === id);
  if (!task) return;
  if (action === 'done' || action === 'open') setDone(services, [task], action === 'done');
  const others = ids(tasks.filter((one) => one !== task));
  const neighbour = others.indexOf(above ?? below ?? '');
  if (neighbour >= 0) storeOrder(services.db, others.toSpliced(neighbour + (above ? 0 : 1), 0, task.id));
}

function sendEnded(request: FastifyRequest, reply: FastifyReply) {
  const language = languageOf(request);
  return sendNote(reply.code(404), language, ENDED[language]);
}

export function sharedListRoutes(app: FastifyInstance, services: Services) {
  const { db, now } = services;

  app.get<Route>(ADDRESS, (request, reply) => {
    const shared = sharedBy(services, request.params.token);
    if (!shared) return sendEnded(request, reply);
    const tags = db.all<{ task_id: string; title: string }>(
      `SELECT task_id, title FROM task_cards JOIN cards ON cards.id = card_id
       WHERE task_id IN (SELECT value FROM json_each(?)) AND title <> '' ORDER BY position`,
      ids(shared.tasks),
    );
    return sendPage(
      reply,
      listPage({
        ...shared,
        tags: groupBy(tags, 'task_id'),
        language: languageOf(request),
        today: dayAt(now(), timeZoneOf(db, shared.list.home_id)),
      }),
    );
  });

  formRoutes(app, (pages) =>
    pages.post<Route>(ADDRESS, (request, reply) => {
      const { token } = request.params;
      const shared = sharedBy(services, token);
      if (!shared) return sendEnded(request, reply);
      db.transaction(() => act(services, shared.tasks, request.body ?? {}));
      return reply.redirect(token, 303); // to the same address, whatever a proxy puts before it
    }),
  );
}
