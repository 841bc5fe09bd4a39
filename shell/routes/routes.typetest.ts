// Read by the compiler only: each marked line must be refused, and the others taken.
import type { ScreenProps } from '@/core/navigation/types';
import type { Routes } from './routes';

declare const NoteScreen: (props: ScreenProps<'Note'>) => null;
declare const NeedsAnId: (props: { route: { params: { id: string } } }) => null;

export const routes: Routes = {
  Note: () => NoteScreen,
  // @ts-expect-error: the screen of another route, however alike their parameters
  Photo: () => NoteScreen,
  // @ts-expect-error: a folder can be opened without an id
  Card: () => NeedsAnId,
};
