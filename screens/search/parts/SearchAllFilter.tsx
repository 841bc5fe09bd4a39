/*
 * Draws a row of toggle pills, one for each mode it is given, with a count over the upper right
 * corner of those that found something. It keeps no state of its own: a press reports the mode,
 * and the pill changes only when the parent passes a new isActive.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { HapticFeedback } from '@/ui/device/haptics';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import type { SectionType } from './sections';

type Props = {
  /**
   * A badge of 0 and a missing one both leave the count out. The check below ends in null because
   * a bare 0 would be rendered outside a Text, which React Native does not allow.
   */
  modes: readonly { mode: SectionType; isActive: boolean; badge?: number }[];
  onPress: (mode: SectionType) => void;
};

/** Which sections of the results are shown, and how much was found for each. */
export const SearchAllFilter = ({ modes, onPress }: Props) => (
  <View style={styles.pills}>
    {modes.map(({ mode, isActive, badge }) => (
      <View key={mode}>
        <SelectorButton
          title={t(`search.allFilter.${mode}`)}
          active={isActive}
          onPress={() => {
            HapticFeedback.trigger('impactLight');
            onPress(mode);
          }}
          containerStyle={styles.pill}
          textStyle={!isActive && styles.faint}
        />
        {badge ? (
          <View style={styles.badge}>
            <Text allowFontScaling={false} style={styles.count}>
              {badge}
            </Text>
          </View>
        ) : null}
      </View>
    ))}
  </View>
);

/**
 * Height and least width of the count. The rest follows from it: it rises 9 above the pill,
 * reaches 6 beyond its right edge and has corners of 9, so one digit sits in a circle and longer
 * numbers widen it.
 */
const BADGE = 18;

/**
 * Without pointerEvents set to none, the badge would catch presses on the corner of the pill that
 * it covers.
 */
const styles = StyleSheet.create({
  pills: { flexDirection: 'row', gap: Padding.SMALL },
  pill: { height: 30, paddingLeft: Padding.TINY, paddingRight: Padding.SMALL, borderRadius: 10 },
  faint: { color: Color.BLACK(30) },
  badge: {
    position: 'absolute',
    top: -BADGE / 2,
    right: -BADGE / 3,
    minWidth: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Padding.TINY,
    borderRadius: BADGE / 2,
    backgroundColor: Color.WHITE,
    pointerEvents: 'none',
  },
  count: { ...FontStyle.TITLE_MICRO, color: Color.BLACK(100) },
});
