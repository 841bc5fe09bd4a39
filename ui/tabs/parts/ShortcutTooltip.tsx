/*
 * Places a tooltip over the tab bar and opens the shortcut hint when the tooltip calls `onHide`.
 * Whether it shows is local state, so it stays away until the component is mounted anew.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TooltipDirections } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { Hints, openHintOverlay } from '@/ui/hints/hints';
import { Tooltip } from '@/ui/hints/Tooltip';

/** With the tip of its pointer just above the titles. */
const ABOVE_THE_TITLES = 44;

export function ShortcutTooltip() {
  const [showTooltip, setShowTooltip] = useState(true);

  // Takes the tooltip down as the overlay opens, so that the two do not stand on screen together.
  const openHint = () => {
    setShowTooltip(false);
    openHintOverlay({ id: Hints.SHORTCUT });
  };

  if (!showTooltip) return null;
  return (
    <View style={styles.place}>
      <Tooltip
        autoHide
        withBadge
        text={`${t('hintTooltips.shortcutBar')}\n${t('hintTooltips.tap')}`}
        textAlign="center"
        hintId={Hints.SHORTCUT}
        direction={TooltipDirections.DOWN}
        onHide={openHint}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: ABOVE_THE_TITLES,
    zIndex: 150,
    pointerEvents: 'box-none',
  },
});
