/*
 * Shows one tutorial, handed over whole in the route's params, as a single note in the app's
 * language.
 */
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function TutorialPageScreen({ route }: ScreenProps<'TutorialPage'>) {
  const { tutorial, title = t('settings.guidesTitle') } = route.params;
  const pages = tutorial.pages[getShortenedCurrentLocale()];
  // A blank line parts the pages.
  return <PlainPage title={title} note={pages.map((page) => `${page.title}\n${page.text}`).join('\n\n')} />;
}
