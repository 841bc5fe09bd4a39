/*
 * Joins the operations of the parts, the readers of the types and the jobs of the deletion into
 * one area, which `buildGraph` takes in, and adds a route that tells the app what is set up.
 */
import type { Area } from '../operations.ts';
import { homeDeletion } from './deleting.ts';
import { types } from './objects.ts';
import { facts } from './parts/facts.ts';
import { feed } from './parts/feed.ts';
import { gallery } from './parts/gallery.ts';
import { membership } from './parts/membership.ts';
import { shortcuts } from './parts/shortcuts.ts';

export const homes: Area = {
  operations: { ...membership, ...facts, ...shortcuts, ...gallery, ...feed },
  types,
  jobs: homeDeletion.jobs,

  // Of each key just its presence goes out: a set `mapsKey` gives 'true', an unset one 'false'.
  // The answer is made once, when the routes are added.
  routes(app, { settings }) {
    /** What the app reads at every start, signed in or not. The values are texts. */
    const config = {
      home_settings_on_start: String(settings.homeSettingsOnStart),
      maps: String(Boolean(settings.mapsKey)),
      questions: String(Boolean(settings.completionKey)),
      mail: String(Boolean(settings.smtpUrl)),
      push: String(Boolean(settings.pushServiceAccount)),
    };
    // A browser may keep the answer but must ask again before it uses it, so a restart with other
    // settings is noticed.
    app.get('/remote-config.json', (_, reply) => reply.header('cache-control', 'no-cache').send(config));
  },
};
