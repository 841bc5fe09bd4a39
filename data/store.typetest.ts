import type { RootState } from '@/core/store/types';
import type { ImmutablePion } from './records';

/** Never run: the compiler checks that each slip below is refused, and that the right forms have their types. */
export function slips(state: RootState, pion: ImmutablePion, note: ImmutablePion<'note'>) {
  // @ts-expect-error: a slice is a map, and has no such field
  state.get('cards').nothing.here;
  // @ts-expect-error: no such slice
  state.get('card');
  // @ts-expect-error: no such step in the path
  state.getIn(['cards', 'data', 'folders']);
  // @ts-expect-error: no such field
  pion.get('titel');
  // @ts-expect-error: a title is a text
  pion.set('title', 5);
  // @ts-expect-error: only a receipt's payload has a vendor
  note.getIn(['payload', 'vendor']);

  state.getIn(['cards', 'data', 'cards', 'byId', 'id', 'title']) satisfies string | null | undefined;
  note.getIn(['payload', 'content']) satisfies string | null | undefined;
}
