import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { EDIT_CARD_FORM_NAME } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { form } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';
import {
  type ImmutableSuggestion,
  priorityTitles,
  searchTitlesBeginWith,
  titles,
} from '@/data/suggestions/actions';
import {
  getPriorityTitles,
  getTitles,
  getTitlesBeginWith,
  getTitlesBeginWithLoading,
} from '@/data/suggestions/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { SuggestionList } from '@/ui/suggestions/SuggestionList';

/** A mouse would take the focus from the title before the press counts, and the row would be gone. */
const LEAVES_FOCUS: object = { onMouseDown: (event: Event) => event.preventDefault() };

type Props = {
  homeId: string;
  /** The title of the folder's first tag. */
  relatedTagTitle?: string | null;
  onChoose: (title: string) => void;
  dismissKeyboard: () => void;
  /** While the row glides, a tap on the page leaves the keyboard up. */
  preventKeyboardDismiss: (prevent: boolean) => void;
};

/**
 * Titles to choose from while a folder's title is typed: those that begin alike, or before anything is typed those
 * that go with the folder's tag. The form belongs to the title's field; this row only reads and changes it.
 */
export function CardTitleSuggestions({
  homeId,
  relatedTagTitle = null,
  onChoose,
  dismissKeyboard,
  preventKeyboardDismiss,
}: Props) {
  const typed = useSelector((state: RootState) => getFormValues(state, EDIT_CARD_FORM_NAME).get('title'));
  const query = (typed as string | null | undefined) || '';
  const found = useSelector(getTitlesBeginWith);
  const isSearching = useSelector(getTitlesBeginWithLoading);
  const related = useSelector((state: RootState) =>
    getTitles(state, { home: homeId, title: relatedTagTitle }),
  );
  const priority = useSelector(getPriorityTitles);
  // What was found before belongs to another title.
  const [isAnswered, setAnswered] = useState(false);
  const isChosen = useRef(false);

  useEffect(() => {
    dispatch(
      relatedTagTitle
        ? titles.fetch({ home: homeId, title: relatedTagTitle })
        : priorityTitles.fetch({ home: homeId }),
    );
  }, [homeId, relatedTagTitle]);

  useEffect(() => {
    if (query && !isChosen.current) dispatch(searchTitlesBeginWith.fetch({ home: homeId, query }));
  }, [homeId, query]);

  useOnChange(isSearching, (wasSearching) => wasSearching && setAnswered(true));

  const choose = (suggestion: ImmutableSuggestion) => {
    const title = suggestion.get('title');
    isChosen.current = true;
    dispatch(form.change(EDIT_CARD_FORM_NAME, 'title', title));
    onChoose(title);
    // The field saves what it shows when it loses the focus, so the choice must have reached it.
    setTimeout(dismissKeyboard, 0);
  };

  const offered = relatedTagTitle ? related : priority;
  const data = query ? (isAnswered ? found : null) : offered;
  return (
    <View {...LEAVES_FOCUS}>
      <SuggestionList
        cardTitleMode
        data={data}
        hasMoreSuggestions={false}
        onPress={choose}
        onMomentumScrollBegin={() => preventKeyboardDismiss(true)}
        onMomentumScrollEnd={() => preventKeyboardDismiss(false)}
      />
    </View>
  );
}
