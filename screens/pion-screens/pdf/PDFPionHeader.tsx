/*
 * Wraps the shared edit header for a document: it finds the folder, adds the document's menu on
 * the right and fades in the left part. Saving and hiding are decided by the parent and only
 * passed through.
 */
import { Map as ImmutableMap } from 'immutable';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getCardById } from '@/data/cards/selectors';
import type { ImmutablePion } from '@/data/records';
import { EditHeader } from '@/ui/headers/EditHeader';
import { useFade } from '@/ui/hooks/animatedValues';
import { PdfPionBurger } from './PdfPionBurger';

const FADE_TIME = 300;

/** The screen always counts as having something to save: its form knows better. */
const VALUES = ImmutableMap({ field: 'value' });

type Props = ScreenProps<'PDF'> & {
  pion: ImmutablePion;
  hidden: boolean;
  save: () => void;
};

/** The header of a document: back, its folder and its menu. */
export function PDFPionHeader({ navigation, route, pion, hidden, save }: Props) {
  // A route may come without params, hence the empty object.
  const { cardId, fromSourceScreen } = route.params ?? {};
  // The document's own folder wins, so a move shows at once; the route's `cardId` serves only a
  // document that names none. After a move the param is set to the new folder too, which keeps
  // both in step.
  const card = useSelector((state: RootState) => getCardById(state, pion.get('card') ?? cardId));
  const opacity = useFade(1, { from: 0, duration: FADE_TIME });

  return (
    <EditHeader
      navigation={navigation}
      pion={pion}
      card={card}
      fromSourceScreen={fromSourceScreen}
      values={VALUES}
      save={save}
      hidden={hidden}
      right={<PdfPionBurger pion={pion} navigation={navigation} />}
      onMovePionComplete={({ id }) => navigation.setParams({ cardId: id })}
      leftContainerStyle={{ opacity }}
    />
  );
}
