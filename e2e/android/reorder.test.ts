/*
 * Sorts two lists on the same kind of screen: the homes, opened through the menu, and the
 * shortcuts of one home, opened by a route. Both are confirmed and then read from the server. The
 * second part counts on the order that the first has left.
 */
import { makeHome } from '../seed';
import { eventually, fire, HOME, press, see, startSignedIn, type } from './phone';

/**
 * The accessibility action moves an entry down one place, so no dragging has to be played.
 */
const moveDown = { nativeEvent: { actionName: 'moveDown' } };

test('homes are put in another order, and the shortcuts of a home are sorted, added to and kept', async () => {
  const { server, anna, home } = await startSignedIn({
    seed: ({ server, anna }) => makeHome(server, anna, 'Cabin'),
  });
  const homes = async (): Promise<{ title: string; tags: { title: string }[] }[]> =>
    (await server.ask('{ homes { title tags { title } } }', {}, anna.token)).homes;

  await press(HOME);
  await press('Reorder homes');
  // The home comes before Cabin at first, so one step down makes it the second.
  await fire(await see(`Move ${HOME}`), 'accessibilityAction', moveDown);
  await press('Confirm');
  await eventually(async () => expect(await homes()).toMatchObject([{ title: 'Cabin' }, { title: HOME }]));

  // The Folders tab opens it for its shortcuts.
  const { NavigationService } = require('@/core/navigation/NavigationService');
  const { RouteActions } = require('@/core/navigation/RouteActions');
  // Their ids are null, and yet they have to be stored as tags of the home in the end.
  const data = [
    { id: null, title: 'Room' },
    { id: null, title: 'Item' },
  ];
  NavigationService.dispatch(
    RouteActions.push('Reorder', { type: 'homeShortcuts', homeId: home, headerTitle: 'Arrange', data }),
  );
  await see('Arrange', { role: 'heading' });
  await press('Add or remove');
  await type('Search or create tag', 'Vault', { submit: true });
  await press('Done');
  await fire(await see('Move Rooms'), 'accessibilityAction', moveDown);
  await press('Confirm');
  // The home is at index 1 since the first part. Room, Item and Vault have become Item, Room and
  // Vault by one step down of Room.
  await eventually(async () =>
    expect((await homes())[1]?.tags).toEqual([{ title: 'Item' }, { title: 'Room' }, { title: 'Vault' }]),
  );
});
