/*
 * Stores what the app reports about its use, and resolves the related fields of a stored event.
 */
import { newId } from '../db/ids.ts';
import { refuse } from '../errors.ts';
import type { Operations, Types } from '../operations.ts';
import { json, reference } from '../related.ts';

interface UsageEvent {
  type?: string | null;
  objecttype?: string | null;
  home?: string | null;
  object?: unknown;
}

export const eventTypes: Types = {
  Event: {
    user: reference('users', 'user_id'),
    home: reference('homes', 'home_id'),
    // Stored as JSON text by `createEvent`, and parsed again here.
    object: (event) => json(event, 'object'),
    admin: () => false, // nobody acts in somebody else's name here
  },
};

export const eventOperations: Operations = {
  'Mutation.createEvent': {
    access: { home: 'home' },
    resolve({ type, objecttype, home, object }: UsageEvent, { db, now, userId }) {
      if (!type) throw refuse(400, 'badRequest');
      // The keys are the column names, since the same object is inserted and then returned to the
      // `Event` resolvers, which look for `user_id` and `home_id`. An empty home is stored as
      // null.
      const event = {
        id: newId(),
        user_id: userId,
        home_id: home || null,
        type,
        object_type: objecttype,
        object: JSON.stringify(object),
        created_at: now().toISOString(),
      };
      db.insert('events', event);
      return event;
    },
  },
};
