/*
 * Puts together what pions add to the server: operations, object types, background jobs with their
 * lanes, and the preview route.
 */
import type { Area } from '../operations.ts';
import { PION_TYPES, types } from './objects.ts';
import { arranging } from './parts/arranging.ts';
import { visitLink } from './parts/links.ts';
import { previewRoute } from './parts/preview.ts';
import { reading } from './parts/reading.ts';
import { searches, searchForCard } from './parts/searches.ts';
import { uploading } from './parts/uploading.ts';
import { writing } from './parts/writing.ts';
import { giveUpReceiptPages, makeReceiptPages } from './receipts.ts';

/**
 * The operations are spread into one table, so if two parts had the same key, the later one would
 * win.
 */
export const pions: Area = {
  operations: { ...reading, ...writing, ...uploading, ...arranging, ...searches },
  types,
  rowTypes: { pions: ({ type }) => PION_TYPES[type] },
  jobs: {
    makeReceiptPages: { lane: 'documents', run: makeReceiptPages, giveUp: giveUpReceiptPages },
    visitLink: { lane: 'sites', run: visitLink },
    searchForCard,
  },
  routes: previewRoute,
};
