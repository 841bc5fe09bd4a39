import { PlainPage } from '@/ui/plainPage/PlainPage';

export const MovePionScreen = () => <PlainPage title="MovePion" />;
