import { PlainPage } from '@/ui/plainPage/PlainPage';

export const OnboardingHomeScreen = () => <PlainPage title="OnboardingHome" />;
