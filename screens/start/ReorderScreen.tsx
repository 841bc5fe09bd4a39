import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ReorderScreen = () => <PlainPage title="Reorder" />;
