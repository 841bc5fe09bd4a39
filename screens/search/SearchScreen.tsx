import { PlainPage } from '@/ui/plainPage/PlainPage';

export const SearchScreen = () => <PlainPage title="Search" />;
