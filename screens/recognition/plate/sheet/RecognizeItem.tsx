/*
 * Draws the sheet row that holds a switch and, beside it, one of two things: the name of the field
 * that takes the next tapped word, or an icon with a caption. The field name appears only while
 * `active` is true, `title` is not empty and `withAnimation` is false; every other combination
 * falls back to the caption. It keeps no state, so a press just calls `onToggle`, and the switch
 * moves once the parent passes a changed `active`.
 */
import { StyleSheet, Text, View } from 'react-native';
import Animated, { BounceIn } from 'react-native-reanimated';
import Svg, { Circle, Rect } from 'react-native-svg';
import { t } from '@/core/i18n/translate';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { working } from '@/ui/animations/working';
import { Outline } from '@/ui/icons/drawings/Drawing';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { SvgIconButton } from '../../page/SvgIconButton';
import { ROW } from './rowLook';

type Props = {
  active: boolean;
  onToggle: () => void;
  /** Of the field that takes the next tapped word. */
  title?: string;
  /** The words are not known yet. */
  withAnimation?: boolean;
};

/**
 * Waits 700 ms, then runs for 1500 ms. The view that uses it is keyed by the title, so a new title
 * mounts a new view and bounces in again, while a redraw with the same title does not.
 */
const BOUNCE = BounceIn.duration(1500).delay(700);

/**
 * The knob has a radius of 12 in a track 28 high, which leaves a margin of 2: its centre is 14
 * from the left when off, and 48 - 14 = 34 when on.
 */
const Switch = ({ isOn }: { isOn: boolean }) => (
  <Svg width={48} height={28} viewBox="0 0 48 28">
    <Rect width={48} height={28} rx={14} fill={isOn ? Color.DEFAULT_BUTTON_TEXT_COLOR : Color.BLACK_15} />
    <Circle cx={isOn ? 34 : 14} cy={14} r={12} fill={Color.WHITE} />
  </Svg>
);
/**
 * The button is given a component and not an element, so each position needs one without props.
 * Defined out here, they keep their identity between renders.
 */
const SwitchOn = () => <Switch isOn />;
const SwitchOff = () => <Switch isOn={false} />;

/** Turns the words of a page on and off, and says what to tap next. */
export function RecognizeItem({ active, onToggle, title = '', withAnimation = false }: Props) {
  return (
    <View style={[ROW, styles.row]}>
      {active && title && !withAnimation ? (
        <View style={styles.texts}>
          <Text style={styles.next}>{t('recognition.addInfo').toUpperCase()}</Text>
          <Animated.View key={title} entering={BOUNCE} style={styles.bouncing}>
            <Text numberOfLines={1} style={styles.field}>
              {title}
            </Text>
          </Animated.View>
        </View>
      ) : (
        <View style={[styles.texts, styles.line]}>
          <Outline name="readText" size={4 * Padding.SMALL} color={Color.BLACK_50} />
          <Text numberOfLines={1} style={styles.text}>
            {t(withAnimation ? 'recognition.recognizing' : 'recognition.title')}
          </Text>
          {withAnimation && <VectorAnimation loop source={working} style={styles.working} />}
        </View>
      )}
      <SvgIconButton
        label={t('recognition.title')}
        role="switch"
        aria-checked={active}
        source={active ? SwitchOn : SwitchOff}
        onPress={onToggle}
      />
    </View>
  );
}

/**
 * Must stay above `styles`, which reads it as soon as the module loads.
 */
const WORKING = 5 * Padding.SMALL;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingRight: 23 },
  texts: { flexShrink: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: Padding.SMALL },
  next: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_30 },
  bouncing: { alignSelf: 'flex-start' },
  field: { ...FontStyle.TITLE_NORMAL, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  text: { ...FontStyle.TEXT_BIG, flexShrink: 1, color: Color.BLACK_100 },
  working: { width: WORKING, height: WORKING },
});
