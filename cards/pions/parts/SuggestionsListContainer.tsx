/*
 * Offers titles for new folders and makes a folder from the one that is pressed. Titles come from
 * the store, are fetched once if there are none, and are filtered by what is already linked or has
 * just been tapped. A press hides its title at once, then `make` creates the folder and fetches
 * this one again, so that the link can take over from the tap.
 */
import { List } from 'immutable';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { createCard, card as oneCard } from '@/data/cards/actions';
import { makeCard } from '@/data/cards/makeCard';
import { getCardPionsByCard } from '@/data/cards/pionSelectors';
import type { ImmutableCard } from '@/data/records';
import { dismissSuggestions, type ImmutableSuggestion, titles } from '@/data/suggestions/actions';
import { getTitles } from '@/data/suggestions/selectors';
import { ExplanationColorType } from '@/ui/suggestions/ExplanationItem';
import { SuggestionList } from '@/ui/suggestions/SuggestionList';
import { SECTION_MARGIN } from './SectionTitle';

/**
 * Caps the strip, and is also the count above which the list is told that there are more.
 */
const MOST_SHOWN = 5;

type Props = {
  card: ImmutableCard;
  onAddNewPress: () => void;
  /** A title was pressed, and others are left. */
  handleCardPlaceholderPress: () => void;
};

/** Titles for new folders that are tagged with this one. A press makes the folder without leaving this one. */
export function SuggestionsListContainer({ card, onAddNewPress, handleCardPlaceholderPress }: Props) {
  const [id, homeId, title] = [card.get('id'), card.get('home'), card.get('title')];
  const stored = useSelector((state: RootState) => getTitles(state, { home: homeId, title }));
  const linked = useSelector((state: RootState) => getCardPionsByCard(state, card));
  // Titles pressed since mounting. They bridge the time until the new folder turns up among
  // `linked`.
  const [tapped, setTapped] = useState(List<string>());

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once; under a new title only what is stored shows
  useEffect(
    () =>
      afterInteractions(() => {
        // Tests the titles of the first render, since the effect never runs again.
        if (!stored.size) dispatch(titles.fetch({ home: homeId, title }));
      }),
    [],
  );

  // Titles are matched as exact strings, so a difference in case or spacing keeps a suggestion in
  // the strip.
  const taken = tapped.concat(linked.map((pion) => String(pion.getIn(['cardReference', 'title']) ?? '')));
  // Filtering comes before the cut, so the next title moves up: of 7 stored with 2 taken, 5 still
  // show.
  const shown = stored.filterNot((suggestion) => taken.includes(suggestion.get('title'))).take(MOST_SHOWN);

  const make = async (newTitle: string) => {
    await makeCard({
      title: newTitle,
      tags: [{ id, title: title ?? '' }],
      home: homeId as string,
      createdFromSuggestion: true,
    });
    // Reached only when `makeCard` has succeeded; a rejection skips both dispatches and ends in
    // the catch of `createSuggested`.
    dispatch(oneCard.fetch({ id }));
    dispatch(createCard.reset());
  };
  const createSuggested = (suggestion: ImmutableSuggestion) => {
    if (stored.size > 1) handleCardPlaceholderPress();
    const newTitle = suggestion.get('title');
    // Both updates work on the latest list, so presses may overlap: if A and B are tapped and A
    // fails, only A returns.
    setTapped((titles) => titles.push(newTitle));
    // Gone for good, it would look as if the folder were made.
    make(newTitle).catch(() => setTapped((titles) => titles.filter((other) => other !== newTitle)));
  };

  return (
    <SuggestionList
      title={t('quickStartScreen.suggested')}
      data={shown}
      hasMoreSuggestions={stored.size > MOST_SHOWN}
      explanationType={ExplanationColorType.DARK}
      onPress={createSuggested}
      onDismissSuggestion={(suggestion) =>
        dispatch(dismissSuggestions.dismiss({ homeId, suggestions: [suggestion.get('title')] }))
      }
      onPressPlaceholder={onAddNewPress}
      containerStyle={styles.strip}
    />
  );
}

const styles = StyleSheet.create({ strip: { marginTop: SECTION_MARGIN } });
