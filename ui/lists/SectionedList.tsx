import { memo, type ReactElement, type ReactNode, useCallback, useMemo } from 'react';
import { VirtualList } from './parts/VirtualList';
import type { ListProps } from './types';

export type Section<Item> = {
  key: string;
  data: readonly Item[];
  /** Header and footer are drawn also when the section has no rows. */
  header?: ReactElement | null | false;
  footer?: ReactElement | null | false;
};

type RenderRow<Item> = (row: { item: Item; sectionKey: string }) => ReactNode;

type KeyOf<Item> = (item: Item, sectionKey: string) => string;

type Props<Item> = Omit<ListProps<Item>, 'keyExtractor'> & {
  /** Unique in the whole list. One record may stand in several sections, under a key of each. */
  keyExtractor: KeyOf<Item>;
  sections: readonly Section<Item>[];
  /** Another function draws every mounted row again: keep it with `useCallback`. */
  renderItem: RenderRow<Item>;
};

type Line<Item> = { key: string } & (
  | { type: 'row'; item: Item; sectionKey: string }
  | { type: Edge; element: ReactElement }
);

type Edge = 'header' | 'footer';

/** What the list's handle knows a header or footer by. */
export const edgeKey = (edge: Edge, sectionKey: string) => `${edge} of ${sectionKey}`;

function linesOf<Item>(section: Section<Item>, keyOf: KeyOf<Item>): Line<Item>[] {
  const edge = (type: Edge) => {
    const element = section[type];
    return element ? [{ type, key: edgeKey(type, section.key), element }] : [];
  };
  const rows = section.data.map((item) => ({
    type: 'row' as const,
    key: keyOf(item, section.key),
    item,
    sectionKey: section.key,
  }));
  return [...edge('header'), ...rows, ...edge('footer')];
}

function Row<Item>({ render, ...row }: { render: RenderRow<Item>; item: Item; sectionKey: string }) {
  return render(row);
}
/** The lines are made anew at every change; a row is drawn again only when its item is another. */
const KeptRow = memo(Row) as typeof Row;

/** A long list in sections, each with a header and a footer if wanted. */
export function SectionedList<Item>({ sections, keyExtractor, renderItem, ...props }: Props<Item>) {
  const lines = useMemo(
    () => sections.flatMap((section) => linesOf(section, keyExtractor)),
    [sections, keyExtractor],
  );

  const renderLine = useCallback(
    ({ item: line }: { item: Line<Item> }) =>
      line.type === 'row' ? (
        <KeptRow render={renderItem} item={line.item} sectionKey={line.sectionKey} />
      ) : (
        line.element
      ),
    [renderItem],
  );

  return (
    <VirtualList
      {...props}
      data={lines}
      keyExtractor={({ key }) => key}
      getItemType={({ type }) => type}
      renderItem={renderLine}
    />
  );
}
