/*
 * Draws a plain page titled ARNoteCarousel, and takes no props.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ARNoteCarouselScreen = () => <PlainPage title="ARNoteCarousel" />;
