import { useEffect, useState } from 'react';
import { KIND_SIGNS } from '@/cards/addInformation/kindSigns';
import { type PionSuggestion, PionSuggestionsList } from '@/cards/addInformation/PionSuggestionsList';
import { type SearchFilterType, SearchFilterTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import type { SearchStats } from '@/data/search/documents';
import { type FetchSearchStats, withFetchSearchStats } from '@/data/search/requests';
import { useFrame } from '@/ui/layers/useFrame';
import { ModalBottomPicker } from '@/ui/pickers/ModalBottomPicker';
import { SEARCH_INPUT_HEIGHT } from '@/ui/pickers/PionSearch';
import { useSheetMenu } from '@/ui/pickers/useSheetMenu';

/** The least height of the row that opens the sheet. */
export const SELECTOR_BLOCK_HEIGHT = 48;
/** The part of the results that stays in sight above the sheet. */
const RESULTS_IN_SIGHT = 256;

type Kind = keyof typeof KIND_SIGNS;

/** In the order in which they are listed, each with its name for tests. */
const KINDS: [Kind, string][] = [
  [SearchFilterTypes.NOTE, 'SearchScreen.FilterPicker.NotePionSuggestion'],
  [SearchFilterTypes.PHOTO, 'PhotoPionSuggestion'],
  [SearchFilterTypes.PDF, 'PDFPionSuggestion'],
  [SearchFilterTypes.RECEIPT, 'ReceiptPionSuggestion'],
  [SearchFilterTypes.TYPE_PLATE, 'TypeplatePionSuggestion'],
  [SearchFilterTypes.BRAND, 'BrandPionSuggestion'],
  [SearchFilterTypes.URL, 'URLPionSuggestion'],
  [SearchFilterTypes.YOUTUBE, 'YoutubePionSuggestion'],
  [SearchFilterTypes.TIMELINE, 'TimelinePionSuggestion'],
];

type Props = {
  visible: boolean;
  togglePicker: () => void;
  onSelect: (filter: { type: SearchFilterType }) => void;
  /** Leaves out the search through everything. */
  showOnlyPionOptions: boolean;
  homeId: string | null;
  searchText: string;
};

/** Asks at each opening, and again if the last letters that were typed are searched only then. */
function useStats({ visible, homeId, searchText, fetchSearchStats }: Props & FetchSearchStats) {
  const [stats, setStats] = useState<SearchStats | null>(null);
  useEffect(() => {
    if (!visible) return;
    let isWanted = true;
    fetchSearchStats({ homeId, searchText })
      .then((answer) => isWanted && setStats(answer))
      .catch((error) => logError(ERRORS.SEARCH.FETCH_SEARCH_STATS, error));
    return () => {
      isWanted = false;
      setStats(null);
    };
  }, [visible, homeId, searchText, fetchSearchStats]);
  return stats;
}

/** The sheet of what can be searched, with the number of matches of each kind. */
export const FilterPicker = withFetchSearchStats(function FilterPicker(props: Props & FetchSearchStats) {
  const { visible, togglePicker, onSelect, showOnlyPionOptions } = props;
  const { height } = useFrame();
  const stats = useStats(props);
  const menu = useSheetMenu(visible, 'scrollToPartVisible');

  const choose = (type: SearchFilterType) => () => menu.closeThen(() => onSelect({ type }));
  const titleOf = (kind: Kind) => {
    const count = stats?.find(({ type }) => type === kind)?.count;
    return t(`pion.searchFilterPlaceholders.${kind}`, { total: count ? `• ${count}` : '' });
  };
  const kinds = KINDS.map(
    ([kind, testID], place): PionSuggestion => ({
      title: titleOf(kind),
      iconName: KIND_SIGNS[kind],
      hasDivider: place < KINDS.length - 1,
      testID,
      onPress: choose(kind),
    }),
  );
  const everything: PionSuggestion = {
    title: t('pion.placeholders.all.title'),
    testID: 'AllPionSuggestion',
    onPress: choose(SearchFilterTypes.ALL),
  };

  return (
    <ModalBottomPicker
      ref={menu.sheet}
      testID="PionSuggestions"
      visible={visible}
      squashHeight={height - SEARCH_INPUT_HEIGHT - SELECTOR_BLOCK_HEIGHT - RESULTS_IN_SIGHT}
      positionToClose={100}
      onClose={togglePicker}
      onRequestClose={togglePicker}
    >
      <PionSuggestionsList suggestions={showOnlyPionOptions ? kinds : [everything, ...kinds]} />
    </ModalBottomPicker>
  );
});
