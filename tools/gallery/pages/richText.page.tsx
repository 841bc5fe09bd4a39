import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  createTextBlock,
  type FontTable,
  type RichTextBlock,
  type StyleTable,
  storedStyleOf,
} from '@/platform/richTextInput/format';
import { RichTextInput } from '@/platform/richTextInput/RichTextInput';
import type { RichTextInputHandle, RichTextInputProps } from '@/platform/richTextInput/types';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Color, FontFamily, FontStyle, Padding, Typography } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Styled text';

const STYLES: StyleTable = {
  body: { ...Typography.NOTE_PION_TEXT, fontFamily: 'regular' },
  title: { fontSize: 30, lineHeight: 36 },
  bold: { fontFamily: 'bold' },
  italic: { fontFamily: 'italic' },
  boldItalic: { fontFamily: 'boldItalic' },
  underline: { textDecorationLine: 'underline' },
  lineThrough: { textDecorationLine: 'line-through' },
  red: { color: '#D52842' },
  blue: { color: '#007AFF' },
  yellow_hl: { backgroundColor: '#F5D523' },
};
const TOOLS = Object.keys(STYLES).filter((name) => name !== 'boldItalic');

const FONTS: FontTable = {
  regular: { fontFamily: 'regular', font: FontFamily.SF_PRO_DISPLAY_SEMI_BOLD },
  bold: { fontFamily: 'bold', font: FontFamily.SF_PRO_DISPLAY_BOLD },
  italic: { fontFamily: 'italic', font: FontFamily.SF_PRO_DISPLAY_SEMI_BOLD_ITALIC },
  boldItalic: { fontFamily: 'boldItalic', font: FontFamily.SF_PRO_DISPLAY_BOLD_ITALIC },
};

const PICTURE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 1"><path d="M0 0h4v1H0z" fill="tan"/></svg>',
)}`;

function blockOf(...runs: [text: string, ...stype: string[]][]): RichTextBlock {
  const content = runs.map(([text, ...stype], index) => ({
    id: `span-${index}`,
    text,
    len: text.length,
    stype,
    styleList: storedStyleOf({ stype, tag: 'body' }, STYLES),
    tag: 'body',
    NewLine: index === 0 || text.startsWith('\n'),
  }));
  return { id: 'block', component: 'text', content };
}

const STORED = [blockOf(['Paint: '], ['linseed', 'bold', 'red'], ['\ntwo coats', 'italic', 'yellow_hl'])];

export default function RichText() {
  const { tell, result } = useResult();
  const inputs = useRef<Record<string, RichTextInputHandle | null>>({});
  const [rows, setRows] = useState<Record<string, RichTextBlock[]>>(() => ({
    Note: [createTextBlock(STYLES)],
    Stored: STORED,
    Task: [createTextBlock(STYLES, 'Oil the hinges')],
  }));
  const [current, setCurrent] = useState('Note');
  const [selected, setSelected] = useState<string[]>([]);
  const [tag, setTag] = useState('body');

  const row = (name: string, more?: Partial<RichTextInputProps>) => (
    <RichTextInput
      ref={(input) => {
        inputs.current[name] = input;
      }}
      label={name}
      value={rows[name] ?? STORED}
      styleList={STYLES}
      crossPlatformFonts={FONTS}
      onValueChanged={(value) => setRows((before) => ({ ...before, [name]: value }))}
      onFocus={() => setCurrent(name)}
      onSelectedStyleChanged={setSelected}
      onSelectedTagChanged={setTag}
      onKeyPress={tell('key')}
      onRemoveImage={tell('removed')}
      {...more}
    />
  );

  const submit = () => {
    tell('submitted at')(inputs.current.Task?.cursorPosition);
    inputs.current.Stored?.focus();
  };

  return (
    <>
      {result}
      <View style={styles.tools}>
        {TOOLS.map((name) => (
          <SelectorButton
            key={name}
            title={name}
            active={name === tag || selected.includes(name)}
            onPress={() => inputs.current[current]?.applyToolbar(name)}
          />
        ))}
        <SelectorButton
          title="picture"
          onPress={() => inputs.current[current]?.insertImage(PICTURE, 'file-1', 120, 480)}
        />
      </View>
      <Page>
        <Section title="Empty">{row('Note', { placeholder: 'Add note' })}</Section>
        <Section title="As it was stored">{row('Stored')}</Section>
        <Section title="Enter submits, and moves to the row above">
          {row('Task', { textInputProps: { onSubmitEditing: submit } })}
        </Section>
        <Section title="Read only">{row('Read only', { editable: false })}</Section>
        <Section title="The styles at the cursor, and the value of the current row">
          <Text testID="selected" style={styles.value}>
            {[tag, ...selected].join(' ')}
          </Text>
          <Text testID="value" style={styles.value}>
            {JSON.stringify(rows[current])}
          </Text>
        </Section>
      </Page>
    </>
  );
}

const styles = StyleSheet.create({
  tools: { flexDirection: 'row', flexWrap: 'wrap', gap: Padding.SMALL, paddingHorizontal: Padding.MEDIUM },
  value: { ...FontStyle.TEXT_SMALL, color: Color.DARK_GREY },
});
