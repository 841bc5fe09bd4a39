/*
 * Joins the deeds on folders, items, tasks and the home with looks that just bring a page into
 * view, as one list.
 */
import { FOLDER_DEEDS } from './folderDeeds';
import { HOME_DEEDS } from './homeDeeds';
import { ITEM_DEEDS } from './itemDeeds';
import { TASK_DEEDS } from './taskDeeds';
import type { Deed } from './things';

/** Everywhere, as it changes nothing, and yet fetches. */
const LOOKS: Deed[] = [
  { name: 'opens the folder', to: ['folder'], act: (device, id) => void device.opensFolder(id) },
  ...(['Start', 'Folders', 'Files', 'Tasks', 'Timeline'] as const).map(
    (tab): Deed => ({
      name: `comes to the tab ${tab} of`,
      to: ['home'],
      weight: 0.5,
      // With void the deed returns undefined, so its caller gets no promise to wait for.
      act: (device) => void device.tabs[tab](),
    }),
  ),
];

export const DEEDS = [...FOLDER_DEEDS, ...ITEM_DEEDS, ...TASK_DEEDS, ...HOME_DEEDS, ...LOOKS];
