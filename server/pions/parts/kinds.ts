import { refuse } from '../../errors.ts';

/** What people keep. Tags, to-dos, tips and running searches are pions too, but the service's own. */
export const INFORMATION = [
  'pdf',
  'receipt',
  'photo',
  'youtube',
  'note',
  'url',
  'typePlate',
  'brand',
  'timeline',
  'arNote',
];

export function requireInformation(type: string) {
  if (!INFORMATION.includes(type)) throw refuse(400, 'notForPeople');
}
