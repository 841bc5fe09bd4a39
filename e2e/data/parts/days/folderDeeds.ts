/*
 * Changes folders as a person would: a deed looks the folder up in the device's state, then calls
 * a screen's function or dispatches the change. Where the folder is not in that state, the deeds
 * that need it return false and send nothing. The tag deeds have two steps: they read the tags at
 * once and return a function that sends, so other changes can come in between.
 */
import { toPlain } from '@/core/immutable';
import { deleteCard, moveCard, updateCardTags } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import { favorites } from '@/data/quickStart/actions';
import type { Card } from '@/data/records';
import { SquarePlateTypes } from '@/data/tiles';
import type { Device } from './device';
import { type Deed, toggled } from './things';

const folderOn = ({ state }: Device, id: string) => toPlain(getCardById(state, id)) as Card | undefined;

/** Opens the tags of a folder, adds one or takes it away, and goes back. */
const tag =
  (title: string): Deed['act'] =>
  (device, id, isWanted: boolean) => {
    const opened = folderOn(device, id)?.tags;
    const others = opened?.filter((one) => one.title !== title);
    // The < is worked out before the ===, so this asks whether the tag is there and whether that
    // is already what is wanted. With Red and Blue on the folder, taking out Red leaves 1 of 2:
    // wanting Red returns false, not wanting it goes on with Blue alone.
    if (!opened || !others || others.length < opened.length === isWanted) return false;
    const tags = isWanted ? [...opened, { title }] : others;
    // Both lists come from the tags as opened, so another tag that arrives before this is called
    // is in neither.
    return () => device.dispatch(updateCardTags.fetch({ id, tags, knownTags: opened.map((one) => one.id) }));
  };

const to = ['folder'] as const;

export const FOLDER_DEEDS: Deed[] = [
  {
    name: 'makes a folder in',
    to: ['home'],
    makes: 'folder',
    act: (device, home, title: string) =>
      new Promise<void>((end) => {
        // The promise ends once leaveNewFolder is through, or at once in onFailed; without that
        // second end a failed deed would stay pending.
        const onMade = ({ createdCard: created }: { createdCard: Card }) =>
          void device.screens.leaveNewFolder({ created, isTitled: true }).then(end);
        device.screens.makeFolder({ home, title }, { onMade, rename: () => {}, onFailed: () => end() });
      }),
  },
  {
    name: 'renames the folder',
    to,
    field: 'title',
    act(device, id, title: string) {
      const card = folderOn(device, id);
      return card ? device.screens.renameFolder({ card, title, editTitle: () => false }) : false;
    },
  },
  { name: 'tags with "Red", or no more, the folder', to, ...toggled('tags:Red'), act: tag('Red') },
  { name: 'tags with "Blue", or no more, the folder', to, ...toggled('tags:Blue'), act: tag('Blue') },
  {
    name: 'makes a favourite, or no more, of the folder',
    to,
    ...toggled('favourite'),
    act(device, id, isWanted: boolean) {
      const card = folderOn(device, id);
      if (!card) return false;
      // The folder's own home, which need not be the one in view on the device.
      const homeId = card.home as string;
      const item = { ...card, type: SquarePlateTypes.CARD };
      return device.dispatch(isWanted ? favorites.add({ item, homeId }) : favorites.remove({ id, homeId }));
    },
  },
  {
    name: 'moves to the other home the folder',
    to,
    field: 'place',
    value: (_, __, other) => other('home'),
    act(device, cardId, newHomeId: string) {
      // Read at the time of the deed, as an earlier move may have changed it.
      const oldHomeId = folderOn(device, cardId)?.home;
      return oldHomeId ? device.dispatch(moveCard.fetch({ cardId, oldHomeId, newHomeId })) : false;
    },
  },
  {
    name: 'deletes the folder',
    to,
    field: 'place',
    deletes: true,
    weight: 0.3,
    act(device, id) {
      const card = folderOn(device, id);
      return card
        ? device.dispatch(deleteCard.fetch({ id, title: card.title || undefined, home: card.home }))
        : false;
    },
  },
];
