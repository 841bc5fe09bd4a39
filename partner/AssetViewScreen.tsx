import { PlainPage } from '@/ui/plainPage/PlainPage';

export const AssetViewScreen = () => <PlainPage title="AssetView" />;
