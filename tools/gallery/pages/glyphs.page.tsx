/*
 * Draws each glyph of glyphMap with its name beneath, cut to one line in a cell 64 wide. The names
 * are the keys of the map, so a glyph added there appears here without a change.
 */
import { Text, View } from 'react-native';
import { GlyphIcon, type GlyphName } from '@/ui/icons/GlyphIcon';
import { glyphMap } from '@/ui/icons/glyphMap';
import { FontStyle } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Icon font';

export default function Glyphs() {
  return (
    <Page>
      <Section title="GlyphIcon" row>
        {(Object.keys(glyphMap) as GlyphName[]).map((name) => (
          <View key={name} style={{ width: 64, alignItems: 'center' }}>
            <GlyphIcon name={name} size={28} />
            <Text numberOfLines={1} style={FontStyle.CARD_TAG_MICRO}>
              {name}
            </Text>
          </View>
        ))}
      </Section>
    </Page>
  );
}
