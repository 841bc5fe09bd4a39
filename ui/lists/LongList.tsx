import { VirtualList } from './parts/VirtualList';
import type { ListProps, RenderItem } from './types';

type Props<Item> = ListProps<Item> & { data: readonly Item[]; renderItem: RenderItem<Item> };

/** Any number of rows, each as high as its content. Only those in and near sight are mounted. */
export const LongList = <Item,>(props: Props<Item>) => <VirtualList {...props} />;
