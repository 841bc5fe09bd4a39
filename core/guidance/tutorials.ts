import type { TutorialRecord } from './types';

export const howVorlaWorks: TutorialRecord[] = [];
