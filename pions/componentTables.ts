import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Stored } from '@/data/records';

export type CardPionProps = {
  pion: Stored;
  shadowsStyle: StyleProp<ViewStyle>;
  usePionBodyContainer: boolean;
  fromNotification: boolean;
};

/** How each kind of pion looks in a folder. One that is not named here is drawn as a `PlainPion`. */
export const CardPionComponentsByType: Partial<Record<string, ComponentType<CardPionProps>>> = {};
