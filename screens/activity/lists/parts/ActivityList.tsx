import { Fragment, type ReactNode, useCallback } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { language } from '@/core/session/selectors';
import { type Section, SectionedList } from '@/ui/lists/SectionedList';
import type { ListProps, LongListHandle } from '@/ui/lists/types';
import type { HomeListProps } from '../types';

type Props<Row> = Omit<HomeListProps, 'homeId' | 'active' | 'containerStyle'> &
  Pick<ListProps<Row>, 'ListHeaderComponent' | 'contentContainerStyle' | 'style' | 'testID'> & {
    sections: readonly Section<Row>[];
    keyExtractor: (row: Row) => string;
    /** Another function draws every row again. */
    renderRow: (row: Row) => ReactNode;
    /** There is nothing to show, and nothing on its way. */
    isEmpty: boolean;
  };

/** What all lists of the activity have in common. */
export function ActivityList<Row>(props: Props<Row>) {
  const { scrollViewProps, handleRef, renderEmptyPlaceholder, renderRow, isEmpty, ...list } = props;
  const currentLanguage = useSelector(language);

  const renderItem = useCallback(
    // A row is drawn only once, but its texts follow the language.
    ({ item }: { item: Row }) => <Fragment key={currentLanguage}>{renderRow(item)}</Fragment>,
    [renderRow, currentLanguage],
  );

  const keepList = scrollViewProps.ref;
  const setList = useCallback(
    (handle: LongListHandle | null) => {
      keepList(handle);
      if (handle) handleRef?.(handle);
    },
    [keepList, handleRef],
  );

  return (
    <View style={{ flex: 1 }}>
      <SectionedList
        {...scrollViewProps}
        {...list}
        ref={setList}
        renderItem={renderItem}
        showsVerticalScrollIndicator={false}
      />
      {isEmpty && renderEmptyPlaceholder?.()}
    </View>
  );
}
