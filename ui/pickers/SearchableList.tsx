/*
 * Shows a modal list with a search field and hands the chosen option or typed text to the owner.
 * The field follows each keystroke through one state, while the rows follow a second one that is
 * set after a pause in typing. Choosing reports first and then asks the owner to close; the list
 * never hides itself, as visible belongs to the owner.
 */
import { useMemo, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useDebounced } from '@/ui/hooks/useDebounced';
import { useLatest } from '@/ui/hooks/useLatest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { SlidingIn } from '@/ui/layers/SlidingIn';
import { SearchableListView } from './parts/SearchableListView';
import {
  areSameOptions,
  choiceForText,
  optionsBeginningWith,
  SEARCH_KEYBOARD,
  SEARCH_MODES,
  type SearchableListChoice,
  type SearchableListOption,
  type SearchableListSuggestion,
  type SearchKeyboard,
  type SearchMode,
} from './searchOptions';

/**
 * Rows are filtered after a pause of 250 ms, and during steady typing after 1000 ms at the latest.
 */
const TYPING = { wait: 250, maxWait: 1000 };
const ROWS_SLIDE = LayoutAnimation.create(250, 'easeInEaseOut', 'opacity');
/**
 * One shared array, because options is compared by identity during render. A new [] as the default
 * would differ on each pass, set state again and never let the render settle.
 */
const NO_OPTIONS: readonly SearchableListOption[] = [];

export type SearchableListProps = {
  visible: boolean;
  /** Asks the owner to hide the list: after a choice, on Cancel, Back and Escape. */
  onClose: () => void;
  onSubmit: (choice: SearchableListChoice) => void;
  options?: readonly SearchableListOption[];
  suggestions?: readonly SearchableListSuggestion[];
  mode?: SearchMode;
  keyboard?: SearchKeyboard;
  placeholder?: string;
  /** What is chosen now. It stands in the field, to be kept, replaced or deleted there, and hides no row. */
  defaultValue?: string;
};

/** A screen for choosing from a long list. Opened again for the same options, it shows the last search. */
export function SearchableList({
  visible,
  onClose,
  onSubmit,
  options = NO_OPTIONS,
  suggestions,
  mode = SEARCH_MODES.ENTER,
  keyboard = SEARCH_KEYBOARD.ACTIVE,
  placeholder,
  defaultValue = '',
}: SearchableListProps) {
  const [value, setValue] = useState(defaultValue);
  // Starts empty and not at defaultValue, which is why the text that stands in the field at first
  // filters nothing.
  const [filter, setFilter] = useState('');
  const [before, setBefore] = useState({ visible, options, defaultValue });

  // Setting state during render makes React run the component again before it draws the children.
  // Storing the current props in the same step makes this condition false on the next pass, so it
  // ends there.
  if (visible !== before.visible || options !== before.options || defaultValue !== before.defaultValue) {
    setBefore({ visible, options, defaultValue });
    const opens = visible && !before.visible;
    if (opens && (defaultValue !== before.defaultValue || !areSameOptions(options, before.options))) {
      setValue(defaultValue);
      setFilter('');
    }
  }

  useStatusBarStyle('dark-content', { enabled: visible });

  const shown = useMemo(() => optionsBeginningWith(options, filter), [options, filter]);
  const takesText = mode === SEARCH_MODES.ENTER;

  const filterSoon = useDebounced(() => {
    // Applies to the next layout change only, so it has to come before the state that changes the
    // rows.
    LayoutAnimation.configureNext(ROWS_SLIDE);
    setFilter(value);
  }, TYPING);
  const changeText = (text: string) => {
    setValue(text);
    filterSoon();
  };
  const choose = useLatest((choice: SearchableListChoice) => {
    onSubmit(choice);
    onClose();
  });

  /** Who has only looked at the list keeps what is chosen. */
  const submitText = () => (value === defaultValue ? onClose() : choose(choiceForText(options, value)));

  // An empty placeholder falls back to the translated text too. The same string names the layer
  // and fills the field.
  const label = placeholder || t(takesText ? 'searchableList.searchOrEnter' : 'searchableList.search');
  return (
    <ModalLayer level="list" label={label} visible={visible} onRequestClose={onClose}>
      <SlidingIn>
        <SearchableListView
          value={value}
          options={shown}
          suggestions={suggestions}
          autoFocus={keyboard === SEARCH_KEYBOARD.ACTIVE}
          placeholderText={label}
          returnKeyType={takesText ? 'done' : 'search'}
          onChangeText={changeText}
          onSubmitEditing={takesText ? submitText : undefined}
          onOptionSelect={choose}
          onClose={onClose}
        />
      </SlidingIn>
    </ModalLayer>
  );
}
