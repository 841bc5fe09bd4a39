import type { FastifyInstance } from 'fastify';
import type { Services } from '../../context.ts';
import { refuse } from '../../errors.ts';
import { requireSessionOf } from '../../http/graphql.ts';
import { readWebPage } from './webPage.ts';

/**
 * `GET /links/preview?url=` tells what a link leads to. A browser does not let the app read other sites itself, and the
 * site learns nothing of the person. Only for people who are signed in: it must not fetch for strangers.
 */
export function previewRoute(app: FastifyInstance, services: Services) {
  app.get<{ Querystring: { url?: unknown } }>('/links/preview', async (request, reply) => {
    requireSessionOf(services, request);
    const { url } = request.query;
    const page = typeof url === 'string' ? await readWebPage(services.settings, url.trim()) : null;
    if (!page) throw refuse(400, 'badAddress');
    reply.header('cache-control', 'private, max-age=3600');
    const { text: _, ...preview } = page;
    return preview;
  });
}
