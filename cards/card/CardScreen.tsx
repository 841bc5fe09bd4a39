import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { card } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getInfoPionsByCardJS } from '@/data/cards/pionSelectors';
import { getCardById } from '@/data/cards/selectors';
import { pionLine } from '@/pions/pionLine';
import { useRequest } from '@/ui/hooks/useRequest';
import { PlainPage } from '@/ui/plainPage/PlainPage';

/** A folder and its items. Opened without an id, it stands for a new folder. */
export function CardScreen({ navigation, route }: ScreenProps<'Card'>) {
  const { id, title } = route.params ?? {};
  const folder = useSelector((state: RootState) => getCardById(state, id));
  const pions = useSelector((state: RootState) => getInfoPionsByCardJS(state, folder));
  const load = useRequest(CardsActionTypes.CARD, id && card.fetch({ id }));

  if (!id) return <PlainPage title={t('browseScreen.addNew')} note={t('plainPage.noAdding')} />;
  return (
    <PlainPage
      title={folder?.get('title') || title || t('squarePlates.untitled')}
      lines={pions.map((pion) => pionLine(pion, navigation))}
      load={load}
      empty={t('plainPage.emptyFolder')}
    />
  );
}
