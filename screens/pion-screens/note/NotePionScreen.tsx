import { PlainPionPage } from '@/pions/PlainPionPage';

export const NotePionScreen = PlainPionPage;
