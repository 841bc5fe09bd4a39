import type { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { reuse, toImmutable, untyped } from '@/core/immutable';
import { CardsActionTypes as Cards } from '../cards/actionTypes';
import { CARDLESS_PIONS_CACHE } from '../information/actions';
import type { Card, ImmutablePion, Pion } from '../records';
import { PionsActionTypes as Types } from './actionTypes';

/**
 * What is new, the favourites and the activity show items from anywhere, and so hold copies of them. A copy follows
 * whatever brings its item as it is now, whoever has changed it.
 */

type Answered = Pion | ImmutablePion | null | undefined;

const inFolder = ({ id, title, pions }: Card): Pion[] =>
  (pions ?? []).map((pion) => ({ ...pion, cardInfo: { id, title } }));

// biome-ignore lint/suspicious/noExplicitAny: each names the payload of its own action
const ANSWERS: Record<string, (payload: any) => readonly Answered[]> = {
  [Types.PION.SUCCESS]: ({ pion }) => [pion],
  [Types.UPDATE_PION.SUCCESS]: ({ updatedPion }) => [updatedPion],
  [Types.CONVERT_PION.SUCCESS]: ({ convertedPion }) => [convertedPion],
  [Cards.CACHE.UPDATE_CARD_PION]: ({ updatedPion }) => [updatedPion],
  [CARDLESS_PIONS_CACHE.UPDATE_PION]: ({ pion }) => [pion],
  [Cards.CARD.SUCCESS]: ({ card }) => (card ? inFolder(card) : []),
};

/** Of its place in the list and of who made it, the copy knows more than an answer. So it does of its folder. */
const OWN = ['order', 'createdBy'];
const OWN_IN_PLACE = [...OWN, 'cardInfo'];

function follow(copy: ImmutablePion, answer: NonNullable<Answered>): ImmutablePion {
  const pion = untyped(toImmutable(answer as Pion));
  const isInPlace = (copy.get('card') ?? null) === (pion.get('card') ?? null);
  const next = isInPlace
    ? untyped(copy).merge(pion.deleteAll(OWN_IN_PLACE))
    : untyped(copy).delete('cardInfo').merge(pion.deleteAll(OWN));
  return reuse(copy, next as unknown as ImmutablePion);
}

const idOf = (pion: NonNullable<Answered>) => ('get' in pion ? pion.get('id') : pion.id);

/** Brings the copies in a list up to date. A list without any of the items stays the very same. */
export type Update = <Copy>(copies: List<Copy>) => List<Copy>;

const updateFrom = (answers: readonly Answered[]): Update => {
  const byId = new Map(answers.flatMap((answer) => (answer ? [[idOf(answer), answer] as const] : [])));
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
      (state, payload) => change(state, updateFrom(read(payload))),
    ]),
  );
