import type { ReactElement, ReactNode } from 'react';
import type { ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { RowType, TableHeaderSize } from '@/ui/tokens';
import type { MenuEntry } from './RowEllipsisMenu';
import type { RowProps } from './types';

/** The kinds that are one `Row` each. */
export type PlainKind = Extract<
  RowType,
  | 'freeTitle'
  | 'freeDescription'
  | 'value'
  | 'toggle'
  | 'richDate'
  | 'address'
  | 'header'
  | 'tags'
  | 'combined'
>;

export type PlainItem = RowProps & { type: PlainKind; id?: string };

export type RowAccordionOption = Pick<RowProps, 'icon' | 'iconSize'> & {
  label: string;
  /** Tells options with the same label apart. */
  title?: string;
  value: string;
  /** `value` stands at the right. */
  renderValue?: boolean;
  onPress?(value: string): void;
};

export type AccordionItem = Omit<RowProps, 'type' | 'onPress'> & {
  type: 'accordion';
  collapsibleData?: readonly RowAccordionOption[];
  /** The value of the option that is ticked, in any letter case. */
  selected?: string | null;
  /** Gets the state that the press has led to. */
  onPress?: (state: { isExpanded: boolean }) => void;
};

type MenuItem = MenuEntry & { type: 'ellipsisMenu' };

type ComponentItem = {
  type?: Exclude<RowType, PlainKind | 'accordion' | 'ellipsisMenu'>;
  id?: string;
  component?: ReactElement;
};

/** Within its section a row is known by its `id`, or else by its kind and title. */
export type RowsListItem = (PlainItem | AccordionItem | MenuItem | ComponentItem) & { hidden?: boolean };

export type RowsListSection = {
  content: readonly RowsListItem[];
  /** Without it the section has no header at all. */
  tableHeader?: string;
  tableRightHeader?: string;
  onPressRightHeader?: () => void;
  tableHeaderSize?: TableHeaderSize;
  /** The header begins with the image `tableHeaderIcon`, or the one at that address, and has no right text. */
  withIcon?: boolean;
  tableHeaderIcon?: string | ImageSourcePropType | null;
  tableHeaderStyle?: StyleProp<ViewStyle>;
  tableHeaderTextStyle?: StyleProp<TextStyle>;
  tableHeaderIconStyle?: StyleProp<ImageStyle>;
  tableBottomText?: string | null;
  tableBottomTextStyle?: StyleProp<TextStyle>;
  tableBottomTextAlign?: TextStyle['textAlign'];
  footerComponent?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
};

export type RowKindProps<Item> = { data: Item; underline?: boolean };
