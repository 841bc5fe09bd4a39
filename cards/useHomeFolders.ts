import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { compareTexts } from '@/core/text';
import { allHomeCards } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { cardsOfHome } from '@/data/cards/selectors';
import { useRequest } from '@/ui/hooks/useRequest';
import { AppIcons } from '@/ui/icons/registry';
import type { Line } from '@/ui/plainPage/PlainLine';

/** Fetches the folders of the home in view with all that lies in them. */
export function useHomeContents() {
  const homeId = useSelector(currentHomeId);
  return useRequest(CardsActionTypes.ALL_HOME_CARDS, homeId && allHomeCards.fetch({ homeId }));
}

/** What a plain page needs to list the folders of the home in view by title. */
export function useHomeFolders(open?: (id: string) => void) {
  const cards = useSelector((state: RootState) => cardsOfHome(state, currentHomeId(state)));
  const sorted = useMemo(() => {
    const locale = getShortenedCurrentLocale();
    return cards
      .map(
        (card): Line => ({
          id: card.get('id'),
          title: card.get('title') || t('squarePlates.untitled'),
          icon: AppIcons.FOLDER.squared,
        }),
      )
      .sort((a, b) => compareTexts(a.title, b.title, locale));
  }, [cards]);
  const lines = open ? sorted.map((line) => ({ ...line, onPress: () => open(line.id) })) : sorted;
  return { lines, load: useHomeContents(), empty: t('plainPage.noFolders') };
}
