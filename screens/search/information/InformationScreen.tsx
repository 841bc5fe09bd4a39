import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { useHomeContents } from '@/cards/useHomeFolders';
import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { SHORTCUTS_PION_TYPES_ARRAY } from '@/data/filesTab';
import { getAllHomeCardPions } from '@/data/pions/selectors';
import { pionLine } from '@/pions/pionLine';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { PlainPage } from '@/ui/plainPage/PlainPage';

/** What lies in the folders of the home in view, the newest first. */
export function InformationScreen({ navigation }: ScreenProps<'Information'>) {
  const pions = useSelector((state: RootState) => getAllHomeCardPions(state, currentHomeId(state)));
  const load = useHomeContents();
  useTabPress(ACTIONS.OPEN_INFORMATION);

  const lines = useMemo(
    () =>
      pions
        .filter(({ type }) => SHORTCUTS_PION_TYPES_ARRAY.includes(type))
        .sort((a, b) => Date.parse(b.createdAt ?? '') - Date.parse(a.createdAt ?? ''))
        .map((pion) => pionLine(pion, navigation)),
    [pions, navigation],
  );
  return (
    <PlainPage
      isTab
      title={t('tabbar.information')}
      lines={lines}
      load={load}
      empty={t('plainPage.noFiles')}
    />
  );
}
