/*
 * Draws a plain page titled PhotoPion, and takes no props.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const PhotoPionScreen = () => <PlainPage title="PhotoPion" />;
