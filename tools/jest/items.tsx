import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { toImmutable } from '@/core/immutable';
import type { AppAction, RootState } from '@/core/store/types';
import type { Card, Pion } from '@/data/records';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { press, redrawScreen, renderScreen } from './popups';

const KITCHEN = toImmutable<Card>({ id: 'c', title: 'Kitchen', home: 'h' });

/** Draws an item as a folder does. `sent` gives what was dispatched since, by the type of such an action. */
export function showItem(
  Kind: ComponentType<PionKindProps>,
  fields: Partial<Pion> & Pick<Pion, 'type'>,
  { state, ...list }: Partial<PionKindProps> & { state?: RootState } = {},
) {
  const item = (changes?: Partial<Pion>) => (
    <Kind
      pion={toImmutable<Pion>({
        id: 'p',
        title: 'Oven',
        card: 'c',
        home: 'h',
        read: true,
        ...fields,
        ...changes,
      })}
      card={KITCHEN}
      {...list}
    />
  );
  const { store } = renderScreen(item(), state);
  const dispatch = jest.spyOn(store, 'dispatch');
  return {
    store,
    /** Draws it again as the store has it now. */
    change: (changes: Partial<Pion>) => redrawScreen(item(changes)),
    sent: ({ type }: AppAction) =>
      dispatch.mock.calls.flatMap(([action]) => (action.type === type ? [action.payload] : [])),
  };
}

export function choose(label: string) {
  press('Menu');
  press(new RegExp(`^${label}`));
}

/** Types into a field that is open, and leaves it. */
export function fill(label: string, text: string) {
  fireEvent.changeText(screen.getByLabelText(label), text);
  fireEvent(screen.getByLabelText(label), 'blur');
}
