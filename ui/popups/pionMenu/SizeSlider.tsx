import Slider from '@react-native-community/slider';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { steppable } from '@/ui/buttons/steppable';
import { Color, Padding, SMALLEST_TOUCH_AREA } from '@/ui/tokens';

const LARGEST_STEP = 29;

type Props = {
  size: number;
  onValueChange: (size: number) => void;
  onSlidingStart: () => void;
  onSlidingComplete: () => void;
};

/** Chooses one of the thirty sizes of a tile. They count from 0, and are shown from 1. */
export function SizeSlider({ size, ...events }: Props) {
  const keys = steppable('slider', {
    label: t('quickStartScreen.customizeSections.setSize.title'),
    min: 0,
    max: LARGEST_STEP,
    now: size,
    text: String(size + 1),
    onChange: (next) => {
      events.onSlidingStart();
      events.onValueChange(next);
      events.onSlidingComplete();
    },
  });

  return (
    <View style={styles.box} {...keys}>
      <Slider
        {...events}
        aria-hidden
        value={size}
        minimumValue={0}
        maximumValue={LARGEST_STEP}
        step={1}
        minimumTrackTintColor={Color.BUTTON_BLUE_TEXT_COLOR}
        maximumTrackTintColor={Color.VORLA_SAND_MEDIUM}
        thumbTintColor={Color.BUTTON_BLUE_TEXT_COLOR}
        style={[styles.slider, KEEPS_THE_TOUCH]}
      />
    </View>
  );
}

/** In a browser a finger that strays upwards would otherwise move the sheet. */
const KEEPS_THE_TOUCH: object = { touchAction: 'none' };

const styles = StyleSheet.create({
  box: { width: '85%', paddingRight: 2 * Padding.MEDIUM },
  // The track is thin, but a finger may meet it anywhere in the row.
  slider: { height: SMALLEST_TOUCH_AREA },
});
