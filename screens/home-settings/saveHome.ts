import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { outcomeOf } from '@/core/request/outcome';
import { updateHome } from '@/data/homes/actions';
import { UPDATE_HOME } from '@/data/homes/actionTypes';
import type { Home } from '@/data/records';

/** Names what was changed: "municipality", "mortgage interestRate". */
function factIn(changes: Partial<Home>) {
  const [name, value] = Object.entries(changes)[0] ?? [];
  const section = Array.isArray(value) ? value[0] : value;
  return section && typeof section === 'object' ? `${name} ${Object.keys(section)}` : name;
}

/** Saves facts of a home. What fails is offered again, also when the page has closed. */
export function saveHome(id: string, changes: Partial<Home>) {
  return saveWithRetry(`${factIn(changes)} of ${id}`, (key) =>
    outcomeOf(updateHome.fetch({ id, ...changes }, key), UPDATE_HOME),
  );
}
