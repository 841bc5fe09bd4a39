import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { Area } from '../operations.ts';
import { articlePage } from './articlePage.ts';
import { tutorials } from './catalogue.ts';

/** Pictures change only with a new version of the server; web pages of other origins may show them too. */
const OPEN_FOR_A_DAY = { 'access-control-allow-origin': '*', 'cache-control': 'public, max-age=86400' };

export const content: Area = {
  operations: {
    'Query.howVorlaWorks': { access: 'session', resolve: (_, context) => tutorials(context) },
  },

  routes(app, { publicUrl }) {
    for (const folder of ['bucket', 'drawings'])
      app.register(fastifyStatic, {
        root: join(import.meta.dirname, folder),
        prefix: `/${folder}/`,
        decorateReply: false,
        cacheControl: false,
        setHeaders: (reply) => {
          for (const [name, value] of Object.entries(OPEN_FOR_A_DAY)) reply.setHeader(name, value);
        },
      });

    app.get<{ Params: { page: string } }>('/articles/:page', (request, reply) => {
      const page = articlePage(request.params.page, publicUrl());
      if (!page) return reply.callNotFound();
      return reply.type('text/html; charset=utf-8').headers(OPEN_FOR_A_DAY).send(page);
    });
  },
};
