import type { ComponentType } from 'react';
import { PionTypes } from '@/core/constants/pions';
import type { PionKindProps } from './frame/PionKind';
import { TimelinePion } from './kinds/timeline/TimelinePion';

/** How each kind of pion looks in a folder. One that is not named here is drawn as a `PlainPion`. */
export const CardPionComponentsByType: Partial<Record<string, ComponentType<PionKindProps>>> = {
  [PionTypes.TIMELINE]: TimelinePion,
};
