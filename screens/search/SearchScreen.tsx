import { useState } from 'react';
import { useHomeFolders } from '@/cards/useHomeFolders';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { PlainField } from '@/ui/plainPage/PlainField';
import { PlainPage } from '@/ui/plainPage/PlainPage';

/** Finds the folders of the home in view by their titles. */
export function SearchScreen({ navigation }: ScreenProps<'Search'>) {
  const [text, setText] = useState('');
  const { lines, load } = useHomeFolders((id) => navigation.navigate(RouteNames.CARD, { id }));
  const found = lines.filter(({ title }) => title.toLowerCase().includes(text.trim().toLowerCase()));
  return (
    <PlainPage title={t('search.placeholder')} lines={found} load={load} empty={t('search.notFound')}>
      <PlainField label={t('tabbar.home')} value={text} onChangeText={setText} />
    </PlainPage>
  );
}
