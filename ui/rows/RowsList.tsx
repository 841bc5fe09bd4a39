/*
 * Turns sections of data into a header, a bubble of rows and a footer each. A section first drops
 * its hidden items, then hands each one left to `drawRow`, which picks a component by the item's
 * type and passes on whether a separator is due. An open accordion keeps its state in its own
 * component, so it stays open only as long as its key stays the same.
 */
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { type layoutType as layouts, Padding, ROW_LINE, ROW_MINHEIGHT, rowType } from '@/ui/tokens';
import { BubbleWrapper } from './BubbleWrapper';
import type { PlainItem, RowsListItem, RowsListSection } from './listTypes';
import { RowAccordion } from './parts/RowAccordion';
import { ROW_KINDS } from './parts/rowKinds';
import { RowEllipsisMenu } from './RowEllipsisMenu';
import { TableFooter } from './TableFooter';
import { TableHeader } from './TableHeader';

/**
 * A component item may come without a type, so that is ruled out before the lookup.
 */
const isPlain = (item: RowsListItem): item is PlainItem => item.type !== undefined && item.type in ROW_KINDS;

function drawRow(item: RowsListItem, underline: boolean) {
  // A date row shares the kind `value` in its key, so a row that changes between the two is
  // updated in place and not mounted anew.
  const kind = item.type === rowType.richDate ? rowType.value : item.type;
  // An empty `id` counts as none. Two rows of one kind and title then share a key, such as
  // `toggle-Sound`, unless each has an `id`.
  const key = ('id' in item && item.id) || `${kind}-${'title' in item ? item.title : ''}`;
  if (item.type === rowType.accordion) return <RowAccordion key={key} data={item} underline={underline} />;
  if (item.type === rowType.ellipsisMenu)
    return <RowEllipsisMenu key={key} data={item} underline={underline} />;
  if (isPlain(item)) {
    const Kind = ROW_KINDS[item.type];
    return <Kind key={key} data={item} underline={underline} />;
  }
  // What arrives here has no row kind of its own and draws just the element it brings, or nothing.
  return item.component ? (
    <View key={item.id} style={styles.componentRow}>
      {item.component}
      {underline && <View style={styles.separator} />}
    </View>
  ) : null;
}

function Section({ section }: { section: RowsListSection }) {
  // Filtering comes before counting, as both the bubble's height and the last separator depend on
  // the count: with three items and one hidden, the height is two rows and only index 0 is
  // underlined.
  const rows = section.content.filter(({ hidden }) => !hidden);
  return (
    <View style={[styles.section, section.containerStyle]}>
      <TableHeader
        title={section.tableHeader}
        titleRight={section.tableRightHeader}
        onPressRightTitle={section.onPressRightHeader}
        size={section.tableHeaderSize}
        withIcon={section.withIcon}
        icon={section.tableHeaderIcon}
        headerStyle={section.tableHeaderStyle}
        headerTextStyle={section.tableHeaderTextStyle}
        iconStyle={section.tableHeaderIconStyle}
      />
      <BubbleWrapper height={rows.length * ROW_MINHEIGHT}>
        {rows.map((item, index) => drawRow(item, index < rows.length - 1))}
      </BubbleWrapper>
      <TableFooter
        title={section.tableBottomText}
        titleStyle={section.tableBottomTextStyle}
        align={section.tableBottomTextAlign ?? 'right'}
        footerComponent={section.footerComponent}
      />
    </View>
  );
}

type Props = {
  layoutType: keyof typeof layouts;
  data: readonly RowsListSection[];
  /** For measuring where a row's input lies in the list. */
  ref?: Ref<View>;
};

/** A settings page or a form, described as data. It keeps none of it: the rows report through their functions. */
export function RowsList({ layoutType, data, ref }: Props) {
  if (layoutType !== 'list') return null;
  // Android may leave a view that merely holds others out of the native tree; `collapsable` keeps
  // this one there for `ref` to measure.
  return (
    <View ref={ref} collapsable={false}>
      {data.map((section, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a section has nothing but its place to be known by
        <Section key={`section-${index}`} section={section} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 2 * Padding.MEDIUM },
  componentRow: { width: '100%', minHeight: ROW_MINHEIGHT, justifyContent: 'center' },
  separator: {
    ...ROW_LINE,
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: -Padding.MEDIUM,
  },
});
