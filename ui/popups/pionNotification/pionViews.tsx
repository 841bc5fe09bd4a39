import type { ComponentType, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ImmutablePion } from '@/data/records';

/** Pions are drawn above this folder, so the shell hands their components down at start. */

export type PionViewProps = {
  pion: ImmutablePion;
  shadowsStyle: StyleProp<ViewStyle>;
  usePionBodyContainer: boolean;
  fromInboxOverlay: boolean;
  onPress: (argument: unknown) => void;
  navigateToMoveScreen: () => void;
  /** Drawn in place of the pion's menu button. */
  richTag: ReactNode;
};

type PionViews = Partial<Record<string, ComponentType<PionViewProps>>>;

let getViews = (): PionViews => ({});

/** Takes `() => ConnectedPionComponentsByType`: a function, so that no kind of pion loads while the app starts. */
export function registerPionViews(views: () => PionViews) {
  getViews = views;
}

/** Nothing for a type that has no component. */
export const getPionView = (type: string): ComponentType<PionViewProps> | undefined => getViews()[type];
