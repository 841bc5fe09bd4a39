import { PlainPionPage } from '@/pions/PlainPionPage';

export const ContentScreen = PlainPionPage;
