import { Map as ImmutableMap } from 'immutable';
import { useState } from 'react';
import { View } from 'react-native';
import { checkMark } from '@/ui/animations/checkMark';
import { AppIcons } from '@/ui/icons/registry';
import { DateSuggestions } from '@/ui/popups/datePicker/DateSuggestions';
import { RowInput } from '@/ui/popups/datePicker/RowInput';
import { Row } from '@/ui/rows/Row';
import { RowEllipsisMenu } from '@/ui/rows/RowEllipsisMenu';
import type { RowProps } from '@/ui/rows/types';
import { Color } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'One row, every kind';

const onPress = () => undefined;
const icon = AppIcons.RECEIPT.squared;
const tags = ['Kitchen', 'Dishwasher', 'Warranty', 'Ground floor'].map((title) => ImmutableMap({ title }));

const ROWS: RowProps[] = [
  { type: 'value', title: 'Due date', value: 'Tomorrow', icon, iconSize: 'normal', chevron: true, onPress },
  { type: 'value', title: 'Reminder', noValueText: 'None', chevron: true, onPress },
  { type: 'value', title: 'Garden', icon: '🌷', color: Color.ACTION_GREEN, iconSize: 'big' },
  { type: 'value', title: 'List', value: 'Overdue', valueIconColor: Color.TRASH_BIN, counter: 128 },
  { type: 'value', title: 'Copy the address', icon, iconSize: 'normal', animationSource: checkMark },
  { type: 'value', title: 'Disabled', value: 'Kept', icon, iconSize: 'small', disabled: true, onPress },
  {
    type: 'value',
    title: 'A title that is far too long for its line',
    value: 'And a value that is no shorter than it is',
  },
  { type: 'toggle', title: 'Haptic feedback', value: true },
  { type: 'freeTitle', placeholder: 'Title' },
  { type: 'freeDescription', placeholder: 'Description', multiline: true, blurOnSubmit: false },
  { type: 'header', title: 'Name', value: 'Sommarstugan', doubleRow: true },
  { type: 'combined', title: 'Apartment number', placeholder: 'Add', chevron: true },
  { type: 'address', value: 'Björkvägen 12', title: '123 45 Uppsala', doubleRow: true, onPress },
  { type: 'tags', tags, isRichTag: true, leftContainerStyle: { overflow: 'visible' }, onPress },
  {
    type: 'category',
    title: 'Receipts',
    subtitle: 'Chosen',
    icon,
    iconSize: 'large',
    doubleRow: true,
    active: true,
    underline: false,
  },
];

function Example(row: RowProps) {
  const [value, setValue] = useState(row.value);
  return <Row underline {...row} value={value} onChangeText={setValue} onValueChange={setValue} />;
}

export default function EveryRow() {
  return (
    <Page>
      <Section title="Row">
        <View>
          {ROWS.map((row) => (
            <Example key={row.type + row.title} {...row} />
          ))}
        </View>
      </Section>
      <Section title="Menu entry">
        <RowEllipsisMenu underline data={{ title: 'Share', subtitle: 'With the household', icon, onPress }} />
        <RowEllipsisMenu underline={false} data={{ title: 'Delete', icon, isDangerStyle: true, onPress }} />
      </Section>
      <Section title="Lines of a form">
        <DateSuggestions visible suggestions={[{ title: '3 May 2024' }]} onPress={onPress} />
        <RowInput title="Bought" date="3 May 2024" showTopSeparator onPress={onPress} />
      </Section>
    </Page>
  );
}
