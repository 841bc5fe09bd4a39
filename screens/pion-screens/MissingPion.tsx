/*
 * Fills the screen when there is no item to draw, with a way back and the notice for the state of
 * the load. A load that is done adds the text that the item is gone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Blur } from '@/ui/components/Blur';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { Back } from '@/ui/headers/Back';
import { PionHeader } from '@/ui/headers/PionHeader';
import type { Load } from '@/ui/hooks/useRequest';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * Used on the dark ground alone.
 */
const BLUR_STRENGTH = 50;

type Props = {
  /**
   * Here `done` means that the fetch ended without an item, so draw this only while there is none.
   */
  load: Load;
  goBack: () => void;
  /** On the ground that photos have. */
  isDark?: boolean;
};

/** Stands for an item that is being fetched, that cannot be, or that is gone. */
export const MissingPion = ({ load, goBack, isDark = false }: Props) => (
  <View style={[styles.screen, isDark && styles.dark]}>
    {isDark && <Blur tint="dark" strength={BLUR_STRENGTH} />}
    <PionHeader left={<Back onPress={goBack} />} />
    <LoadNotice load={load} hasContent={false} />
    {load.status === 'done' && (
      <Text role="alert" style={[styles.gone, isDark && styles.light]}>
        {t('pion.gone')}
      </Text>
    )}
  </View>
);

/**
 * `dark` and `light` come later in the style arrays, and so override the colours of `screen` and
 * `gone`.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 2 * Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
  dark: { backgroundColor: Color.BLACK_60 },
  gone: { ...FontStyle.TEXT_BIG, textAlign: 'center', color: Color.BLACK_60 },
  light: { color: Color.WHITE },
});
