import type { ViewStyle } from 'react-native';
import { isIOS } from '@/core/config';
import { Color } from '@/ui/tokens';

/** What the components of this folder have in common. */

export const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;
export const CENTRED_ROW = { ...CENTRED, flexDirection: 'row' } as const;
export const DISABLED = { opacity: 0.5 } as const;

/** Corners that run smoothly into the sides. Only iOS draws them so. */
export const SMOOTH_CORNERS: ViewStyle = isIOS ? { borderCurve: 'continuous' } : {};

type Shadow = { down: number; opacity: number; radius: number; elevation: number };

export const boxShadow = ({ down, opacity, radius, elevation }: Shadow): ViewStyle => ({
  shadowColor: Color.BLACK(100),
  shadowOffset: { width: 0, height: down },
  shadowOpacity: opacity,
  shadowRadius: radius,
  elevation,
});

/** Follows the outline of a picture. A plain shadow would be square in a browser, and unseen on Android. */
export const pictureShadow = (shadow: Shadow): ViewStyle =>
  isIOS
    ? boxShadow(shadow)
    : { filter: `drop-shadow(0px ${shadow.down}px ${shadow.radius}px ${Color.BLACK(shadow.opacity * 100)})` };
