/*
 * Ties the search operations to their resolvers, each with the access it asks for, and hands on
 * the types and the job that enters moved texts. Reading is left to the imported functions; only
 * dismissing writes to the database here.
 */
import { productBrands } from '../content/catalogue.ts';
import { titleKey } from '../db/ids.ts';
import { required } from '../errors.ts';
import type { Area } from '../operations.ts';
import { indexMoved } from './moved.ts';
import { types } from './objects.ts';
import { search as find, type SearchQuery } from './parts/search.ts';
import { suggest } from './parts/suggestions.ts';

export const search: Area = {
  operations: {
    'Query.search': {
      access: { home: 'homeId' },
      resolve: (query: SearchQuery, context) =>
        find({ ...query, homeId: required(query.homeId, 'homeId') }, context),
    },

    'Query.suggestions': { access: { home: 'context.home' }, resolve: suggest },

    'Query.productBrands': {
      access: 'session',
      resolve: ({ query }: { query?: string | null }) => productBrands(query ?? ''),
    },

    'Mutation.dismissSuggestions': {
      access: { home: 'homeId' },
      resolve(
        { homeId, suggestions }: { homeId?: string | null; suggestions?: (string | null)[] | null },
        { db },
      ) {
        // One statement takes the whole list, a row for each value. Titles whose key is empty are
        // dropped first, and a row that is already there is passed over, so dismissing twice does
        // no harm.
        db.run(
          'INSERT OR IGNORE INTO dismissed_suggestions (home_id, suggestion) SELECT ?, value FROM json_each(?)',
          required(homeId, 'homeId'),
          (suggestions ?? []).map(titleKey).filter(Boolean),
        );
        return true;
      },
    },
  },
  types,
  jobs: { indexMoved },
};
