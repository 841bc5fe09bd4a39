import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ChangeEmailScreen = () => <PlainPage title="ChangeEmail" />;
