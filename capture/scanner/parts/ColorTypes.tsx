/*
 * Shows the records of `ScanColorPresets` as a row of radio buttons and hands the pressed one to
 * `onChange`. It keeps no state: the caller holds the choice and passes it back as
 * `currentPreset`, which marks the chosen title.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, Typography } from '@/ui/tokens';
import { type ColorPreset, ScanColorPresets } from './presets';

/**
 * The choice is compared by identity, so `currentPreset` must be one of the records in
 * `ScanColorPresets`. An equal copy would leave no button marked.
 */
type Props = { currentPreset: ColorPreset; onChange: (preset: ColorPreset) => void };

/** Chooses how a page is coloured. */
export const ColorTypes = ({ currentPreset, onChange }: Props) => (
  <View style={styles.panel}>
    <View role="radiogroup" aria-label={t('scan.colorType')} style={styles.row}>
      {Object.values(ScanColorPresets).map((preset) => (
        <Touchable
          key={preset.title}
          role="radio"
          aria-checked={preset === currentPreset}
          onPress={() => onChange(preset)}
          style={styles.preset}
        >
          <Text style={[styles.title, preset === currentPreset && styles.chosen]}>{t(preset.title)}</Text>
          <Image source={preset.image} style={styles.sample} />
        </Touchable>
      ))}
    </View>
    <Text style={styles.caption}>{t('scan.colorType')}</Text>
  </View>
);

/**
 * The panel is placed absolutely, so it takes no room from its siblings in the parent that holds
 * it.
 */
const styles = StyleSheet.create({
  // Just above the number of the page, also where the bar is low.
  panel: { position: 'absolute', left: 0, right: 0, bottom: 24, alignItems: 'center' },
  row: { flexDirection: 'row', justifyContent: 'space-between', width: '100%', marginBottom: 5 },
  preset: { alignItems: 'center' },
  title: { ...Typography.BOTTOM_TEXT, lineHeight: 15, marginBottom: 9 },
  chosen: { color: Color.CLEAR_BLUE },
  sample: { width: 40, height: 11 },
  caption: { ...Typography.GUIDE_TYPE_PLATE_TEXT, color: Color.LIGHT_DARK_GREY },
});
