/*
 * Shows the shared plain page with Content as its title.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ContentScreen = () => <PlainPage title="Content" />;
