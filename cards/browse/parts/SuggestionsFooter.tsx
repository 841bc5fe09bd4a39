/*
 * Offers stored suggestions as titles for new folders and leaves out those whose title one of the
 * given cards already bears. What remains is cut to a fixed number for the list, with a flag
 * telling it that there are more. Presses go back to the caller, whereas a dismissal is dispatched
 * from here, by title and for this home only.
 */
import type { List } from 'immutable';
import { useMemo } from 'react';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import type { ImmutableCard } from '@/data/records';
import { dismissSuggestions, type ImmutableSuggestion } from '@/data/suggestions/actions';
import { SuggestionList } from '@/ui/suggestions/SuggestionList';

/**
 * With seven on offer five are shown and hasMoreSuggestions is true; with exactly five it is
 * false.
 */
const MOST_SHOWN = 5;

type Props = {
  homeId: string;
  /** Those that the tab lists already are not offered. */
  cards: List<ImmutableCard>;
  stored: List<ImmutableSuggestion>;
  onAdd: (suggestion: ImmutableSuggestion) => void;
  onAddAnything: () => void;
};

/** Titles for new folders, below those that a tab has. */
export function SuggestionsFooter({ homeId, cards, stored, onAdd, onAddAnything }: Props) {
  const offered = useMemo(() => {
    // Titles are compared as they are written, so a card "Kitchen" does not hide a suggestion
    // "kitchen".
    const known = new Set(cards.map((card) => card.get('title')));
    return stored.filter((suggestion) => !known.has(suggestion.get('title')));
  }, [cards, stored]);

  return (
    <SuggestionList
      fixNestedScrollAndroid
      title={t('quickStartScreen.suggested')}
      data={offered.take(MOST_SHOWN)}
      hasMoreSuggestions={offered.size > MOST_SHOWN}
      onPress={onAdd}
      onDismissSuggestion={(suggestion) =>
        dispatch(dismissSuggestions.dismiss({ homeId, suggestions: [suggestion.get('title')] }))
      }
      onPressPlaceholder={onAddAnything}
    />
  );
}
