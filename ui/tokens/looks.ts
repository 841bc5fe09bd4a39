import type { ViewStyle } from 'react-native';
import { isIOS } from '@/core/config';

/** What buttons and other components have in common. */

export const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;
export const CENTRED_ROW = { ...CENTRED, flexDirection: 'row' } as const;
export const DISABLED = { opacity: 0.5 } as const;

/** Corners that run smoothly into the sides. Only iOS draws them so. */
export const SMOOTH_CORNERS: ViewStyle = isIOS ? { borderCurve: 'continuous' } : {};
