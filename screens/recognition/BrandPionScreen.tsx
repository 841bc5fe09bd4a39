/*
 * Shows the shared plain page with BrandPion as its title.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const BrandPionScreen = () => <PlainPage title="BrandPion" />;
