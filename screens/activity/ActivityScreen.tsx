import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ActivityScreen = () => <PlainPage title="Activity" />;
