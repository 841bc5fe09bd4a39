import { PlainPage } from '@/ui/plainPage/PlainPage';

export const TutorialPageScreen = () => <PlainPage title="TutorialPage" />;
