import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { ACTIVITY, activity } from '@/data/general/actions';
import { getAllActivityJS } from '@/data/general/activitySelectors';
import { pionLine } from '@/pions/pionLine';
import { useRequest } from '@/ui/hooks/useRequest';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function ActivityScreen({ navigation }: ScreenProps<'Activity'>) {
  const lines = useSelector(getAllActivityJS).flatMap(({ data }) =>
    data.map((pion) => pionLine(pion, navigation)),
  );
  const load = useRequest(ACTIVITY, activity.fetch());
  return <PlainPage title={t('tabbar.activity')} lines={lines} load={load} empty={t('plainPage.noNews')} />;
}
