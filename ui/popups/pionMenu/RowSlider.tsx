import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { dispatch, getState } from '@/core/store/storeRef';
import { setShortcutSectionSize } from '@/data/information/actions';
import { getShortcutPlatesSize } from '@/data/information/selectors';
import { setSectionPlatesSize } from '@/data/quickStart/actions';
import { getSectionPlatesSize } from '@/data/quickStart/selectors';
import { HapticFeedback } from '@/ui/device/haptics';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useDebounced } from '@/ui/hooks/useDebounced';
import { ICON_SLOTS, RowIcon } from '@/ui/rows/RowIcon';
import { RowUnderline } from '@/ui/rows/RowUnderline';
import { CENTRED, Color, FontStyle, iconSize, Padding, ROW_MINHEIGHT } from '@/ui/tokens';
import type { PionMenuItem } from '../types';
import { SizeSlider } from './SizeSlider';

const NUMBER_FADE_IN = 500;
const NUMBER_FADE_OUT = 2000;
/** The tiles under the menu are laid out anew at most this often. */
const STORE_INTERVAL = { wait: 150, maxWait: 150 };

type Section = Pick<PionMenuItem, 'homeId' | 'sectionId' | 'pionType'>;

/** The tile size of a section: of the Files tab when it has a `pionType`, else of the start tab. The store follows. */
function useTileSize({ homeId = '', sectionId = '', pionType }: Section) {
  const [size, setSize] = useState(() =>
    pionType
      ? getShortcutPlatesSize(getState(), homeId, pionType, sectionId)
      : getSectionPlatesSize(getState(), homeId, sectionId),
  );
  const storeSoon = useDebounced(() => {
    const change = { homeId, sectionId, size };
    dispatch(pionType ? setShortcutSectionSize({ ...change, pionType }) : setSectionPlatesSize(change));
  }, STORE_INTERVAL);

  const change = (next: number) => {
    HapticFeedback.trigger('impactLight');
    setSize(next);
    storeSoon();
  };
  return [size, change] as const;
}

type Props = { data: Section & Pick<PionMenuItem, 'icon' | 'testID'>; underline?: boolean };

/** The row of a menu that sets how large the tiles of a section are. While it slides, its icon shows the size. */
export function RowSlider({ data, underline = false }: Props) {
  const [size, changeSize] = useTileSize(data);
  const number = useAnimatedValue(0);
  const icon = number.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });

  const showNumber = (toValue: number, duration: number) =>
    Animated.timing(number, { toValue, duration, ...NATIVE_DRIVER }).start();

  return (
    <View testID={data.testID} style={styles.row}>
      <View aria-hidden style={[ICON_SLOTS.normal, styles.slot]}>
        <Animated.Text allowFontScaling={false} style={[styles.number, { opacity: number }]}>
          {size + 1}
        </Animated.Text>
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: icon }]}>
          <RowIcon icon={data.icon} />
        </Animated.View>
      </View>
      <SizeSlider
        size={size}
        onValueChange={changeSize}
        onSlidingStart={() => showNumber(1, NUMBER_FADE_IN)}
        onSlidingComplete={() => showNumber(0, NUMBER_FADE_OUT)}
      />
      {underline && <RowUnderline iconSize={iconSize.normal} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: ROW_MINHEIGHT,
    paddingVertical: Padding.TINY,
  },
  slot: { ...CENTRED, overflow: 'hidden' },
  // As large as two digits can be in the slot.
  number: {
    ...FontStyle.TITLE_HUGE,
    fontSize: 20,
    lineHeight: ICON_SLOTS.normal.height,
    color: Color.BLACK_100,
  },
});
