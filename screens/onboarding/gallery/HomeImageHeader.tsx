import { useNavigation } from '@react-navigation/native';
import type { ScreenNavigation } from '@/core/navigation/types';
import { TopHeader } from '@/ui/topHeader/TopHeader';
import type { HomeImageHeaderProps } from './types';

/** The header of the start tab: the home's pictures under the top bar. */
export function HomeImageHeader({ title, home }: HomeImageHeaderProps) {
  return (
    <TopHeader navigation={useNavigation<ScreenNavigation>()} title={title} homeId={home?.id} withSearch />
  );
}
