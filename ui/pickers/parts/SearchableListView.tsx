/*
 * Lays out a search from what its owner passes in and keeps no state itself. Typed text goes up
 * through `onChangeText`, and the owner answers with new `options`. Chips and rows both end in
 * `onOptionSelect`, so the owner handles a choice in one place.
 */
import { type ReturnKeyTypeOptions, StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Shade } from '@/ui/components/Shade';
import { Strip } from '@/ui/components/Strip';
import { Color, Padding } from '@/ui/tokens';
import { PionSearch } from '../PionSearch';
import type { SearchableListChoice, SearchableListOption, SearchableListSuggestion } from '../searchOptions';
import { OptionRows } from './OptionRows';

/**
 * What `SearchableListView` does not pick out by name, such as `autoFocus` or `returnKeyType`,
 * goes on to `PionSearch` as it is. A prop added here does so too, unless it is picked out.
 */
type Props = {
  value: string;
  options: readonly SearchableListOption[];
  suggestions?: readonly SearchableListSuggestion[];
  autoFocus: boolean;
  placeholderText: string;
  returnKeyType: ReturnKeyTypeOptions;
  onChangeText: (text: string) => void;
  onSubmitEditing?: () => void;
  onOptionSelect: (choice: SearchableListChoice) => void;
  onClose: () => void;
};

/**
 * A chip's choice leaves `extraTitle` undefined, so a default such as the one in `currencySearch`
 * puts the title in its place. The empty string of a row would not trigger that default.
 */
const Chips = ({ suggestions, onOptionSelect }: Pick<Props, 'suggestions' | 'onOptionSelect'>) => (
  <Strip style={styles.strip} contentContainerStyle={styles.chips}>
    {suggestions?.map(({ id, title, active }) => (
      <SelectorButton
        key={id}
        title={title}
        active={active}
        textStyle={!active && styles.chipText}
        onPress={() => onOptionSelect({ id, title })}
      />
    ))}
  </Strip>
);

/** The search field, the suggestions and the rows. */
export function SearchableListView({
  value,
  options,
  suggestions,
  onChangeText,
  onOptionSelect,
  onClose,
  ...field
}: Props) {
  // The shade comes after the rows so that it is painted over them. The chips are left out
  // entirely when there are none, since the strip's padding would otherwise leave a gap.
  return (
    <View style={styles.screen}>
      <View style={styles.top}>
        <PionSearch
          {...field}
          hostedScreen={getCurrentScreenName()}
          defaultText={value}
          selectTextOnFocus
          onQueryChange={onChangeText}
          onExit={onClose}
          containerStyle={styles.search}
        />
        {suggestions?.length ? <Chips suggestions={suggestions} onOptionSelect={onOptionSelect} /> : null}
      </View>
      <View style={styles.rows}>
        <OptionRows options={options} onSelect={onOptionSelect} />
        <Shade from="top" strength={5} />
      </View>
    </View>
  );
}

/**
 * `rows` takes the height that the top leaves over, which gives the scroll view inside it a limit
 * to scroll within.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  // A browser page has no status bar to keep the field off its edge.
  top: { paddingTop: isWeb ? Padding.SMALL : 0, paddingBottom: Padding.SMALL },
  search: { marginHorizontal: Padding.MEDIUM },
  // The strip cuts off its chips' touch areas, so it takes in the room below them.
  strip: { marginBottom: -Padding.SMALL },
  chips: { gap: Padding.SMALL, padding: Padding.MEDIUM, paddingBottom: Padding.SMALL },
  chipText: { color: Color.BUTTON_BLUE_TEXT_COLOR },
  rows: { flex: 1 },
});
