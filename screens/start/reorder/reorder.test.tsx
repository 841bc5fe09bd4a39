/*
 * Drives the reorder screen as a person would, by moving items, flipping switches and confirming,
 * and then compares the payloads that reach the store. Each test starts with open, which renders
 * the screen and returns a confirm function that yields those payloads. The last group also plays
 * the server's part by dispatching the success or the failure of a folder's creation.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Switch } from 'react-native';
import * as alerts from '@/core/alerts/alerts';
import type { ReorderItemType } from '@/core/constants/lists';
import { NavigationService } from '@/core/navigation/NavigationService';
import { getState, getStore } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { createCard, toggleAllFoldersTab } from '@/data/cards/actions';
import { showAllFoldersTab } from '@/data/cards/selectors';
import { updateHomeTags } from '@/data/homes/actions';
import { press, renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { ReorderScreen } from './ReorderScreen';

/**
 * Items are moved through their accessibility action, which needs no simulated drag.
 */
const moveDown = { nativeEvent: { actionName: 'moveDown' } };
const move = (name: string) =>
  fireEvent(screen.getByLabelText(`Move ${name}`), 'accessibilityAction', moveDown);

const flip = (label: string, value: boolean) => fireEvent(screen.getByLabelText(label), 'valueChange', value);

/**
 * When knownIds is left out, the expected payloads still carry the ids of the data as the known
 * ones.
 */
function open(type: ReorderItemType, data: object[], knownIds?: string[]) {
  const goBack = jest.fn();
  const params = { type, data, knownIds, homeId: 'h', headerTitle: 'Arrange' } as never;
  const { store } = renderScreen(<ReorderScreen {...screenProps<'Reorder'>({ goBack }, params)} />);
  // The spy is set after rendering, so what the screen dispatches while it mounts is not among the
  // payloads.
  const dispatch = jest.spyOn(store, 'dispatch');
  return {
    store,
    async confirm() {
      // The async act lets promise steps that follow the press finish, which homeShortcuts needs
      // before it dispatches.
      await act(async () => press('Confirm'));
      expect(goBack).toHaveBeenCalledTimes(1);
      return dispatch.mock.calls.map(([{ payload }]) => payload);
    },
  };
}

const named = (...titles: string[]) => titles.map((title) => ({ id: title, title }));
/**
 * Six actions are one more than the five default places, so a move across that border can be seen.
 */
const quickActions = ['a', 'b', 'c', 'd', 'e', 'f'].map((id) => ({ id, title: { en: id, sv: id } }));

// Each row holds the type, the data, the item to move down once, and the one payload expected. In
// quickActions 'e' goes from index 4 to 5, so 'f' becomes a default and 'e' stops being one. In
// favorites the pending item has no tile: Note and Card swap around it while it stays at index 1.
test.each<[ReorderItemType, object[], string, object]>([
  ['homes', named('a', 'b'), 'a', { homeIds: ['b', 'a'] }],
  ['blocks', named('recent', 'whatsNew'), 'recent', { homeId: 'h', items: { whatsNew: 1, recent: 2 } }],
  [
    'taskLists',
    named('a', 'b'),
    'a',
    {
      homeId: 'h',
      items: [
        { id: 'b', title: 'b', order: 1 },
        { id: 'a', title: 'a', order: 2 },
      ],
    },
  ],
  [
    'homeShortcuts',
    named('a', 'b'),
    'a',
    {
      id: 'h',
      knownTags: ['a', 'b'],
      tags: [
        { id: 'b', title: 'b', order: 1 },
        { id: 'a', title: 'a', order: 2 },
      ],
    },
  ],
  [
    'quickActions',
    quickActions,
    'e',
    {
      homeId: 'h',
      items: [
        ...[0, 1, 2, 3, 5].map((at) => ({ ...quickActions[at], default: true })),
        { ...quickActions[4], default: false },
      ],
    },
  ],
  [
    'favorites',
    [
      { id: 'n', type: 'note', title: 'Note' },
      { id: 'p', type: 'pending' },
      { id: 'c', type: 'card', title: 'Card' },
    ],
    'Note',
    {
      homeId: 'h',
      items: [
        { id: 'c', type: 'card', title: 'Card' },
        { id: 'p', type: 'pending' },
        { id: 'n', type: 'note', title: 'Note' },
      ],
    },
  ],
])('%s are confirmed in their new order', async (type, data, moved, payload) => {
  const { confirm } = open(type, data);
  move(moved);
  expect(await confirm()).toEqual([payload]);
});

// Nothing is moved here. The capture page is dropped, 'a' is left without a number as the cover,
// and 'b' and 'c' get 0 and 1 in place of the old 7. The known ids still include the capture page.
test("a home's first picture becomes its cover, and the page that adds more is none", async () => {
  const pictures = ['a', 'b', 'c', 'capture'].map((id) => ({
    id,
    type: 'homeImage',
    primary: id === 'a',
    orderInHome: 7,
  }));
  const { confirm } = open('homeImages', pictures);
  const items = [{ id: 'a' }, { id: 'b', orderInHome: 0 }, { id: 'c', orderInHome: 1 }];
  expect(await confirm()).toEqual([{ homeId: 'h', items, knownImageIds: ['a', 'b', 'c', 'capture'] }]);
});

test('a kind of file is switched off and keeps its place', async () => {
  const { confirm } = open('shortcuts', [{ title: 'pdf' }, { title: 'note', count: 0 }]);
  // The switches come in the order of the data. An item without a count starts switched on, and
  // one with a count of 0 starts off.
  const [documents, notes] = screen.UNSAFE_getAllByType(Switch);
  expect([documents?.props.value, notes?.props.value]).toEqual([true, false]);
  flip('Documents', false);
  expect(await confirm()).toEqual([
    {
      homeId: 'h',
      items: [
        { title: 'pdf', active: false },
        { title: 'note', count: 0 },
      ],
    },
  ]);
});

describe('a shortcut that was typed', () => {
  // Confirms a shortcut without an id and stops halfway: the first payload is the request for a
  // new folder, and its requestId lets tell answer exactly that request.
  async function confirmTyped() {
    const { store, confirm } = open('homeShortcuts', [{ id: null, title: 'Vault' }], ['bath']);
    // Only the last position of the switch counts, so the choice to be kept is off.
    flip('All', true);
    flip('All', false);
    const [{ requestId }] = await confirm();
    return { requestId, tell: (...actions: AppAction[]) => act(async () => actions.forEach(store.dispatch)) };
  }

  test('becomes a folder first, and the tab of all folders stays as it was set', async () => {
    const { requestId, tell } = await confirmTyped();
    const createdCard = { id: 'new', title: 'Vault' };
    // Both actions go out in one synchronous pass, so the tab is already on when saveHomeTags
    // resumes, compares it with the choice and switches it off again.
    await tell(
      createCard.success({ createdCard, requestId }),
      toggleAllFoldersTab({ homeId: 'h', visible: true }),
    );
    const tags = [{ id: 'new', title: 'Vault', order: 1 }];
    expect(getStore().dispatch).toHaveBeenCalledWith(
      updateHomeTags.fetch({ id: 'h', tags, knownTags: ['bath'] }),
    );
    expect(showAllFoldersTab(getState(), 'h')).toBe(false);
  });

  test('is offered again when no folder was made for it', async () => {
    const alert = jest.spyOn(alerts, 'showFormNotSavedAlert').mockImplementation();
    const navigate = jest.spyOn(NavigationService, 'dispatch').mockImplementation();
    const { requestId, tell } = await confirmTyped();
    // The failure rejects the whole save, so the alert is shown and no tags are sent.
    await tell(createCard.error({ error: new Error('offline'), requestId }));
    // The second argument of the alert is openAgain. Calling it must open the screen with the
    // shortcut still lacking an id and with the first known ids.
    alert.mock.lastCall?.[1]();
    const data = [{ id: null, title: 'Vault' }];
    expect(navigate.mock.lastCall?.[0]).toMatchObject({
      payload: { name: 'Reorder', params: { data, knownIds: ['bath'] } },
    });
  });
});
