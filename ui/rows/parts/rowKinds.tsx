import { type ComponentType, useCallback } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { Color, FontStyle, iconSize } from '@/ui/tokens';
import type { PlainItem, PlainKind, RowKindProps } from '../listTypes';
import { Row } from '../Row';
import { RowSwitch } from '../RowSwitch';
import type { RowProps } from '../types';
import { pick } from './pick';
import { valueText } from './texts';

type Props = RowKindProps<PlainItem>;

const TEXTS = ['type', 'title', 'value'] as const;
const INPUT = [
  ...TEXTS,
  'placeholder',
  'onChangeText',
  'onFocus',
  'onBlur',
  'onSubmitEditing',
  'testID',
] as const;
const FREE_TEXT = [...INPUT, 'multiline', 'returnKeyType', 'onContentSizeChange', 'handleRowRef'] as const;
const HEADING = [...INPUT, 'returnKeyType', 'keyboardType', 'textStyle', 'onPress', 'handleRowRef'] as const;
const COMBINED = [...INPUT, 'chevron', 'titleStyle', 'keyboardType', 'onPress'] as const;

/** A row that gets these fields of its item, and what all rows of the kind have in common. */
const rowOf =
  (fields: readonly (keyof PlainItem)[], common?: Partial<RowProps>) =>
  ({ data, underline }: Props) => <Row {...pick(data, fields)} {...common} underline={underline} />;

/** With a date or still without one it is the same row: mounted anew, it would lose the focus. */
const RowValue = ({ data, underline }: Props) =>
  data.type === 'richDate' ? (
    <Row
      {...pick(data, [...TEXTS, 'icon', 'onPress'])}
      iconSize={iconSize.normal}
      valueStyle={styles.dateStyle}
      underline={underline}
    />
  ) : (
    <Row underline={underline} {...data} />
  );

/** An empty row shows its input only after a press, so the person wants to type. */
function RowCombined({ data, underline }: Props) {
  const isEmpty = !valueText(data.value);
  const focusIfEmpty = useCallback(
    (input: TextInput | null) => {
      if (isEmpty) input?.focus();
    },
    [isEmpty],
  );
  return <Row {...pick(data, COMBINED)} handleRowRef={focusIfEmpty} underline={underline} />;
}

/** Which fields of an item each kind hands to its `Row`, and what it settles itself. */
export const ROW_KINDS: Record<PlainKind, ComponentType<Props>> = {
  freeTitle: rowOf(FREE_TEXT),
  freeDescription: rowOf([...FREE_TEXT, 'blurOnSubmit']),
  value: RowValue,
  toggle: RowSwitch,
  richDate: RowValue,
  address: rowOf([...TEXTS, 'onPress'], { doubleRow: true }),
  header: rowOf(HEADING, { doubleRow: true }),
  // The chips have shadows.
  tags: rowOf(['type', 'tags', 'isRichTag', 'onPress'], { leftContainerStyle: { overflow: 'visible' } }),
  combined: RowCombined,
};

const styles = StyleSheet.create({
  dateStyle: { ...FontStyle.TITLE_NORMAL, color: Color.TRASH_BIN },
});
