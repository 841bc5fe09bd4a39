/*
 * Draws a plain page titled ARNote, and takes no props.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ARNoteScreen = () => <PlainPage title="ARNote" />;
