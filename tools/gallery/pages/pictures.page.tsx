import { Image, StyleSheet, Text, View } from 'react-native';
import { type AppImage, isPackagedImage } from '@/ui/icons/entry';
import { AppButtons, AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Icons and button pictures';

/** Every variant of an entry, however deep it lies. */
function picturesIn(entry: unknown): AppImage[] {
  if (isPackagedImage(entry)) return [entry];
  return entry && typeof entry === 'object' ? Object.values(entry).flatMap(picturesIn) : [];
}

export default function Pictures() {
  return (
    <Page>
      {Object.entries({ AppButtons, AppIcons }).map(([heading, registry]) => (
        <Section key={heading} title={heading} row ground={Color.VORLA_SAND}>
          {Object.entries(registry).map(([name, entry]) => (
            <View key={name}>
              <View style={styles.variants}>
                {picturesIn(entry).map((source) => (
                  <Image key={JSON.stringify(source)} source={source} style={styles.picture} />
                ))}
              </View>
              <Text style={FontStyle.CARD_TAG_MICRO}>{name}</Text>
            </View>
          ))}
        </Section>
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  variants: { flexDirection: 'row', gap: Padding.TINY, marginBottom: Padding.TINY },
  picture: { width: 28, height: 28 },
});
