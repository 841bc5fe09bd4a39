/** Factors, applied in this order. 1 changes nothing; a saturation of 0 gives grey. */
export type Colors = { saturation: number; contrast: number; brightness: number };

/** As the `filter` style of a view, this shows at once what `applyColors` would save. */
export const colorFilter = ({ saturation, contrast, brightness }: Colors) =>
  `saturate(${saturation}) contrast(${contrast}) brightness(${brightness})`;
