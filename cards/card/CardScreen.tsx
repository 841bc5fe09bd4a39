import { PlainPage } from '@/ui/plainPage/PlainPage';

export const CardScreen = () => <PlainPage title="Card" />;
