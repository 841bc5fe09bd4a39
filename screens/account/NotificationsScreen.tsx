import { PlainPage } from '@/ui/plainPage/PlainPage';

export const NotificationsScreen = () => <PlainPage title="Notifications" />;
