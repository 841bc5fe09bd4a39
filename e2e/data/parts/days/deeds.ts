import { toPlain } from '@/core/immutable';
import { getCardByIdJs } from '@/data/cards/selectors';
import { updateHome } from '@/data/homes/actions';
import type { Pion } from '@/data/records';
import { taskRow } from '@/data/tasks/actions';
import { readNoteRows } from '@/pions/richText/noteRows';
import { findPion } from '@/screens/pion-screens/useStoredPion';
import type { Device } from './device';

export type Thing = {
  id: string;
  kind: 'home' | 'folder' | 'note' | 'product' | 'list' | 'task';
  /** Its first title, by which the steps name it. */
  name: string;
  /** What each field must say in the end, and whose value that is. */
  wanted: Record<string, { value: unknown; by: Device }>;
};

export type Deed = {
  name: string;
  to: Thing['kind'];
  /** As `sight.ts` names it. One device alone changes it, so its last value is known. */
  field: string;
  /** `word` is in no other value of the day. */
  value?: (word: string, thing: Thing) => unknown;
  /** As the screen does it. False when the device does not show the thing. */
  act: (device: Device, thing: Thing, value: never) => unknown;
};

const stored = (device: Device, { id }: Thing) => {
  const pion = findPion(device.state, id);
  return pion && { pion, plain: toPlain(pion) as Pion };
};

/** What the note's screen does when it is opened, typed in and left. */
function writeNote(device: Device, thing: Thing, content: string) {
  const note = stored(device, thing)?.plain;
  if (!note) return false;
  const { title = '', files } = note;
  const saving = device.screens.NoteSaving.open(note.id, { cardId: note.card }, note);
  saving.begin({ title, richContent: readNoteRows(note) });
  const text = {
    title,
    content,
    richContent: readNoteRows({ content }),
    files: files?.map(({ id }) => id) ?? [],
  };
  return saving.close(text, { cardId: note.card, homeId: device.homeId });
}

/** What its row in the folder does when the title is left. */
function renameItem(device: Device, thing: Thing, title: string) {
  const item = stored(device, thing);
  return item ? device.screens.savePion(item.pion, { title, payload: { title } }) : false;
}

export const DEEDS: Deed[] = [
  {
    name: 'renames the folder',
    to: 'folder',
    field: 'title',
    act(device, { id }, title: string) {
      const folder = getCardByIdJs(device.state, id);
      return folder ? device.screens.renameFolder({ card: folder, title, editTitle: () => false }) : false;
    },
  },
  { name: 'renames the note', to: 'note', field: 'title', act: renameItem },
  { name: 'renames the product', to: 'product', field: 'title', act: renameItem },
  { name: 'writes in the note', to: 'note', field: 'text', act: writeNote },
  {
    name: 'renames the task',
    to: 'task',
    field: 'title',
    act(device, { id }, title: string) {
      const task = device.screens.findStoredTask(id);
      return task ? device.dispatch(taskRow.update({ task, payload: { title } })) : false;
    },
  },
  {
    name: 'ticks or unticks the task',
    to: 'task',
    field: 'done',
    value: (_, { wanted }) => !wanted.done?.value || undefined,
    act(device, { id }) {
      const task = device.screens.findStoredTask(id);
      return task ? device.dispatch(taskRow.update({ task, payload: { done: !task.done } })) : false;
    },
  },
  {
    name: 'describes the task',
    to: 'task',
    field: 'description',
    act: (device, { id }, description: string) =>
      device.screens.findStoredTask(id) ? device.screens.saveTask(id, device.homeId, { description }) : false,
  },
  {
    name: 'types the apartment number of',
    to: 'home',
    field: 'apartmentNumber',
    act: (device, { id }, apartmentNumber: string) =>
      device.dispatch(updateHome.fetch({ id, apartmentNumber })),
  },
  {
    name: 'types the municipality of',
    to: 'home',
    field: 'municipality',
    act: (device, { id }, municipality: string) => device.dispatch(updateHome.fetch({ id, municipality })),
  },
];
