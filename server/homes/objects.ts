/*
 * Tells how the fields of a home and of an article are answered from their rows. Plain facts come
 * out of the row itself, while relations are SQL that takes the ids of many homes as one JSON
 * array through `json_each`. The list of section names is shared with the code that saves facts,
 * so a name added there becomes both readable and writable.
 */
import { languageOf } from '../accounts/objects.ts';
import type { HomeRow } from '../db/rows.ts';
import type { Types } from '../operations.ts';
import { belonging, groupBy, ids, json, reference, related } from '../related.ts';

/** The facts of a home, kept together in the column `sections`. */
export const SECTIONS = [
  'settings',
  'basicInfo',
  'property',
  'buildingSocietyInfo',
  'roomsAndFloors',
  'construction',
  'electricity',
  'heatingAndCooling',
  'waterAndSewer',
  'securityAndInsurance',
  'mortgage',
] as const;

export const types: Types = {
  FeedArticle: {
    hidden: () => false,
    // Both times are `orderDate`, so an article never looks changed since it was made.
    createdAt: (article) => article.orderDate,
    updatedAt: (article) => article.orderDate,
  },
  Home: {
    ...Object.fromEntries(SECTIONS.map((name) => [name, (home) => json(home, 'sections')[name] ?? {}])),
    // Stands in the same column but outside `SECTIONS`, because it is a list: a home without one
    // answers [] where a section answers {}, and saving treats it by rules of its own.
    valuation: (home) => json(home, 'sections').valuation ?? [],
    type: (home) => json(home, 'type'),
    /** Told only while mail arrives there. It may have been made when there was another domain, or none. */
    email: ({ email }: HomeRow, _, { settings }) =>
      settings.mailInPort ? `${email.split('@')[0]}@${settings.mailInDomain.toLowerCase()}` : null,
    language: languageOf,
    owner: reference('users', 'owner_id'),
    image: reference('files', 'image_id'),
    images: belonging(
      'gallery',
      `SELECT files.*, home_images.home_id AS gallery, home_images.position AS order_in_home
       FROM home_images JOIN files ON files.id = file_id
       WHERE home_images.home_id IN (SELECT value FROM json_each(?)) ORDER BY home_images.position`,
    ),
    /** The shortcuts of the person who asks. */
    tags: related<HomeRow, object[]>(
      (homes, { db, userId }) =>
        groupBy(
          db.all<{ home_id: string }>(
            `SELECT cards.*, shortcuts.position AS "order" FROM shortcuts JOIN cards ON cards.id = card_id
             WHERE shortcuts.home_id IN (SELECT value FROM json_each(?)) AND user_id = ? ORDER BY shortcuts.position`,
            ids(homes),
            userId,
          ),
          'home_id',
        ),
      [],
    ),
    users: belonging(
      'home_id',
      `SELECT users.*, home_id FROM home_members JOIN users ON users.id = user_id
       WHERE home_id IN (SELECT value FROM json_each(?)) ORDER BY joined_at`,
    ),
    cards: belonging(
      'home_id',
      'SELECT * FROM cards WHERE home_id IN (SELECT value FROM json_each(?)) ORDER BY home_id, sort_key, row',
    ),
  },
};
