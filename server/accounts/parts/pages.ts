/*
 * Puts the page behind a mailed link on one address, for reading it and for sending its form. Each
 * request gets its own Visit, with a context and the secret from the path. GET goes to show; POST
 * goes to submit, and a refusal thrown there leads back to show with its message.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Context, Services } from '../../context.ts';
import { Refusal } from '../../errors.ts';
import { createContext } from '../../http/graphql.ts';
import { type Form, formRoutes, html } from '../../http/page.ts';
import type { Language } from '../../messages.ts';
import { TEXTS } from './texts.ts';

/** A visit to the page behind a mailed link. */
export interface Visit {
  context: Context;
  reply: FastifyReply;
  secret: string;
}

export interface LinkPage {
  /** `problem`: why the form was refused. */
  show(visit: Visit, problem?: string): FastifyReply;
  /** When it refuses, the page is shown again with the reason. */
  submit(visit: Visit, form: Form): Promise<FastifyReply>;
}

type Route = { Params: { secret: string }; Body: Form | undefined };

export function addLinkPage(app: FastifyInstance, services: Services, path: string, page: LinkPage) {
  const visitOf = (request: FastifyRequest<Route>, reply: FastifyReply): Visit => ({
    context: createContext(services, request, reply),
    reply,
    secret: request.params.secret,
  });

  formRoutes(app, (pages) => {
    pages.get<Route>(`${path}/:secret`, (request, reply) => page.show(visitOf(request, reply)));
    pages.post<Route>(`${path}/:secret`, async (request, reply) => {
      const visit = visitOf(request, reply);
      try {
        // The await keeps a rejected submit inside this try; a bare return would let it past the
        // catch. A post without a body counts as an empty form.
        return await page.submit(visit, request.body ?? {});
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        // Set before show, which sends the reply. The page may still choose another status, as
        // invitationPage does with 404.
        reply.code(error.status);
        return page.show(visit, error.toBody(visit.context.language).message);
      }
    });
  });
}

export const problemLine = (problem: string | undefined) =>
  problem && html`<p class="error" role="alert">${problem}</p>`;

/** Tells a password manager whose password this is. */
export const accountField = (email: string) => html`<input hidden autocomplete="username" value="${email}">`;

export const appButton = (language: Language) =>
  html`<a class="button" href="/">${TEXTS[language].openApp}</a>`;
