import { PlainPionPage } from '@/pions/PlainPionPage';

export const ReceiptContentScreen = PlainPionPage;
