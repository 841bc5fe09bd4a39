/*
 * Draws the list of one folder over a real store, so that a test can follow how items are shown as
 * the state changes. `renderFolder` prepares the state and renders, and `Folder` then reads its
 * card from the store at each change. Rows get no layout event from the test renderer, so a test
 * that depends on one calls `layOutFirstRow` afterwards.
 */
import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useSelector } from 'react-redux';
import { PionList } from '@/cards/pions/PionList';
import { PionListComponent } from '@/cards/pions/parts/PionListComponent';
import { toImmutable } from '@/core/immutable';
import type { AppAction, RootState } from '@/core/store/types';
import { cache } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import type { Card, ImmutableCard, Pion } from '@/data/records';
import { renderScreen, wait } from './popups';
import { screenProps } from './screenProps';
import { stateAfter } from './state';

const ID = 'kitchen';

export const anItem = (title: string, order = 0, type = 'note') =>
  ({ id: title, title, order, type, card: ID, confirmed: true, payload: { title } }) as Pion;

/**
 * Made once for the module, so the `push` mock keeps its calls from one render to the next unless
 * mocks are cleared.
 */
const { navigation } = screenProps<'Card'>({ push: jest.fn() });

function Folder({ isNewCard }: { isNewCard: boolean }) {
  const stored = useSelector((state: RootState) => getCardById(state, ID));
  // Until the store has a card with this id, the list gets an empty one whose id is null.
  return (
    <PionList
      navigation={navigation as never}
      card={stored ?? (toImmutable({ id: null, home: 'home', pions: [] }) as unknown as ImmutableCard)}
      isNewCard={isNewCard}
      isLightMode
      renderHeader={() => <Text>Top</Text>}
      handleAddInformationPosition={() => {}}
      preventKeyboardDismiss={false}
    />
  );
}

/** The list of a folder named Kitchen, over the real reducers and without any epic. Without items it is being made. */
export function renderFolder(pions?: Pion[], ...happened: AppAction[]) {
  jest.useFakeTimers();
  const createdCard = { id: ID, home: 'home', title: 'Kitchen', pions } as Card;
  // An empty array still counts as a stored folder; only leaving `pions` out gives a new one, with
  // the reducers' own first state.
  const state = pions && stateAfter(cache.addCard({ createdCard }), ...happened);
  const { store } = renderScreen(<Folder isNewCard={!pions} />, state);
  wait(1000);
  return store;
}

/** Nothing is laid out here by itself. */
export function layOutFirstRow() {
  act(() => screen.UNSAFE_getAllByType(PionListComponent)[0]?.props.onLayoutPion());
  wait(1000);
}
