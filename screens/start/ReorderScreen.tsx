import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { PlainPage } from '@/ui/plainPage/PlainPage';

type Params = { headerTitle: string; data: { id: string; title: string }[] };

export function ReorderScreen({ route }: ScreenProps<Params>) {
  const { headerTitle = t('tasks.reorder'), data = [] } = route.params ?? {};
  return (
    <PlainPage
      title={headerTitle}
      note={t('plainPage.noChanging')}
      lines={data.map(({ id, title }) => ({ id, title }))}
    />
  );
}
