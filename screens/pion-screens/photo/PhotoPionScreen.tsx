import { PlainPionPage } from '@/pions/PlainPionPage';

export const PhotoPionScreen = PlainPionPage;
