/*
 * Covers an item with a transparent layer while it is being converted, and after a delay adds a
 * cancel button in the corner. What cancelling means is left to `cancelAction`; the overlay does
 * not remove itself, so the parent has to unmount it.
 */
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * In milliseconds, so five seconds.
 */
const CANCEL_SHOWS_AT = 5000;

/** Lies over a converting item and takes its touches. When that takes long, it offers to call it off. */
export function LockPionOverlay({ cancelAction }: { cancelAction: () => void }) {
  const [showCancelBtn, setShowCancelBtn] = useState(false);
  // The spring is set up before the state changes, since it animates the layout that follows. The
  // other way round could let the button appear without it.
  useTimeout(() => {
    LayoutAnimation.spring();
    setShowCancelBtn(true);
  }, CANCEL_SHOWS_AT);

  // `collapsable={false}` keeps the native view, which Android could otherwise drop as long as the
  // layer has nothing to draw.
  return (
    <View collapsable={false} style={StyleSheet.absoluteFill}>
      {showCancelBtn && (
        <Touchable label={t('pion.cancel')} onPress={cancelAction} style={styles.button}>
          <Text allowFontScaling={false} style={styles.title}>
            {t('pion.cancel')}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: Padding.SMALL,
    right: Padding.SMALL,
    paddingHorizontal: Padding.SMALL,
    paddingVertical: Padding.TINY,
    borderRadius: 5,
    backgroundColor: Color.BLACK_5,
  },
  title: { ...FontStyle.CARD_TAG_THIN, color: Color.CLEAR_BLUE },
});
