import { showLeft } from '@/core/request/epics';
import { addToOutbox, callOf, knownFields } from '@/core/request/outbox';
import type { RequestOptions } from '@/core/request/request';
import { getState } from '@/core/store/storeRef';
import type { Home } from '../records';
import { type HomeEdit, type HomeProperties, homesCache } from './actions';
import { UpdateHome, UpdateHomeProperties } from './documents';
import { getHomeByIdJs } from './selectors';

type Edit = HomeEdit | HomeProperties;

/** What its fields may say before it. */
function known({ id, ...changes }: Edit) {
  const home: Partial<Home> = getHomeByIdJs(getState(), id) ?? {};
  const shown = Object.keys(changes).map((name) => [name, home[name as keyof Home] ?? null]);
  return knownFields(id, Object.fromEntries(shown));
}

/** With these options a change of facts outlasts the app, until the server has it. */
export const untilAnswered = (edit: Edit, key?: string): RequestOptions => ({
  headers: key ? { 'Idempotency-Key': key } : undefined,
  known: known(edit),
});

/** Has the next start save the answers about a new home, which is named by the key it is made with. Gives what ends that. */
export const keepAnswers = (answers: HomeProperties) =>
  addToOutbox({ ...callOf(UpdateHomeProperties, answers), known: known(answers) });

/** Facts that an ended app has left show again before the server has them. */
export const showLeftFacts = showLeft<HomeEdit>(UpdateHome, ({ valuation, ...facts }, state) => {
  const home = getHomeByIdJs(state, facts.id);
  if (!home) return null;
  const updatedHome = valuation
    ? { ...facts, valuation: [{ ...home.valuation?.at(-1), ...valuation[0] }] }
    : facts;
  return homesCache.updateHome({ updatedHome });
});
