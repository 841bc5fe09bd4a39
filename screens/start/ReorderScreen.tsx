/*
 * Shows the items of the route as plain lines without handlers, with positions as ids so that
 * equal titles do not clash, and an empty title where it is no string.
 */
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function ReorderScreen({ route }: ScreenProps<'Reorder'>) {
  const { headerTitle, data } = route.params;
  const titles = data.map((item) => ('title' in item && typeof item.title === 'string' ? item.title : ''));
  return (
    <PlainPage
      title={headerTitle}
      note={t('plainPage.noChanging')}
      lines={titles.map((title, index) => ({ id: String(index), title }))}
    />
  );
}
