/*
 * Offers items that could be added to a home, below the grid of one kind. Showing the tab asks the
 * store to fetch suggestions; what is stored is stripped of titles the home already has, and the
 * first few are drawn. A press hands the kind and titles to the caller, while a dismissal goes to
 * the store.
 */
import { useEffect, useMemo, useRef } from 'react';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import type { Pion } from '@/data/records';
import { dismissSuggestions, type ImmutableSuggestion, pionSuggestions } from '@/data/suggestions/actions';
import { getPions, getPionsLoading } from '@/data/suggestions/selectors';
import { useLatest } from '@/ui/hooks/useLatest';
import { SuggestionList } from '@/ui/suggestions/SuggestionList';
import type { NewPion } from './useCapture';

const MOST_SHOWN = 5;
/** With so many items of its kind, a tab that is shown again asks for no more suggestions. */
const ENOUGH_ITEMS = 6;

type Props = {
  homeId: string;
  /** The kind of the items. */
  tabId: string;
  active: boolean;
  pions: readonly Pion[];
  onAddSuggestion: (pion: NewPion) => void;
};

/** Documents and receipts that the home still lacks. Each goes into a folder of its own title. */
export function KindSuggestions({ homeId, tabId: pionType, active, pions, onAddSuggestion }: Props) {
  const query = { home: homeId, pionType };
  const stored = useSelector((state: RootState) => getPions(state, query));
  const isLoading = useSelector(getPionsLoading);
  // A ref, since setting it needs no redraw. It lasts as long as the component is mounted.
  const hasAsked = useRef(false);

  const ask = useLatest(() => {
    // The first showing asks in any case. Later ones ask only if nothing is stored and the kind is
    // still sparse: with 5 items it asks again, with 6 it does not.
    const isWanted = !hasAsked.current || (stored.isEmpty() && pions.length < ENOUGH_ITEMS);
    hasAsked.current = true;
    if (isWanted) dispatch(pionSuggestions.fetch(query));
  });
  // What afterInteractions returns serves as the cleanup of the effect, so it runs when the tab is
  // left or the component unmounts.
  useEffect(() => (active ? afterInteractions(ask) : undefined), [active, ask]);

  // Titles have to match exactly, so "Manual" does not rule out "manual". Known ones are dropped
  // before the list is cut: of 8 stored with 3 known, 5 are shown and no more are announced.
  const offered = useMemo(() => {
    const known = new Set<unknown>(pions.map(({ title }) => title));
    return stored.filter((suggestion) => !known.has(suggestion.getIn(['payload', 'pionTitle'])));
  }, [stored, pions]);

  const dismiss = (suggestion: ImmutableSuggestion) =>
    dispatch(
      dismissSuggestions.dismiss({
        homeId,
        suggestions: [suggestion.getIn(['payload', '_key']) as string],
        pionType,
      }),
    );

  // Stands below all hooks, because React needs the same hooks to run on every render.
  if (isLoading) return null;
  return (
    <SuggestionList
      isPionSuggestions
      fixNestedScrollAndroid
      title={t('quickStartScreen.suggested')}
      data={offered.take(MOST_SHOWN)}
      hasMoreSuggestions={offered.size > MOST_SHOWN}
      onPress={(suggestion) =>
        onAddSuggestion({
          pionType,
          title: suggestion.getIn(['payload', 'pionTitle']) as string,
          cardTitle: suggestion.get('title'),
        })
      }
      onDismissSuggestion={dismiss}
      onPressPlaceholder={() => onAddSuggestion({ pionType })}
    />
  );
}
