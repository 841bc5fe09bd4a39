import type { FastifyReply } from 'fastify';
import { countDailyUse } from '../dailyLimits.ts';
import { hash } from '../db/ids.ts';
import { refuse } from '../errors.ts';
import { isPublic } from '../fetchSafely.ts';
import { languageOf, OpenCalls, requireSessionOf, sessionOf } from '../http/graphql.ts';
import { log } from '../log.ts';
import type { Area } from '../operations.ts';
import { completionStandIn } from '../standins/completion.ts';
import { mapsStandIn } from '../standins/maps.ts';
import { asCompletion, chatWith, ENGINES } from './completion.ts';
import { holderOfMapsPass, newMapsPass } from './mapsPass.ts';

/** What may be asked of the maps service, and with which parameters. The key is added here. */
const MAPS = new Map([
  ['place/autocomplete/json', ['input', 'radius', 'types']],
  ['geocode/json', ['address', 'latlng']],
  ['streetview/metadata', ['size', 'location']],
  ['streetview', ['size', 'location']],
  ['staticmap', ['zoom', 'size', 'center', 'maptype', 'markers']],
]);

/**
 * Compared with `length`, so in UTF-16 units: 4000 pass, 4001 are refused. The waits below are in
 * milliseconds.
 */
const LONGEST_PROMPT = 4000;
const SHORT_WAIT = 10_000;
const LONG_WAIT = 25_000;

/** Addresses are searched at every letter typed. */
const MAP_CALLS_PER_MINUTE = 300;

/** Only the name of the error: its message can quote the address, and the key in it. */
const noteSilence = (service: string, error: unknown) =>
  log.warn('An outside service did not answer.', { service, error: (error as Error).name });

/** Hands on status, type and content, and nothing else of what the service said. */
async function passOn(reply: FastifyReply, service: string, asked: Promise<Response>) {
  // The promise is awaited in here, so a failed connection, a timeout and a body that breaks off
  // all end as 502. A refusal by the service is no error: its 403 goes on as 403.
  try {
    const answer = await asked;
    // Read to the end before the reply is touched, so that a break halfway can still become a 502.
    const content = Buffer.from(await answer.arrayBuffer());
    reply.code(answer.status).type(answer.headers.get('content-type') ?? 'application/octet-stream');
    const cache = answer.headers.get('cache-control');
    if (cache) reply.header('cache-control', cache);
    return reply.send(content);
  } catch (error) {
    noteSilence(service, error);
    return reply.code(502).send({ status: 'UNAVAILABLE' });
  }
}

export const outside: Area = {
  operations: {},

  routes(app, services) {
    const { settings } = services;
    const openCalls = new OpenCalls(MAP_CALLS_PER_MINUTE);

    app.post('/outside/maps/pass', async (request) =>
      newMapsPass(services, requireSessionOf(services, request).id),
    );

    app.get<{ Params: { '*': string }; Querystring: Record<string, string | string[]> }>(
      '/outside/maps/api/*',
      (request, reply) => {
        const path = request.params['*'];
        // The path must equal a key of the map. That is why it can go into the address below as it
        // is.
        const allowed = MAPS.get(path);
        if (!allowed) throw refuse(404, 'gone');
        openCalls.count(request.ip);
        const query = new URLSearchParams();
        // A parameter given twice arrives as an array and is left out. The caller's own `key` is
        // in no list, so it is not handed on either.
        for (const name of allowed) {
          const value = request.query[name];
          if (typeof value === 'string') query.set(name, value);
        }
        if (!settings.mapsKey) return passOn(reply, 'maps', mapsStandIn(path, query));
        // A signed-in call is known by its session. An image element sends no token, so there the
        // pass in `key` names the person.
        const userId = sessionOf(services, request)?.userId ?? holderOfMapsPass(services, request.query.key);
        if (!userId) throw refuse(403, 'notYours'); // not 401: a pass that has run out must sign nobody out
        // Counted before the call, so one that fails has been spent too.
        countDailyUse(services, 'mapCalls', userId);
        query.set('key', settings.mapsKey);
        return passOn(reply, 'maps', ask(`${settings.mapsUrl}/maps/api/${path}?${query}`, SHORT_WAIT));
      },
    );

    /** Only the country is told. A service that takes an address gets that of the caller, not of this server. */
    app.get('/outside/location/json', async (request) => {
      openCalls.count(request.ip);
      if (!settings.ipLocationUrl) return { countryCode: languageOf(request) === 'sv' ? 'SE' : 'GB' };
      // An IPv4 caller can appear in IPv6 form: `::ffff:a.b.c.d` becomes `a.b.c.d`.
      const caller = request.ip.replace(/^::ffff:/, '');
      const address = isPublic(caller) ? caller : '';
      try {
        const answer = await ask(settings.ipLocationUrl.replace('{ip}', address), SHORT_WAIT);
        const { countryCode = null } = (await answer.json()) as { countryCode?: string };
        return { countryCode };
      } catch (error) {
        noteSilence('location', error);
        // Unlike the other relays this answers 200 when the service is silent, with null for an
        // unknown country.
        return { countryCode: null };
      }
    });

    app.post<{ Params: { engine: string }; Body: { prompt?: unknown } | undefined }>(
      '/outside/completion/v1/engines/:engine/completions',
      (request, reply) => {
        const session = requireSessionOf(services, request);
        const engine = ENGINES.get(request.params.engine);
        if (!engine) throw refuse(404, 'gone');
        const prompt = request.body?.prompt;
        if (typeof prompt !== 'string' || !prompt) throw refuse(400, 'badRequest');
        if (prompt.length > LONGEST_PROMPT) throw refuse(400, 'tooLarge');
        if (!settings.completionKey)
          return passOn(
            reply,
            'completion',
            completionStandIn(request.params.engine, prompt, languageOf(request)),
          );
        countDailyUse(services, 'completionCalls', session.userId);
        const asked = ask(`${settings.completionUrl}/v1/chat/completions`, LONG_WAIT, {
          method: 'POST',
          headers: {
            'content-type': 'application/json',
            authorization: `Bearer ${settings.completionKey}`,
          },
          // The service may tell people apart, not who they are.
          body: JSON.stringify({
            ...chatWith(engine, settings.completionModel, prompt),
            user: hash(session.userId),
          }),
        });
        return passOn(reply, 'completion', asCompletion(engine, asked));
      },
    );
  },
};

/**
 * The fixed options come last, so no caller can replace them. A redirect is an error and ends as
 * 502 instead of leading the call to another address. The time limit also covers reading the body.
 */
const ask = (address: string, wait: number, options?: RequestInit) =>
  fetch(address, { ...options, redirect: 'error', signal: AbortSignal.timeout(wait) });
