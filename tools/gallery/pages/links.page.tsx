/*
 * Tries links inside running text, and copying and pasting. LinkedText appears once within a
 * pressable note and once on a single line with its own link handler. Presses and clipboard
 * outcomes are reported through `tell` above the page.
 */
import { StyleSheet, TextInput } from 'react-native';
import { copyText, readClipboard } from '@/platform/input/clipboard';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { LinkedText } from '@/ui/components/LinkedText';
import { Color, FontStyle } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Links and clipboard';

/**
 * Mixes addresses with awkward surroundings: a query, then brackets and a full stop. The last part
 * lists what the text itself calls no links: a bare mail address, a number with a point and a
 * javascript: text.
 */
const NOTE = `The manual is at https://vorla.example/manual?page=2, spare parts at (www.example.com).
Write to mailto:service@example.com. No links: asa@example.se, 12.50, javascript:alert(1)`;
/**
 * The address comes early, so it stays in view when a narrow screen cuts the line.
 */
const LINE = 'The paint came from example.org/paint and was mixed in the shop by the harbour';

export default function Links() {
  const { tell, result } = useResult();
  // What the clipboard promises resolve to becomes the argument of the told handler. The copied
  // sample has a letter outside ASCII and a line break.
  return (
    <>
      {result}
      <Page>
        <Section title="In a text that can be pressed">
          <Touchable label="Note" onPress={tell('note')}>
            <LinkedText style={styles.text}>{NOTE}</LinkedText>
          </Touchable>
        </Section>
        <Section title="On one line, with a handler of its own" ground={Color.EVENT_KEY}>
          <LinkedText
            numberOfLines={1}
            onLinkPress={tell('link')}
            style={[styles.text, styles.white]}
            linkStyle={styles.white}
          >
            {LINE}
          </LinkedText>
        </Section>
        <Section title="Clipboard" row>
          <SelectorButton title="Copy" onPress={() => void copyText('Åsa\nKitchen').then(tell('copied'))} />
          <SelectorButton title="Paste" onPress={() => void readClipboard().then(tell('read'))} />
          <TextInput multiline aria-label="Paste here" placeholder="Paste here" style={styles.text} />
        </Section>
      </Page>
    </>
  );
}

const styles = StyleSheet.create({
  text: { ...FontStyle.TEXT_NORMAL, textAlign: 'left' },
  white: { color: Color.WHITE },
});
