import type { ComponentType } from 'react';

/** Makes a wrapper that adds these fixed properties to those of a screen. */
export const withProps =
  <Given extends object>(given: Given) =>
  <Props extends Given>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof Given>) => <Screen {...({ ...props, ...given } as unknown as Props)} />;
