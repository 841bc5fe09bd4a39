import { accounts } from './accounts/area.ts';
import { cards } from './cards/area.ts';
import { content } from './content/area.ts';
import { files } from './files/area.ts';
import { homes } from './homes/area.ts';
import { mailIn } from './mailIn/area.ts';
import type { Area } from './operations.ts';
import { outside } from './outside/area.ts';
import { pions } from './pions/area.ts';
import { recognition } from './recognition/area.ts';
import { search } from './search/area.ts';
import { start } from './start/area.ts';
import { tasks } from './tasks/area.ts';

/** The folders that make up the server. */
export const areas: readonly Area[] = [
  accounts,
  homes,
  cards,
  search,
  pions,
  files,
  recognition,
  mailIn,
  tasks,
  start,
  content,
  outside,
];
