import type { List } from 'immutable';
import type { ReactNode } from 'react';
import { weakMemoize } from '@/core/memo';
import type { TypedMap } from '@/core/typedMap';
import type { NewItem } from '@/data/quickStart/records';
import type { ImmutablePion } from '@/data/records';
import type { HomeListProps } from '../types';
import { ActivityList } from './ActivityList';

type Props = Omit<HomeListProps, 'homeId' | 'active'> & {
  /** Only items: a task list or an article has no row here. */
  items: List<TypedMap<NewItem>>;
  renderRow: (pion: ImmutablePion) => ReactNode;
  testID: string;
};

const toSections = weakMemoize((items: Props['items']) => [
  { key: 'news', data: items.toArray() as unknown as ImmutablePion[] },
]);

export const idOf = (pion: ImmutablePion) => pion.get('id');

/** One kind of what is new in a home. */
export const NewsList = ({ items, containerStyle, ...list }: Props) => (
  <ActivityList
    {...list}
    sections={toSections(items)}
    keyExtractor={idOf}
    isEmpty={items.isEmpty()}
    contentContainerStyle={containerStyle}
  />
);
