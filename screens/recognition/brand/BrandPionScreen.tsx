import { PlainPionPage } from '@/pions/PlainPionPage';

export const BrandPionScreen = PlainPionPage;
