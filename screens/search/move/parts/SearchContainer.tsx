import type { List } from 'immutable';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ListingItem } from '@/cards/lists/Listing';
import { failureOf } from '@/core/request/failure';
import { getAllSearchTags, getSearchTags, getSearchTagsBeginWithError } from '@/data/suggestions/selectors';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { Color, Padding } from '@/ui/tokens';
import { type Choice, DestinationList } from './DestinationList';

/** From so many letters on, folders are found too that only contain the text. */
export const SEARCH_TEXT_SIZE_FOR_FULL_SEARCH_RESULTS = 3;

type Props = { searchText: string; choice: Choice; searchAgain: () => void };

/** The folders that were found by their titles. They lie over the tabs, which keep their places below. */
export function SearchContainer({ searchText, choice, searchAgain }: Props) {
  const isLong = searchText.length >= SEARCH_TEXT_SIZE_FOR_FULL_SEARCH_RESULTS;
  const found = useSelector(isLong ? getAllSearchTags : getSearchTags);
  const error = useSelector(getSearchTagsBeginWithError);
  if (!searchText) return null;
  return (
    <View testID="FoundFolders" style={styles.results}>
      {error ? (
        <View style={styles.notice}>
          <LoadNotice load={{ status: failureOf(error), retry: searchAgain }} hasContent={false} />
        </View>
      ) : null}
      {!found.isEmpty() && <DestinationList {...choice} data={found as unknown as List<ListingItem>} />}
    </View>
  );
}

const styles = StyleSheet.create({
  results: { ...StyleSheet.absoluteFill, backgroundColor: Color.WHITE },
  notice: { margin: 2 * Padding.SMALL },
});
