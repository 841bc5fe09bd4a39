import { PlainPionPage } from '@/pions/PlainPionPage';

export const ARNoteCarouselScreen = PlainPionPage;
