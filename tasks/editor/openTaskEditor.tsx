import type { ScreenNavigation } from '@/core/navigation/types';
import type { Task } from '@/data/records';

export type OpenTaskEditorOptions = { task: Task; navigation: ScreenNavigation };
