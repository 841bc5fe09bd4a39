import { PlainPage } from '@/ui/plainPage/PlainPage';

export const BrowseScreen = () => <PlainPage title="Browse" isTab />;
