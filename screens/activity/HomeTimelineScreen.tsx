import { PlainPage } from '@/ui/plainPage/PlainPage';

export const HomeTimelineScreen = () => <PlainPage title="HomeTimeline" isTab />;
