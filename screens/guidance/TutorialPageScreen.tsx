import { HVW_TUTORIALS } from '@/core/constants/guidance';
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function TutorialPageScreen({ route }: ScreenProps<{ name: string; title: string }>) {
  const { name, title = t('settings.guidesTitle') } = route.params ?? {};
  const pages = HVW_TUTORIALS.find((tutorial) => tutorial.name === name)?.pages[getShortenedCurrentLocale()];
  return <PlainPage title={title} note={pages?.map((page) => `${page.title}\n${page.text}`).join('\n\n')} />;
}
