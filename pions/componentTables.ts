import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ImmutablePion } from '@/data/records';

export type CardPionProps = {
  pion: ImmutablePion;
  shadowsStyle: StyleProp<ViewStyle>;
  usePionBodyContainer: boolean;
  fromNotification: boolean;
};

/** How each kind of pion looks in a folder. One that is not named here is drawn as a `PlainPion`. */
export const CardPionComponentsByType: Partial<Record<string, ComponentType<CardPionProps>>> = {};
