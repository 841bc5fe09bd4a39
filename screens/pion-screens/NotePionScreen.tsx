/*
 * Draws a plain page titled NotePion, and takes no props.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const NotePionScreen = () => <PlainPage title="NotePion" />;
