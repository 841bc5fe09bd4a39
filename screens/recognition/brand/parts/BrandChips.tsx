/*
 * Asks for brands that match the typed text and shows those the store holds as chips above the
 * keyboard. The effect sends the request, the answer comes back through the store, and a tap hands
 * the chip's title to `onSelect`.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { SuggestionsMode } from '@/core/constants/lists';
import { toPlain } from '@/core/immutable';
import { dispatch, getState } from '@/core/store/storeRef';
import { brands } from '@/data/suggestions/actions';
import { getBrands, getBrandsLoading } from '@/data/suggestions/selectors';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { KeyboardBar } from '@/ui/keyboard/KeyboardBar';
import { Padding } from '@/ui/tokens';
import { BrandSuggestions } from './BrandSuggestions';

const SHORTEST_QUERY = 2;

/** Brands to choose from on top of the keyboard, while one is typed. */
export function BrandChips({ query, onSelect }: { query: string; onSelect: (brand: string) => void }) {
  const found = useSelector(getBrands);

  // The loading flag is read from the store at that moment instead of being selected, so a request
  // that starts or ends does not run this effect again. "A" asks for nothing, "As" does.
  useEffect(() => {
    if (query.length >= SHORTEST_QUERY && !getBrandsLoading(getState())) dispatch(brands.fetch({ query }));
  }, [query]);

  // Without brands the whole bar goes, not just the chips in it.
  if (!found.size) return null;
  return (
    <KeyboardBar transparent>
      <BrandSuggestions
        mode={SuggestionsMode.BRAND}
        suggestions={toPlain(found)}
        query={query}
        onSelect={({ title }) => onSelect(title)}
        renderChip={({ title }) => (
          <ActionButton
            type={ACTION_BUTTON_TYPES.FILLED_CARD}
            title={title}
            onPress={() => onSelect(title)}
            containerStyle={styles.chip}
            touchableContainerStyle={styles.place}
          />
        )}
      />
    </KeyboardBar>
  );
}

const styles = StyleSheet.create({
  chip: { paddingHorizontal: Padding.SMALL + Padding.TINY },
  place: { marginRight: Padding.SMALL, marginBottom: Padding.SMALL },
});
