/*
 * Serves the service's own content: tutorials as a query that takes a session, and pictures,
 * drawings and article pages as plain GET routes. What is found over these routes may be kept for
 * a day.
 */
import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import { originOf } from '../addresses.ts';
import { refuse } from '../errors.ts';
import type { Area } from '../operations.ts';
import { articlePage } from './articlePage.ts';
import { tutorials } from './catalogue.ts';

/** Pictures and articles change only with a new version of the server. */
const FOR_A_DAY = 'public, max-age=86400';

export const content: Area = {
  operations: {
    'Query.howVorlaWorks': { access: 'session', resolve: (_, context) => tutorials(context) },
  },

  routes(app, { settings }) {
    // Both registrations add to the same reply object, so without `decorateReply: false` the
    // second would fail on a name that is taken.
    for (const folder of ['bucket', 'drawings'])
      app.register(fastifyStatic, {
        root: join(import.meta.dirname, folder),
        prefix: `/${folder}/`,
        decorateReply: false,
        maxAge: '1d',
      });

    app.get<{ Params: { page: string } }>('/articles/:page', (request, reply) => {
      const page = articlePage(request.params.page, originOf(request, settings));
      if (!page) throw refuse(404, 'gone');
      return reply.type('text/html; charset=utf-8').header('cache-control', FOR_A_DAY).send(page);
    });
  },
};
