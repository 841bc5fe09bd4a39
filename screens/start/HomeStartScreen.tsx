import { PlainPage } from '@/ui/plainPage/PlainPage';

export const HomeStartScreen = () => <PlainPage title="HomeStart" isTab />;
