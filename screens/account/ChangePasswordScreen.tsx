import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ChangePasswordScreen = () => <PlainPage title="ChangePassword" />;
