import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { outcomeOf } from '@/core/request/outcome';
import { updateHome } from '@/data/homes/actions';
import { UPDATE_HOME } from '@/data/homes/actionTypes';
import type { Home } from '@/data/records';

/** Saves facts of a home. What fails is offered again, also when the page has closed. */
export const saveHome = (id: string, changes: Partial<Home>) =>
  saveWithRetry(`facts of ${id}`, (key) => outcomeOf(updateHome.fetch({ id, ...changes }, key), UPDATE_HOME));
