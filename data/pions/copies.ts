import type { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { reuse, toImmutable, toPlain } from '@/core/immutable';
import { CardsActionTypes as Cards } from '../cards/actionTypes';
import { CARDLESS_PIONS_CACHE } from '../information/actions';
import type { Card, ImmutablePion, Pion } from '../records';
import { PionsActionTypes as Types } from './actionTypes';

/**
 * What is new, the favourites and the activity show items from anywhere, and so hold copies of them. A copy follows
 * whatever brings its item as it is now, whoever has changed it.
 */

const inFolder = ({ id, title, pions }: Card): Pion[] =>
  (pions ?? []).map((pion) => ({ ...pion, cardInfo: { id, title } }));

// biome-ignore lint/suspicious/noExplicitAny: each names the payload of its own action
const ANSWERS: Record<string, (payload: any) => readonly (Pion | ImmutablePion | null | undefined)[]> = {
  [Types.PION.SUCCESS]: ({ pion }) => [pion],
  [Types.UPDATE_PION.SUCCESS]: ({ updatedPion }) => [updatedPion],
  [Types.CONVERT_PION.SUCCESS]: ({ convertedPion }) => [convertedPion],
  [Cards.CACHE.UPDATE_CARD_PION]: ({ updatedPion }) => [updatedPion],
  [CARDLESS_PIONS_CACHE.UPDATE_PION]: ({ pion }) => [pion],
  [Cards.CARD.SUCCESS]: ({ card }) => (card ? inFolder(card) : []),
};

/** Of its place in the list and of who made it, the copy knows more than an answer. So it does of its folder. */
function follow(copy: ImmutablePion, answer: Pion): ImmutablePion {
  const pion = toImmutable(answer).delete('order').delete('createdBy');
  const isInPlace = (copy.get('card') ?? null) === (pion.get('card') ?? null);
  return reuse(copy, isInPlace ? copy.merge(pion.delete('cardInfo')) : copy.delete('cardInfo').merge(pion));
}

/** Brings the copies in a list up to date. A list without any of the items stays the very same. */
export type Update = <Copy>(copies: List<Copy>) => List<Copy>;

const updateFrom = (answers: readonly (Pion | null | undefined)[]): Update => {
  const byId = new Map(answers.map((answer) => [answer?.id, answer]));
  const latest = (copy: ImmutablePion) => {
    const answer = byId.get(copy.get('id'));
    return answer ? follow(copy, answer) : copy;
  };
  return (copies) => copies.map(latest as (copy: unknown) => never);
};

/** The rows of a reducer that keep its copies up to date. `change` applies the update to each list of them. */
export const followPions = <State>(change: (state: State, update: Update) => State): Handlers<State> =>
  Object.fromEntries(
    Object.entries(ANSWERS).map(([type, read]) => [
      type,
      (state, payload) => change(state, updateFrom(read(payload).map(toPlain))),
    ]),
  );
