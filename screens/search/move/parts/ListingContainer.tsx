import { List } from 'immutable';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { newFolderItem } from '@/cards/lists/CreateCardPlaceholder';
import type { ListingItem } from '@/cards/lists/Listing';
import type { RootState } from '@/core/store/types';
import { getHomeTagTitleById } from '@/data/homes/selectors';
import type { ImmutableTag, Tag } from '@/data/records';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Padding } from '@/ui/tokens';
import { type Choice, DestinationList } from './DestinationList';
import { useFolderPages } from './useFolderPages';

/** The tabs beside the one in view are drawn one after the other, so that the screen opens without a wait. */
const DELAY_PER_TAB = 500;

export type AddFolder = (folder: { tags: Pick<Tag, 'title'>[] }) => void;

type Props = {
  homeId: string;
  /** Its folders are listed, and a new one gets it. The tab of recent folders has none. */
  tag?: ImmutableTag;
  /** How many tabs away from the one in view. */
  distance: number;
  choice: Choice;
  onAddNewPress: AddFolder;
};

/** The folders of one tab, after a button that makes a new one. */
export function ListingContainer({ distance, ...props }: Props) {
  const [isReady, setIsReady] = useState(distance === 0);
  if (distance === 0 && !isReady) setIsReady(true);
  useTimeout(() => setIsReady(true), isReady ? null : distance * DELAY_PER_TAB);
  return isReady ? <Folders {...props} active={distance === 0} /> : null;
}

function Folders({
  homeId,
  tag,
  active,
  choice,
  onAddNewPress,
}: Omit<Props, 'distance'> & { active: boolean }) {
  const { viewMode } = choice;
  const title =
    useSelector((state: RootState) => getHomeTagTitleById(state, tag?.get('id'))) ?? tag?.get('title');
  const { cards, hasMore, isLoading, fetchMore, load } = useFolderPages({
    homeId,
    tagTitle: title,
    viewMode,
    active,
  });
  const items = useMemo(() => List<ListingItem>(cards).unshift(newFolderItem(title)), [cards, title]);

  return (
    <DestinationList
      {...choice}
      selectedCard={active ? choice.selectedCard : null}
      data={items}
      hasMore={hasMore}
      fetchMore={fetchMore}
      isLoading={isLoading}
      onAddNewPress={() => onAddNewPress({ tags: title ? [{ title }] : [] })}
      renderHeader={() => (
        <View style={load.status !== 'done' && styles.notice}>
          <LoadNotice load={load} hasContent={!cards.isEmpty()} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ notice: { margin: 2 * Padding.SMALL } });
