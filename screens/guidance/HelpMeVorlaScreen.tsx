import { PlainPage } from '@/ui/plainPage/PlainPage';

export const HelpMeVorlaScreen = () => <PlainPage title="HelpMeVorla" />;
