import { PlainPage } from '@/ui/plainPage/PlainPage';

export const TutorialsScreen = () => <PlainPage title="Tutorials" />;
