import { PlainPage } from '@/ui/plainPage/PlainPage';

export const InformationScreen = () => <PlainPage title="Information" isTab />;
