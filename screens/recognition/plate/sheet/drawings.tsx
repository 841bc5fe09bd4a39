/*
 * Small drawings, a switch in its two positions and an icon, exported as components without props
 * so that their size and colours are settled here.
 */
import Svg, { Circle, Rect } from 'react-native-svg';
import { Outline } from '@/ui/icons/drawings/Drawing';
import { Color, Padding } from '@/ui/tokens';

/**
 * The two centres mirror each other in the 48 wide track: 14, and 48 - 14 = 34.
 */
const Switch = ({ isOn }: { isOn: boolean }) => (
  <Svg width={48} height={28} viewBox="0 0 48 28">
    <Rect width={48} height={28} rx={14} fill={isOn ? Color.DEFAULT_BUTTON_TEXT_COLOR : Color.BLACK_15} />
    <Circle cx={isOn ? 34 : 14} cy={14} r={12} fill={Color.WHITE} />
  </Svg>
);
export const SwitchOn = () => <Switch isOn />;
export const SwitchOff = () => <Switch isOn={false} />;

export const ReadText = () => <Outline name="readText" size={4 * Padding.SMALL} color={Color.BLACK_50} />;
