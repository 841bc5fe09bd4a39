import { PlainPionPage } from '@/pions/PlainPionPage';

export const PDFPionScreen = PlainPionPage;
