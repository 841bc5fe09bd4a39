/*
 * Draws a plain page titled PDFPion, and takes no props.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const PDFPionScreen = () => <PlainPage title="PDFPion" />;
