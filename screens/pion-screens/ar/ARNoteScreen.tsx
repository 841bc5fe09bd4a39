import { PlainPionPage } from '@/pions/PlainPionPage';

export const ARNoteScreen = PlainPionPage;
