/*
 * Builds one RowsList from a literal array of three sections, so that many types of row, header
 * and footer can be seen together. The text rows share one record of strings and reach it by key,
 * while the toggle keeps its own boolean. Other presses go to `tell`, and `result` is drawn above
 * the page. The sections are made anew on each render, which is how a changed text or toggle gets
 * back into the rows.
 */
import { Map as ImmutableMap } from 'immutable';
import { useState } from 'react';
import { Text } from 'react-native';
import { AppIcons } from '@/ui/icons/registry';
import type { RowsListSection } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, FontStyle } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Lists of rows';

const icon = AppIcons.RECEIPT.squared;
/**
 * The callback's `title` shadows the exported one, so the first tag is a Map whose `title` is
 * 'Kitchen'.
 */
const tags = ['Kitchen', 'Dishwasher', 'Warranty'].map((title) => ImmutableMap({ title }));

export default function ListsOfRows() {
  const { tell, result } = useResult();
  // Keys may be missing: 'title', 'description' and 'number' have no entry until their row is
  // first edited, and those rows get an undefined value till then.
  const [texts, setTexts] = useState<Record<string, string>>({ name: 'Sommarstugan', language: 'EN' });
  const [allDay, setAllDay] = useState(false);
  // Spread into a row, this ties it to one key of `texts`. The handler copies the whole record
  // before it sets its key, because setTexts replaces the state and the other rows' texts would
  // otherwise be lost.
  const field = (name: string) => ({
    value: texts[name],
    onChangeText: (text: string) => setTexts({ ...texts, [name]: text }),
  });
  // One choice within the accordion. Its onPress is the text setter for the 'language' key, so the
  // argument it receives becomes `texts.language`, which the accordion shows as both value and
  // selection.
  const language = (label: string, value: string) => ({
    label,
    value,
    renderValue: true,
    onPress: field('language').onChangeText,
  });

  // This has to stay inside the component, since the rows close over `texts` and `allDay`. Turning
  // 'All day' on, for instance, sets `hidden` on the 'Ends' row at the next render. The entry with
  // `id` and `component` has no `type`: it carries a ready element instead of row settings.
  const sections: RowsListSection[] = [
    {
      tableHeader: 'An event',
      tableRightHeader: 'Edit',
      onPressRightHeader: tell('edit'),
      content: [
        { type: 'freeTitle', placeholder: 'Title', ...field('title') },
        {
          type: 'freeDescription',
          placeholder: 'Description',
          multiline: true,
          blurOnSubmit: false,
          ...field('description'),
        },
        { type: 'richDate', title: 'Starts', value: '3 May 2024', icon, onPress: tell('date') },
        { type: 'toggle', title: 'All day', value: allDay, onValueChange: setAllDay },
        {
          type: 'value',
          title: 'Ends',
          noValueText: 'None',
          chevron: true,
          hidden: allDay,
          onPress: tell('ends'),
        },
        { type: 'tags', tags, onPress: tell('tag') },
      ],
      tableBottomText: 'Lasts two days',
    },
    {
      tableHeader: 'SETTINGS',
      tableHeaderSize: 'small',
      content: [
        {
          type: 'accordion',
          title: 'Language',
          value: texts.language,
          selected: texts.language,
          collapsibleData: [language('English', 'en'), language('Svenska', 'sv')],
          onPress: tell('accordion'),
        },
        { id: 'own', component: <Text style={FontStyle.TEXT_BIG}>A component of the caller's</Text> },
        { type: 'ellipsisMenu', title: 'Delete', icon, isDangerStyle: true, onPress: tell('delete') },
      ],
    },
    {
      tableHeader: 'A home',
      withIcon: true,
      content: [
        { type: 'header', title: 'Name', ...field('name') },
        { type: 'address', value: 'Björkvägen 12', title: '123 45 Uppsala', onPress: tell('address') },
        {
          type: 'combined',
          title: 'Apartment number',
          placeholder: 'Enter',
          chevron: true,
          ...field('number'),
        },
      ],
      tableBottomText: 'Only the household sees this.',
      tableBottomTextAlign: 'left',
    },
  ];

  return (
    <>
      {result}
      <Page>
        <Section title="Every kind of row, header and footer" ground={Color.VORLA_BRIGHT_SAND}>
          <RowsList layoutType="list" data={sections} />
        </Section>
      </Page>
    </>
  );
}
