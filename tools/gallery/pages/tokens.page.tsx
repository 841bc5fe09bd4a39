/*
 * Draws the design tokens by looping over the token objects, so a newly added font style or colour
 * turns up here by itself. Each sample is labelled with its key. Colour entries that are not
 * strings are skipped, since they cannot serve as one background.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Color, FontStyle, Padding, PionsStyles, ShadowStyles } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Type, shadows and colours';

/**
 * These three plate shadows are picked by name from a larger set of styles, so a new one there
 * must be added here by hand.
 */
const { shadowsPlateNormal, shadowsPlateElevated, shadowPlateSelected } = PionsStyles;
const SHADOWS = { ...ShadowStyles, shadowsPlateNormal, shadowsPlateElevated, shadowPlateSelected };

export default function Tokens() {
  return (
    <Page>
      <Section title="Shadows" row>
        {Object.entries(SHADOWS).map(([name, shadow]) => (
          <View key={name} style={[styles.plate, shadow]}>
            <Text style={FontStyle.TEXT_SMALL}>{name}</Text>
          </View>
        ))}
      </Section>
      <Section title="FontStyle">
        {Object.entries(FontStyle).map(([name, style]) => (
          <Text key={name} numberOfLines={1} style={style}>
            {name}
          </Text>
        ))}
      </Section>
      <Section title="Color" row>
        {Object.entries(Color).map(
          ([name, backgroundColor]) =>
            typeof backgroundColor === 'string' && (
              <View key={name} style={styles.sample}>
                <View style={[styles.colour, { backgroundColor }]} />
                <Text style={FontStyle.CARD_TAG_MICRO}>{name}</Text>
              </View>
            ),
        )}
      </Section>
    </Page>
  );
}

/**
 * The thin border on colour keeps very light samples visible against the page.
 */
const styles = StyleSheet.create({
  plate: { padding: Padding.MEDIUM, borderRadius: 12, backgroundColor: Color.WHITE },
  sample: { width: 150, gap: Padding.TINY },
  colour: { height: 28, borderRadius: 6, borderWidth: 1, borderColor: Color.BLACK_10 },
});
