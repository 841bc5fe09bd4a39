import { useRoute } from '@react-navigation/native';
import { PlainPage } from '@/ui/plainPage/PlainPage';

/** For a route without a screen: its name and a way back. */
export const TitleOnly = () => <PlainPage title={useRoute().name} />;
